/*
 * Adds up what it takes to cure the chosen soldiers and what the player lacks for it. offerCure()
 * reads the present choice and stock each time, so an offer is a snapshot, and stands() compares
 * it with a fresh one before it is relied on.
 */
#include "game/Vazad6/cureOffer.h"

#include <algorithm>

#include "game/Vazad6/Vazad6Manager.h"
#include "game/city/productionQueues.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/items.h"

namespace kingdom::Vazad6Manager {

namespace {

/// Each army's cost is a whole number before it is added.
void add(CureCost& sum, const CureCost& cost) {
  sum.wood += cost.wood;
  sum.stone += cost.stone;
  sum.iron += cost.iron;
  sum.food += cost.food;
  sum.items += cost.items;
  sum.seconds += cost.seconds;
}

ResourceBill billFor(const CureCost& cost) {
  using namespace WorldResourceType;
  return makeBill({{Food, static_cast<double>(cost.food)},
                   {Iron, static_cast<double>(cost.iron)},
                   {Wood, static_cast<double>(cost.wood)},
                   {Stone, static_cast<double>(cost.stone)}});
}

}  // namespace

CureOffer offerCure() {
  CureOffer offer;
  const auto waiting = getWeakListData();
  for (const auto& army : waiting) {
    // Armies with nobody chosen stay out of the text and the cost, but still count below, where
    // they make isForAll false.
    if (army.prepareToCure == 0) continue;
    if (!offer.armies.empty()) offer.armies += '|';
    offer.armies += army.id + ';' + std::to_string(army.prepareToCure);
    add(offer.cost, getCureCost(army.id, army.prepareToCure));
  }
  // all_of is true for an empty list, so that case is excluded first.
  offer.isForAll = !waiting.empty() && std::ranges::all_of(waiting, [](const WeakArmy& army) {
    return army.prepareToCure == army.weakNum;
  });
  offer.lacks = billFor(offer.cost);
  offer.lacksItems = offer.cost.items > itemCount(fineIronItem);
  // The gold for missing resources plus the gold for the whole time of the cure.
  offer.gold = offer.lacks.gold + host("CCCommonUtilsForLua").call("getGoldByTime", offer.cost.seconds).integer();
  return offer;
}

bool CureOffer::stands() const {
  const CureOffer now = offerCure();
  // An offer of 120 gold stands if the cure now costs 110, but not at 130 or with another choice
  // of soldiers.
  return now.armies == armies && now.gold <= gold;
}

bool isCureRunning() { return isQueueBusy(TYPE_NEWARMY_CURE); }

}  // namespace kingdom::Vazad6Manager
