#pragma once

#include <string>

namespace kingdom {

/// An event of the game that opens one screen with the data that it brings. It stands beside the screen:
///
///     const RegisterScreen<BankView> screen{"game.bank.BankView"};
///     const OpenEvent opener{"open_BankView", screen.path, OpenEvent::Panel};
struct OpenEvent {
  enum Shown { Window, QuietWindow, Panel, PanelWithLayout, PanelWithoutLayout, QuestPanel };
  enum Needs { Nothing, Data };

  /// With an entry named, there is no screen without it.
  OpenEvent(std::string event, std::string path, Shown shown, Needs needs = Nothing, std::string entry = {});
};

}  // namespace kingdom
