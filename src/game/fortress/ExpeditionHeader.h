#pragma once

#include "engine/Label.h"
#include "game/fortress/expeditionHistory.h"
#include "screen/ClippedBar.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"

namespace kingdom {

/// What the expedition's panels have in common: a few words about it, the time left, and its two kingdoms with their
/// points. The nodes belong to the panel's layout:
///
///     ExpeditionHeader header{*this, [](const std::string& banner) { return banner + ".png"; }};
class ExpeditionHeader {
 public:
  /// The picture of a flag, by its key.
  using FlagPicture = std::string (*)(const std::string& banner);

  ExpeditionHeader(Layout& ui, FlagPicture flagOf);
  /// Once the layout is loaded. The sparks may lie so far below their node.
  void begin(Node& panel, double sparksBelow = 0);
  /// Shows what is known now. Unless two kingdoms are matched, theirs stay as they are.
  void refresh();

 private:
  /// So many points fill a kingdom's bar, whatever the other one has.
  static constexpr double fullBar = 1'000'000'000;

  struct Side {
    Side(Layout& ui, const std::string& side);
    void show(const ExpeditionKingdom& kingdom, FlagPicture flagOf);

    Outlet<Label> name;
    Outlet<Label> points;
    Outlet<Label> allPoints;
    Outlet<Node> banner;
    Outlet<Node> bar;
    ClippedBar clipped;
  };

  FlagPicture flagOf;
  Outlet<Label> notice;
  Outlet<Label> timeTitle;
  Outlet<Label> time;
  Outlet<Node> top;
  Outlet<Node> ground;
  Side own;
  Side opponent;
  Ref<Countdown> countdown;
};

}  // namespace kingdom
