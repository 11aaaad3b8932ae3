/*
 * Sends a player to a battle as a spectator, at once if it is paid for, otherwise after the ticket
 * has been dealt with.
 */
#include "game/dragonWorldCup/WatchGate.h"

#include "CommonLib/LuaCommandBase.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "screen/PopupView.h"

namespace kingdom {

void WatchGate::watch(const std::string& allianceId, const MatchTimes& times, bool isPaid, const std::string& ticket) {
  if (isPaid) return enter(allianceId);
  askForTicket(ticket, times, whileAlive(screen, [this, allianceId] { enter(allianceId); }));
}

void WatchGate::enter(const std::string& allianceId) {
  if (isAsked(WorldCupRequests::entry)) return;  // no second journey sets out
  // The wait begins before the request, whose callback ends it; the check above keeps a second tap
  // from starting another.
  wait.begin(screen);
  DragonWorldCupManager::enterDragonBattle(allianceId, true, whileAlive(screen, [this] { wait.end(); }));
}

}  // namespace kingdom
