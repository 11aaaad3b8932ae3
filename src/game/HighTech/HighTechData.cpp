/*
 * Turns rows of the science tables into sciences and levels, and works out what the next research
 * costs the player right now. The row of level n holds both what level n gives and the price of
 * going on to n + 1, which is why next() looks up the current level. offerResearch() takes that
 * price, applies the player's effects to resources, items and time, and then adds up the gold. The
 * readers leave the levels, the reached level and the finish time of a science for the caller to
 * set.
 */
#include "game/HighTech/HighTechData.h"

#include <algorithm>
#include <cmath>

#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "host/Host.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

using namespace WorldResourceType;

constexpr const char* researchStone = "210090";

/// The player's effects that concern research.
namespace Effect {
constexpr int Speed = 520;
constexpr int MoreSpeed = 2094;
constexpr int HoursLess = 775;
constexpr int Cheaper = 521;
constexpr int EvenCheaper = 2095;
constexpr int CheaperOnLuckyDay = 522;
constexpr int FewerStones = 767;
constexpr int cheaper(int resType) {
  return resType == Wood ? 768 : resType == Food ? 769 : resType == Iron ? 770 : 771;
}
}  // namespace Effect

/// Buildings in one number each: 436005 is the type 436000 at level 5. Of the same type the last one counts.
std::vector<HighTechLevel::Need> readBuildings(const std::string& text) {
  std::map<std::int64_t, std::int64_t> levels;
  for (const auto& entry : listOf(text)) {
    const std::int64_t number = wholeNumber(entry);
    if (number > 0) levels[number / 100 * 100] = number % 100;
  }
  std::vector<HighTechLevel::Need> needs;
  for (const auto& [type, level] : levels) needs.push_back({std::to_string(type), level});
  return needs;
}

/// What of the base price is left.
double share(int resType, bool isLuckyDay) {
  // These three percentages are added up before they are taken off, while the lucky day takes its
  // part of what remains. With 10, 5 and 5 percent, 0.8 is left, and 20 percent on a lucky day
  // makes that 0.64. A sum of 100 or more would leave nothing or less, so the result is raised to
  // one percent.
  const double rest = 1 - playerEffect(Effect::Cheaper) / 100 - playerEffect(Effect::cheaper(resType)) / 100 -
                      playerEffect(Effect::EvenCheaper) / 100;
  constexpr double least = 0.01;
  return std::max(isLuckyDay ? rest * (1 - playerEffect(Effect::CheaperOnLuckyDay) / 100) : rest, least);
}

std::vector<ResourceAmount> reduced(const std::vector<ResourceAmount>& resources, bool isLuckyDay) {
  std::vector<ResourceAmount> cost;
  // An entry stays even when its amount is rounded down to 0, as needCells() pairs the two price
  // lists by index.
  for (const auto& [type, amount] : resources) cost.push_back({type, std::floor(amount * share(type, isLuckyDay))});
  return cost;
}

std::vector<ItemAmount> reduced(std::vector<ItemAmount> items) {
  for (auto& item : items) {
    if (item.id == researchStone) item.count -= toInteger(playerEffect(Effect::FewerStones));
  }
  // An item that is saved completely is no longer needed: 3 stones less 3 leave 0, and the entry
  // goes.
  std::erase_if(items, [](const ItemAmount& item) { return item.count <= 0; });
  return items;
}

double shortened(double seconds) {
  constexpr double least = 3;
  // Speed divides the time, so 50 percent more turns 3600 seconds into 2400, not 1800. The hours
  // come off afterwards; one hour would leave -1200 here, which is raised to 3.
  const double percent = 100 + playerEffect(Effect::Speed) + playerEffect(Effect::MoreSpeed);
  return std::max(seconds * 100 / percent - playerEffect(Effect::HoursLess) * SEC_OF_HOUR, least);
}

}  // namespace

bool HighTechData::isStudying() const { return finishTime > getWorldTime(); }

