#pragma once

#include "engine/ScrollView.h"
#include "game/fortress/expeditionStages.h"
#include "screen/Layout.h"

namespace kingdom {

/// The way from one point milestone of the expedition to the next, with their chests, side by side. It begins at the
/// first one that the player looks for.
class FortressProView : public Node {
 public:
  /// Null without milestones.
  static Ref<FortressProView> create(const std::vector<PointMilestone>& milestones);

  /// Which of so many chests stands at the left end, counted from 0, when that one is the first that the player looks
  /// for.
  static std::size_t firstShown(std::size_t current, std::size_t count);

 private:
  void show(const std::vector<PointMilestone>& milestones);

  struct Ui : Layout {
    Ui() : Layout("FortressProView") {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_mountNode);
  } ui;
};

}  // namespace kingdom
