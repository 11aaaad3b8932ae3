#pragma once

#include "screen/CountPicker.h"
#include "screen/PopupView.h"

namespace kingdom {

/// A window in which the player chooses how many, with the bar, the field or the buttons of its panel. A touch beside
/// the panel closes it without an answer.
class CountView : public PopupView {
 protected:
  struct Ui : Layout {
    using Layout::Layout;
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_editNode);
    OUTLET(Node, m_barNode);
    OUTLET(ControlButton, m_subBtn, "onSubClick");
    OUTLET(ControlButton, m_addBtn, "onAddClick");
    OUTLET(ControlButton, m_useBtn, "onUseClick");
  };

  /// Loads the layout with a choice between two counts. When there is none to choose, nothing can be confirmed.
  void load(Ui& ui, std::int64_t lowest, std::int64_t highest);
  /// Posts the answer, if anybody asked for one, and closes.
  void answer(const std::string& notification, const Value& object);

  CountPicker count{CountPicker::Rounding::Up};
};

}  // namespace kingdom
