/*
 * Links the wishing pool's screens with the game's shared records and the server. The getters read
 * those records afresh at each call. A request for the state ends in takeState, which stores the
 * reply and posts prayNews; a prayer ends in takePrayer, which stores pool, gold and stocks and
 * then posts prayerNews. From the sending of a prayer to its end the record's "isDataReturn" is
 * false, and isPrayerHeard uses this to hold back the next one.
 */
#include "game/sacrifice/praying.h"

#include <algorithm>
#include <string>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/city/buildings.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"

namespace kingdom {

namespace {

using namespace WorldResourceType;

// The names do not match across the records: the pool calls Stone "silver" and Silver "steel". Go
// by the type and its row, never by a name that looks alike.
constexpr PrayedResource resources[] = {
    {Wood, "The-fountain_icon1.png", "wood", "lWood", "WOOD", nullptr},
    {Food, "The-fountain_icon2.png", "food", "lFood", "FOOD", nullptr},
    {Iron, "The-fountain_icon3.png", "iron", "lIron", "IRON", "building_base_k3"},
    {Stone, "The-fountain_icon4.png", "silver", "lStone", "STONE", "building_base_k4"},
    {Silver, "The-fountain_icon5.png", "steel", "lMoney", "SILVER", nullptr},
};

Value pool() { return sharedData().getProperty("sacrificeInfo"); }
Value stocks() { return sharedData().getProperty("resourceInfo"); }

constexpr const char* prayer = "user.pray";

void takeState(const Value& reply) {
  pool().call("parse", reply);
  CCSafeNotificationCenter::postNotification(prayNews);
}

/// Everything is in its place before anybody hears of it.
void takePrayer(const Value& reply) {
  pool().call("parse", reply);
  if (reply.has("goldRemain")) playerRecord().setProperty("gold", reply["goldRemain"].integer());
  for (const auto& resource : resources) {
    // A stock that the reply does not mention keeps its present value.
    if (const Value left = reply[resource.replyKey]) stocks().setProperty(resource.stock, left.integer());
  }
  Value result = Value::dictionary();
  // Without "hit" the news still goes out, but with an empty dictionary.
  if (reply.has("hit")) {
    result.set("hint", std::to_string(reply["hit"].integer()));
    result.set("resource", std::to_string(reply["resource"].integer()));
    result.set("num", std::to_string(reply["num"].integer()));
  }
  CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE);
  CCSafeNotificationCenter::postNotification(prayerNews, result);
}

}  // namespace

const PrayedResource* prayedResource(int type) {
  const auto found = std::ranges::find(resources, type, &PrayedResource::type);
  return found == std::end(resources) ? nullptr : found;
}

PrayState prayState() {
  const Value record = pool();
  // What getLeftCount returns is subtracted from the whole, whatever its name suggests: 20 in all
  // and 5 from there leave 15, while 20 and 22 give 0 and not -2.
  const std::int64_t all = record.call("getMaxAllCount").integer();
  return {.canPray = record.call("canPray").flag(),
          .isFree = record.call("canFreePray").flag(),
          .freeLeft = record.call("getLeftFreeCount").integer(),
          .left = std::max<std::int64_t>(all - record.call("getLeftCount").integer(), 0),
          .isFirst = record.getProperty("isFirstFree").integer() == 1};
}

bool isPrayerHeard() { return pool().getProperty("isDataReturn").flag() && !isAsked(prayer); }

std::int64_t prayAmount(int type) {
  const auto* resource = prayedResource(type);
  return resource ? pool().getProperty(resource->field).integer() : 0;
}

std::int64_t prayPrice(int type) {
  const auto* resource = prayedResource(type);
  return resource ? pool().getProperty("gold" + std::string(resource->field)).integer() : 0;
}

std::int64_t prayLevel(int type) {
  const auto* resource = prayedResource(type);
  // Zero stands both for a resource without a rule and for an unknown one.
  return resource && resource->levelRule ? toInteger(buildingRule(resource->levelRule)) : 0;
}

std::vector<std::vector<int>> prayRows() {
  std::vector<int> later{Iron, Stone};
  if (pool().getProperty("isSteelOpen").flag()) {
    later.push_back(Silver);
    const std::int64_t level = cityLevel();
    // Moves what the city level allows to the front and otherwise keeps the order. Silver has no
    // rule and so counts as level 0: if iron needed level 10 and stone 15, a city of level 12
    // would get iron and silver in the second row and stone alone in the third.
    std::stable_partition(later.begin(), later.end(), [level](int type) { return prayLevel(type) <= level; });
  }
  std::vector<std::vector<int>> rows{{Wood, Food}, {later[0], later[1]}};
  if (later.size() > 2) rows.push_back({later[2]});
  return rows;
}

int firstPrayer() {
  const Value owned = stocks();
  return owned.getProperty("lFood").integer() > owned.getProperty("lWood").integer() ? Wood : Food;
}

void askForPrays(std::function<void()> ended) {
  // Nobody prays before it is known what that costs now.
  send({.name = "user.pray.info", .succeeded = takeState, .paidFor = prayer, .showError = flyShownError, .tries = 4},
       std::move(ended));
}

void pray(int type, std::int64_t price, std::function<void()> ended) {
  // Read once, so that the request and the statistic tell the same amount even if the record
  // changes in between.
  const std::int64_t amount = prayAmount(type);
  pool().setProperty("isDataReturn", false);
  // If the answer is lost, the pool's state is asked for again, since the record may no longer
  // match the server's.
  send({.name = prayer,
        .params = {{"gold", price}, {"resource", type}, {"num", amount}},
        .succeeded = takePrayer,
        .paidFor = prayer,
        .showError = flyShownError,
        .lost = [] { askForPrays(); }},
       [ended = std::move(ended)] {
         // Set back before ended runs, so that whatever it triggers already finds the pool ready.
         // Here ended must hold a function, as it is called without a check.
         pool().setProperty("isDataReturn", true);
         ended();
       });
  sendAdjustStatistic("PrayResource", {{"type", type}, {"gold", price}, {"amount", amount}});
}

}  // namespace kingdom
