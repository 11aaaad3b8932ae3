#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "screen/PopupView.h"
#include "screen/ScrollColumn.h"

namespace kingdom {

/// The window that tells what an event and its rankings pay: lists of items under their titles.
class RewardTipsView : public PopupView {
 public:
  void build() override;

 protected:
  struct Section {
    const char* title;
    std::string items;  ///< "item;count|item;count"
  };
  /// Fills the page, which stays empty when there is nothing to tell.
  virtual void fill(ScrollColumn& page) = 0;
  static void addSection(ScrollColumn& page, const Section& section, double iconSide);

 private:
  struct Ui : Layout {
    Ui() : Layout("GoldBoxTipsViewForLua.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_touchNode);
  } ui;
};

}  // namespace kingdom
