/*
 * Builds the stack of match cards and rebuilds it whenever the season's data changes, while the
 * bar below learns whether the player's alliance is among the teams. News of a support only
 * updates the actions, which all cards share by reference.
 */
#include "game/dragonWorldCup/PairingBoard.h"

#include <algorithm>

#include "game/alliance/membership.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/bracket.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "screen/Observer.h"
#include "screen/scrollDown.h"

namespace kingdom {

PairingBoard::PairingBoard(Node& screen, KnockoutLayout& ui, Node& area) : area(area), actions(screen) {
  area.removeAllChildren();
  bar = add(make<KnockoutBar>(ui));
  add(make<Observer>(WorldCupNews::supported, [this](const Value&) { actions.refreshSupport(); }));
  refreshOn(*this, {WorldCupNews::data}, [this] { refresh(); });
}

void PairingBoard::watch(std::size_t match) const {
  if (match < cards.size()) cards[match]->watch();
}

void PairingBoard::refresh() {
  const WorldCupData& season = DragonWorldCupManager::getWorldCupData();
  bar->setInFight(season.findTeam(ownAllianceId()) != nullptr);
  actions.refreshSupport();
  cards.clear();
  // Read before the old column goes, and given to the new one at the end, so that a refresh
  // doesn't throw the player back to the top.
  const double scrolled = column ? scrolledDown(*column) : 0;
  if (column) column->removeFromParent();
  column = area.add(make<ScrollColumn>(area.getContentSize(), ScrollColumn::InTheMiddle));
  for (const auto& [left, right] : matchesOf(season))
    cards.push_back(make<DragonWorldCupPVPCell>(left, right, actions));
  // matchesOf gives the last pair of a group first; turned round, index 0 is the card at the top,
  // as isLive and watch count.
  std::ranges::reverse(cards);
  for (const auto& card : cards) column->hang(card, -card->getContentSize().width / 2);
  scrollDown(*column, scrolled);
}

}  // namespace kingdom
