/*
 * Works out what training a number of soldiers costs, what a building still needs for an army, and
 * in which order its armies are listed. offerTraining() combines effects, stock and time into one
 * offer with the gold for an instant end. trainingNeeds() is the base of isTrainable(), which in
 * turn decides the order in trainedArmies().
 */
#include "game/Vazad6/training.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/HighTech/HighTechController.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/city/productionQueues.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/effects.h"
#include "screen/items.h"

namespace kingdom::Vazad6Manager {

namespace {

/// The next whole amount. A cost such as 20 × 0.85 × 100 is not quite whole in binary.
double whole(double amount) { return std::ceil(amount - 1e-6); }

double luckyDayShare() {
  constexpr int cheaperOnLuckyDay = 453;
  if (!kingdom::isFunOpenByKey("p6_luckyday_training")) return 0;
  // The effect is in percent: 15 becomes 0.15. While the feature is closed the share is 0 and
  // prices stay as they are.
  return playerEffect(cheaperOnLuckyDay) / 100;
}

}  // namespace

TrainingOffer offerTraining(const Building& building, const Army& army, std::int64_t count) {
  using namespace WorldResourceType;
  TrainingOffer offer{.count = count};
  // An effect of 0.15 for 100 soldiers gives 0.85 × 100 = 85, so a resource of 20 each costs 1700.
  // The floor of 0.001 keeps the price above zero however large the effect is.
  const double share = std::max(1 - getTrainResEffect(building.uuid), 0.001) * static_cast<double>(count);
  // Held between 0 and 1, so a lucky day can make resources free at most, and a negative effect
  // can't make them dearer.
  const double paidShare = std::clamp(1 - luckyDayShare(), 0.0, 1.0);
  std::vector<ResourceAmount> paid;
  for (const auto& [type, each] :
       {std::pair{Wood, army.wood}, {Stone, army.stone}, {Iron, army.iron}, {Food, army.food}}) {
    offer.cost.push_back({type, whole(each * share)});
    // The lucky day lowers only this amount, from which the lacking resources and their gold
    // follow; cost keeps the amount before it. With a share of 0.1, a cost of 1700 is paid with
    // 1530.
    paid.push_back({type, whole(each * share * paidShare)});
  }
  offer.lacks = makeBill(paid);
  offer.items = getTrainItem(army, count);
  offer.lacksItems = offer.items > itemCount(fineIronItem);
  offer.seconds = getTrainTime(army, count, building.uuid);
  const Value skipped = host("CCCommonUtilsForLua").call("getGoldByTime", offer.seconds, trainingQueueType(building));
  // Gold for the time, which depends on the building's queue, plus gold for lacking resources.
  // Lacking items are not in it and are reported by lacksItems.
  offer.gold = skipped.integer() + offer.lacks.gold;
  return offer;
}

std::vector<TrainingNeed> trainingNeeds(const Building& building, const Army& army) {
  std::vector<TrainingNeed> needs{{TrainingNeed::Level, building.level, toInteger(army.number("unlockLevel")), ""}};
  if (const auto science = getTrainScienceInfo(army)) {
    const auto* known = HighTechController::getInstance().getScienceDataById(std::to_string(science->id));
    // A science that the controller doesn't know counts as level 0 and has no name to show.
    needs.push_back(
        {TrainingNeed::Research, known ? known->level : 0, science->level, known ? getLang(known->name) : ""});
  }
  return needs;
}

bool isTrainable(const Building& building, const Army& army) {
  return std::ranges::all_of(trainingNeeds(building, army), &TrainingNeed::isMet);
}

std::vector<std::string> trainedArmies(const Building& building) {
  struct Entry {
    bool isLocked;
    double level;
    std::string id;
    // Compares the members in the order they are declared, so reordering them changes the list. As
    // false comes before true, trainable armies lead, then lower unlock levels, then ids as text.
    auto operator<=>(const Entry&) const = default;
  };
  std::vector<Entry> entries;
  const Value ids = host("ArmyController").call("getCreateSoldierIds", building.field("open_arms"), false);
  for (const auto& id : ids.items()) {
    // Ids without a known army are left out.
    if (const auto army = findArmy(id.text()))
      entries.push_back({!isTrainable(building, *army), army->number("unlockLevel"), army->id});
  }
  std::ranges::sort(entries, [](const Entry& a, const Entry& b) { return a < b; });
  std::vector<std::string> sorted;
  for (auto& entry : entries) sorted.push_back(std::move(entry.id));
  return sorted;
}

std::int64_t trainingQueueType(const Building& building) {
  return host("CCCommonUtilsForLua").call("getQueueTypeByBuildType", building.type).integer();
}

bool isTrainingRunning() { return isQueueBusy(TYPE_NEWARMY); }

}  // namespace kingdom::Vazad6Manager
