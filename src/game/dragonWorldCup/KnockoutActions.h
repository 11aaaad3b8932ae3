#pragma once

#include "engine/Label.h"
#include "game/dragonWorldCup/WatchGate.h"
#include "game/dragonWorldCup/season.h"

namespace kingdom {

/// What the player can do with the alliances that a screen of the knockout rounds shows.
class KnockoutActions {
 public:
  explicit KnockoutActions(Node& screen) : gate(screen) {}

  /// Shows all battles of an alliance.
  static void openTeam(const std::string& allianceId);
  /// Supports a team against another one, until they fight.
  void support(const WorldCupTeam& team, const WorldCupTeam& opponent) const;
  /// A player supports one alliance in a round. Once that is known to be given, it stays so while the screen is open.
  void refreshSupport();
  /// Watches the battle of an alliance.
  void watch(const std::string& allianceId, const MatchTimes& times, bool isPaid);

 private:
  WatchGate gate;
  bool canSupport = true;
};

/// How many players support a team.
std::string supportText(const WorldCupTeam& team);
/// One more has joined: it rises beside their number.
void flyPlusOne(const Label& supporters);

}  // namespace kingdom
