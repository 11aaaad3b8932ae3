#pragma once

#include <functional>

#include "screen/CountPicker.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a layout has for sending units away: a picture to tap, and the panel that it opens.
struct DismissLayout : Layout {
  using Layout::Layout;
  OUTLET(Node, m_jieguSp);
  OUTLET(Node, m_jieguNode);
  OUTLET(Node, m_bgColorLayerS);
  OUTLET(Node, m_sliderContainer);
  OUTLET(Node, m_editBoxNode);
  OUTLET(ControlButton, m_subBtn, "onSubClick");
  OUTLET(ControlButton, m_addBtn, "onAddClick");
  OUTLET(ControlButton, m_okBtn, "onOkclick");
};

/// Lets the player choose how many units of one kind to send away for good, and asks before it does.
class DismissPanel : public Node {
 public:
  /// `unit` answers the game's record of those who are shown now, or nothing.
  DismissPanel(DismissLayout& ui, std::function<Value()> unit);
  ~DismissPanel() override;

  bool isOpen() const { return ui.m_jieguNode->isVisible(); }
  void setOpen(bool isOpen);
  /// Hears that it opens or closes.
  std::function<void()> toggled;
  void choose(std::int64_t number) { count.setValue(number); }
  /// After the number of units, or the units themselves, have changed.
  void refresh();

  // The screen passes on the touches that none of its buttons wants.

  /// Whether a finger that is put down there is for this panel.
  bool press(Point point);
  /// Opens or closes it; false when the finger is lifted elsewhere.
  bool release(Point point);

 private:
  void makeField();
  void edit(EditEvent event);
  void ask();

  DismissLayout& ui;
  std::function<Value()> unit;
  CountPicker count;
  Ref<EditBox> field;
  bool isEditing = false;  ///< what the player has half typed stays when armies change
  bool isTyping = false;   ///< the next touch beside the panel only puts the keyboard away
};

}  // namespace kingdom
