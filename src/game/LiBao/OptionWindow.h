#pragma once

#include "engine/Control.h"
#include "engine/Label.h"
#include "game/LiBao/PackWindow.h"
#include "game/LiBao/packItems.h"
#include "screen/Layout.h"

namespace kingdom {

class OptionBox;

/// A window in which the player takes one of several contents of a pack or card. They are counted from 1, and this
/// device remembers which one was taken last.
class OptionWindow : public PackWindow {
 public:
  explicit OptionWindow(const Value& arguments);
  ~OptionWindow() override;

 protected:
  /// `hint` stands above the options.
  void loadOptions(const std::string& title, const std::string& hint,
                   const std::vector<std::vector<ItemData>>& options);
  /// The button has been pressed with an option chosen.
  virtual void confirm() = 0;
  /// It is off until something is chosen.
  virtual void showButton() { ui.m_costBtn->setEnabled(chosen > 0); }
  int getChosen() const { return chosen; }
  /// False when the choice is that of before.
  bool rememberChoice() const;

  struct Ui : Layout {
    Ui() : Layout("lua_LibaoGroupMoreListView.ccbi", {.groups = {513}}) {}
    OUTLET(Node, m_buildBG);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_costBtn, "onClickCostBtn");
  } ui;

 private:
  Ref<OptionBox> box(int number) const;
  void choose(int number);

  const int former;
  int chosen = 0;
  std::vector<Ref<OptionBox>> boxes;
};

}  // namespace kingdom
