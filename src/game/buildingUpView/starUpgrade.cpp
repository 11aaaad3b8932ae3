/*
 * Works out what a building's next step towards a star costs, what is still missing for it, and
 * how much gold would finish it at once. offerStarStep gathers resources, items, levels, stars and
 * the queue into one offer, and takes the prices from a bill made of the same amounts. Before
 * anything is paid, lookAgain computes the offer anew and compares it with the one the player saw.
 * rentFor stands apart and turns missing queue time into whole units of rent.
 */
#include "game/buildingUpView/starUpgrade.h"

#include <algorithm>
#include <cmath>

#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

std::vector<ResourceAmount> resourcesFor(const Building& building) {
  using namespace WorldResourceType;
  // The order counts: the needs are listed from the bottom, so stone comes lowest and wood above
  // the other resources.
  constexpr std::pair<int, const char*> fieldsOfStep[] = {
      {Stone, "stone_need"}, {Iron, "iron_need"}, {Food, "food_need"}, {Wood, "wood_need"}};
  std::vector<ResourceAmount> cost;
  for (const auto& [type, field] : fieldsOfStep) {
    const double amount = starStepCost(building, type, math::tonumber(building.field(field)));
    if (amount > 0) cost.push_back({type, amount});
  }
  return cost;
}

/// "200065;5|200066;1"
std::vector<ItemAmount> itemsFor(const Building& building) {
  constexpr const char* honour = "200065";
  constexpr int spared = 751;
  std::vector<ItemAmount> items;
  for (const auto& entry : fields(building.field("tool_need"))) {
    if (entry.size() < 2) continue;
    double count = toNumber(entry[1]);
    // An effect lowers the count of this one item, but never below zero: 5 less 2 leaves 3, and 5
    // less 8 leaves 0. An entry with 0 stays in the list and is met by any stock.
    if (entry[0] == honour) count = std::max(0.0, count - playerEffect(spared));
    items.push_back({entry[0], toInteger(count)});
  }
  return items;
}

/// "403000;12|410000;10" are types with the levels that they must have.
void addLevels(std::vector<StarNeed>& needs, const std::string& text) {
  for (const auto& entry : fields(text)) {
    if (entry.size() < 2) continue;
    const auto type = wholeNumber(entry[0]);
    const auto level = wholeNumber(entry[1]);
    needs.push_back({.kind = StarNeed::Level, .id = type, .grade = level, .isMet = hasBuilding(type, level)});
  }
}

/// "410003,2;411001,1": a type and its stars in one number, and how many of them there must be.
void addStars(std::vector<StarNeed>& needs, const std::string& text) {
  for (const auto& entry : fields(text, ";,")) {
    if (entry.size() < 2) continue;
    const auto wanted = wholeNumber(entry[0]);
    // The last three digits are the stars: 410003 gives type 410000 with 3 stars.
    StarNeed need{.kind = StarNeed::Stars, .id = wanted - wanted % 1000, .grade = wanted % 1000};
    need.needed = toNumber(entry[1]);
    need.owned = static_cast<double>(countBuildings(need.id, need.grade));
    need.isMet = need.owned >= need.needed;
    needs.push_back(need);
  }
}

}  // namespace

// An amount of 80 after 20 per cent off was 80 * 100 / 80 = 100. At 100 per cent the division
// would be by zero, so that case gives 0 too.
double beforeReduction(double amount, double percent) {
  return percent > 0 && percent < 100 ? amount * 100 / (100 - percent) : 0;
}

// The speed divides the time and the hours come off afterwards. A base of 3600 seconds at 20 per
// cent is 3000, and half an hour off leaves 1200.
double stepSeconds(double base, double faster, double hoursOff) {
  return std::max(3.0, base / (1 + faster / 100) - hoursOff * SEC_OF_HOUR);
}

std::optional<StarOffer> offerStarStep(std::int64_t key) {
  const auto building = findBuilding(key);
  if (!building) return std::nullopt;
  auto& game = host("CCCommonUtilsForLua");
  const double faster = playerEffect(68, building->uuid) + playerEffect(302);
  StarOffer offer{.building = *building,
                  .seconds = stepSeconds(math::tonumber(building->field("time_need")), faster, playerEffect(773))};

  constexpr int luckyDay = 454;
  const double reduction = playerEffect(luckyDay);
  const auto resources = resourcesFor(*building);
  const auto items = itemsFor(*building);
  // The bill and the list of needs come from the same two lists, so that the gold asked fits what
  // is shown as missing.
  offer.bill = makeBill(resources, items);
  for (const auto& [type, amount] : resources) {
    offer.needs.push_back({.kind = StarNeed::Resource,
                           .id = type,
                           .needed = amount,
                           .fullPrice = beforeReduction(amount, reduction),
                           .isMet = offer.bill.lackOf(type) == 0});
  }
  for (const auto& [id, count] : items) {
    const auto owned = itemCount(id);
    offer.needs.push_back({.kind = StarNeed::Item,
                           .id = wholeNumber(id),
                           .needed = static_cast<double>(count),
                           .owned = static_cast<double>(owned),
                           .isMet = owned >= count});
  }
  addLevels(offer.needs, building->field("building"));
  addStars(offer.needs, building->field("star_building"));

  // Pays for the whole time of the step and for all that the bill lacks.
  offer.gold = game.call("getGoldByTime", toInteger(offer.seconds)).integer() + offer.bill.gold;
  offer.queue = freeBuildQueue(1);
  if (!offer.queue) {
    offer.queue = firstBusyBuildQueue();
    // A queue whose time has run out is no obstacle, even if it isn't reported as free yet. One
    // still at work is added as an unmet need, yet it doesn't bar the step.
    const bool isAtWork = offer.queue && offer.queue->finishTime > getWorldTime();
    if (isAtWork) offer.needs.push_back({.kind = StarNeed::Queue, .id = offer.queue->id});
  }
  return offer;
}

bool StarOffer::isBarred() const {
  if (!bill.items.empty() && isFunOpenByKey("sale_badge")) return true;
  return std::ranges::any_of(needs, [](const StarNeed& need) {
    // Unmet resources and a busy queue pass here, as gold or rent can make up for them.
    return !need.isMet && (need.kind == StarNeed::Level || need.kind == StarNeed::Stars);
  });
}

// State, stars and rate must all be as they were, or a second tap could pay for another step than
// the one agreed to. Costs are not compared, so the caller should go on with the returned offer,
// which has the present ones.
std::optional<StarOffer> StarOffer::lookAgain() const {
  auto now = offerStarStep(building.key);
  const bool isSame = now && now->building.state == BuildingState::Idle && now->building.stars == building.stars &&
                      now->building.starRate == building.starRate;
  return isSame && !now->isBarred() ? now : std::nullopt;
}

// Rounds up, so a day and one second count as two days.
std::int64_t QueueRent::days() const { return (seconds + SEC_OF_DAY - 1) / SEC_OF_DAY; }

std::optional<QueueRent> rentFor(double missingSeconds, std::int64_t unitSeconds, std::int64_t unitGold) {
  if (unitSeconds <= 0) return std::nullopt;
  // With units of 86400 seconds, 100000 missing ones take two units, 172800 seconds. At least one
  // unit is rented, even if nothing is missing.
  const auto units = std::max<std::int64_t>(1, toInteger(std::ceil(missingSeconds / static_cast<double>(unitSeconds))));
  return QueueRent{units * unitSeconds, units * unitGold};
}

}  // namespace kingdom
