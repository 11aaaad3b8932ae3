#pragma once

#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// The screens that are open, the topmost last. A full-screen panel takes what it covers off the stage until it closes;
/// a window leaves it there. One that takes itself off the stage has closed.
class PopupStack {
 public:
  void push(const Ref<Node>& view, bool isPanel);
  void remove(const Ref<Node>& view);
  void removeLast();
  void removeAll();
  Ref<Node> top() const { return views.empty() ? nullptr : views.back().view; }
  std::size_t size() const { return views.size(); }
  bool contains(const Ref<Node>& view) const;

 private:
  struct Entry {
    Ref<Node> view;
    bool isPanel;
    bool isStaged = false;  ///< as far as the stack knows
  };
  /// Brings onto the stage what nothing covers, and takes the rest off it.
  void stage();
  /// Makes the first change that is due; false when there is none.
  bool stageOne();

  std::vector<Entry> views;
};

}  // namespace kingdom
