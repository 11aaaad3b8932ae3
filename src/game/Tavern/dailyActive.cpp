/*
 * Reads the day's items and chests out of the game's controller into plain structures, and sends
 * the request to open a chest. Nothing is stored here: each call goes back to the controller, so a
 * structure is a snapshot, while the record inside an item is what callers use to change its
 * flags. The bar's width is worked out from the chests' marks alone.
 */
#include "game/Tavern/dailyActive.h"

#include <algorithm>

#include "CommonLib/askGame.h"
#include "game/utility/tables.h"
#include "host/Host.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

ActivityChest readChest(const std::string& key, const Value& record) {
  const std::int64_t state = record.getProperty("state").integer();
  // A state outside the known range counts as not completed, so openChest() does not ask for such
  // a chest.
  const bool isKnown = state >= BOX_UN_COMPLETE && state <= BOX_GET_REWARD;
  return {key, record.getProperty("point").integer(), isKnown ? static_cast<DailyBoxState>(state) : BOX_UN_COMPLETE,
          record.getProperty("reward")};
}

}  // namespace

Value DailyActive::controller() { return host("DailyActiveController").call("shared"); }

Value DailyActive::itemRecord(const std::string& id) { return controller().getProperty("m_itemInfo")[id]; }

ActivityItem DailyActive::readItem(const std::string& id) {
  const Value record = itemRecord(id);
  // An unknown id gives an item with defaults: no points, not locked and not new. Its record is
  // empty, so check it before setting properties.
  if (!record) return {.id = id};
  return {.record = record,
          .id = id,
          .name = record.getProperty("name").text(),
          .icon = record.getProperty("icon").text(),
          .times = record.getProperty("times").number(),
          .totalTimes = record.getProperty("totalTimes").number(),
          .point = record.getProperty("point").integer(),
          .isLocked = record.getProperty("unlock").flag(),
          .unlockLevel = record.getProperty("unlockLevel").text(),
          .isUnlocking = record.getProperty("playAni").flag(),
          .isComplete = record.getProperty("hasComplete").flag(),
          .isNew = record.getProperty("isNew").flag()};
}

std::vector<std::string> DailyActive::itemIds() {
  std::vector<std::string> ids;
  for (const auto& id : host("DailyActiveController").call("getSortItemArr").items()) ids.push_back(id.text());
  return ids;
}

std::vector<ActivityChest> DailyActive::chests() {
  std::vector<ActivityChest> all;
  for (const auto& [key, record] : ipairs4ScatteredT(controller().call("m_boxInfo"))) {
    all.push_back(readChest(key, record));
  }
  return all;
}

ActivityChest DailyActive::findChest(const std::string& key) {
  const Value record = controller().call("m_boxInfo")[key];
  return record ? readChest(key, record) : ActivityChest{.key = key};
}

void DailyActive::openChest(const std::string& key) {
  // The same test guards the request and ends it: the chest is read afresh each time, and once its
  // state is no longer BOX_COMPLETE the request is over.
  const auto isReady = [key] { return findChest(key).state == BOX_COMPLETE; };
  if (!isReady()) return;
  askGame({.thing = chestThing(key), .news = {chestNews}, .isOver = [isReady] { return !isReady(); }},
          [key] { controller().call("getBoxReward", key); });
}

// The marks have to be in ascending order. With marks at 10 points (x 100) and 20 points (x 200),
// 15 points give 100 + 0.5 * 100 + 44 = 194, and anything above 20 stays at 244. No points give 0,
// without the head.
double DailyActive::barWidth(const std::vector<Mark>& marks, double points) {
  constexpr double head = 44;
  if (points <= 0) return 0;
  // Starts at zero points and x 0, so the stretch up to the first mark is divided like the others.
  Mark before;
  for (const auto& mark : marks) {
    if (mark.point >= points) {
      return before.x + ratio(points - before.point, mark.point - before.point) * (mark.x - before.x) + head;
    }
    before = mark;
  }
  return before.x + head;
}

}  // namespace kingdom