// While a research runs, level is already the one it reaches, so this is the step after it. The
// empty level is static to keep the returned reference valid, and it also stands for a level
// without a row.
const HighTechLevel& HighTechData::next() const {
  static const HighTechLevel none;
  const auto found = isHighestLevel() ? levels.end() : levels.find(level);
  return found == levels.end() ? none : found->second;
}

// A row for level 0 can hold the price of the first research, but that level gives nothing, so it
// is ruled out along with those above maxLevel.
const std::map<std::int64_t, double>& HighTechData::effectsAt(std::int64_t wantedLevel) const {
  static const std::map<std::int64_t, double> none;
  const auto found = levels.find(wantedLevel);
  return wantedLevel <= 0 || wantedLevel > maxLevel || found == levels.end() ? none : found->second.effects;
}

std::string HighTechData::effectText(std::int64_t wantedLevel) const {
  const auto& effects = effectsAt(wantedLevel);
  return Value(effects.empty() ? 0 : effects.begin()->second).text() + (isPercent ? "%" : "");
}

HighTechData readHighTech(const std::string& id, const Value& row) {
  HighTechData science{.id = id,
                       .bookId = row["book"].text(),
                       .chapterId = row["chapter"].text(),
                       .chapterName = row["chapter_name"].text(),
                       .name = row["science_name"].text(),
                       .description = row["description"].text(),
                       .icon = row["icon"].text() + ".png",
                       .relatedIds = listOf(row["relation"].text()),
                       .maxLevel = row["max_lv"].integer(),
                       .isHidden = row["hide"].text() == "1",
                       .isPercent = row["show"].text() == "1"};
  const auto place = listOf(row["position"].text());
  if (place.size() > 1) {
    science.line = wholeNumber(place[0], 1);
    science.row = wholeNumber(place[1], 1);
  }
  return science;
}

HighTechLevel readHighTechLevel(const Value& row) {
  HighTechLevel level{.buildings = readBuildings(row["building_condition"].text()),
                      .seconds = row["time_research"].number(),
                      .power = row["power"].integer()};
  for (const auto& entry : fields(row["science_condition"].text())) {
    if (entry.size() > 1) level.sciences.push_back({entry[0], wholeNumber(entry[1])});
  }
  for (const auto& [type, name] : {std::pair{Wood, "wood"}, {Food, "food"}, {Iron, "iron"}, {Stone, "stone"}}) {
    // One of a resource stands for none.
    if (const double amount = row[name].number(); amount > 1) level.resources.push_back({type, amount});
  }
  for (const auto& entry : fields(row["item"].text())) {
    if (entry.size() > 1) level.items.push_back({entry[0], wholeNumber(entry[1])});
  }
  // Numbers and values belong together by position. If their counts differ the pairs are unclear,
  // so the level keeps its price but gets no effects.
  const auto numbers = listOf(row["effect"].text()), values = listOf(row["value"].text());
  if (numbers.size() != values.size()) return level;
  for (std::size_t i = 0; i < numbers.size(); ++i) {
    if (!numbers[i].empty() && !values[i].empty()) level.effects[wholeNumber(numbers[i])] = toNumber(values[i]);
  }
  return level;
}

bool HighTechOffer::hasItems() const {
  return std::ranges::all_of(items, [](const ItemAmount& item) { return itemCount(item.id) >= item.count; });
}

HighTechOffer offerResearch(const HighTechLevel& next) {
  HighTechOffer offer{.cost = reduced(next.resources, true),
                      .usualCost = reduced(next.resources, false),
                      .items = reduced(next.items),
                      .seconds = shortened(next.seconds)};
  offer.lacks = makeBill(offer.cost);
  auto& game = host("CCCommonUtilsForLua");
  // The missing resources are priced from the reduced cost, so that has to be filled first. Time
  // is priced after it has been shortened, and both sums are added: 120 for the time and 30 for
  // resources make 150.
  offer.gold = game.call("getGoldByTime", offer.seconds).integer() + offer.lacks.gold;
  offer.usualGold = game.call("getMGoldByTime", offer.seconds).integer() + offer.lacks.gold;
  return offer;
}

}  // namespace kingdom
