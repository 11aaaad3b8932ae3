#pragma once

#include <string>

#include "screen/WaitGuard.h"
#include "screen/liveMatch.h"

namespace kingdom {

/// Leads the player of a screen into the battles of others, to watch.
class WatchGate {
 public:
  explicit WatchGate(Node& screen) : screen(screen) {}

  /// Who has not paid is asked for a ticket, which is an item. The screen waits until the game takes the player there.
  void watch(const std::string& allianceId, const MatchTimes& times, bool isPaid, const std::string& ticket);

 private:
  void enter(const std::string& allianceId);

  Node& screen;
  WaitGuard wait;
};

}  // namespace kingdom
