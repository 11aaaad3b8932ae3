#pragma once

#include "game/general/GeneralSkillUi.h"
#include "game/skill/Lord.h"

namespace kingdom {

/// The lord's two pages of talents: which one is shown, which one is active, and how the other becomes active.
class LordPageBar : public Node {
 public:
  LordPageBar(GeneralSkillUi& ui, const Lord& lord);

  int getShown() const { return shown; }
  void show(int page);
  void refresh();

  /// Another page is shown.
  std::function<void()> changed;
  /// The server is about to be asked for the other page, and has to know what the player has changed.
  std::function<void()> asking;

 private:
  struct PageButton {
    Outlet<ControlButton>& button;
    Outlet<Sprite>& flag;
    Outlet<Label>& number;
  };
  void showSecond();
  void showActive();
  void takeSwitch();
  void celebrate(const Node& button);

  GeneralSkillUi& ui;
  const PageButton pages[2];
  Lord lord;
  int shown;
  int active = 0;  ///< the page that is marked as the active one
};

}  // namespace kingdom
