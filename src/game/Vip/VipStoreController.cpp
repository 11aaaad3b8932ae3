/*
 * Keeps the SVIP store's points, level and experience in the player's record and works out
 * progress from the svip_shop_building table. Opening the store goes through a command, and the
 * record changes only once that has succeeded. A purchase is booked here directly: points are
 * taken, experience is added, the level follows from it, and a message then tells the views.
 */
#include "game/Vip/VipStoreController.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/controller/ToolController.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr const char* pointsKey = "SVIPPoint";
constexpr const char* levelKey = "svipShop_level";
constexpr const char* expKey = "svipShop_exp";

void spendPoints(std::int64_t points) {
  const Value player = playerRecord();
  player.setProperty(pointsKey, player.getProperty(pointsKey).integer() - points);
}

class ActiveSvipShip : public LuaCommandBase {
 public:
  ActiveSvipShip() : LuaCommandBase("svipShop.active") {}
  std::string paidFor() const override { return getName(); }

 private:
  // Books the opening in the record before the goods are requested, so whoever shows them on
  // arrival reads level 1 and the reduced points.
  void succeeded(const Value&) override {
    spendPoints(VipStoreController::activationCost());
    playerRecord().setProperty(levelKey, 1);
    ToolController::startGetSellItems();
  }
  // Nothing was booked, but the message is still posted so that those waiting for the goods learn
  // the outcome.
  void refused(const Value&) override { CCSafeNotificationCenter::postNotification(RetGetSellItemMsg, false); }
};

}  // namespace

// With 12000 points and a getMaxSpoint of 10000, 2000 can be spent.
std::int64_t VipStoreController::sparePoints() {
  return playerRecord().getProperty(pointsKey).integer() - host("VipUtil").call("getMaxSpoint").integer();
}

std::int64_t VipStoreController::activationCost() {
  constexpr double usual = 10000;
  return toInteger(toNumber(CCCommonUtilsForLua::getPropById("99033", "k1"), usual));
}

std::int64_t VipStoreController::storeLevel() { return playerRecord().getProperty(levelKey).integer(); }

void VipStoreController::activeSvipShip() { make<ActiveSvipShip>()->send(); }

std::vector<VipStoreController::StoreLevel> VipStoreController::getShopData() {
  const Value rows = CCCommonUtilsForLua::getGroupByKey("svip_shop_building");
  // Rows are placed by their level field, so their order in the table does not matter. A level
  // outside 1 to the number of rows is skipped, as it would index past the vector.
  std::vector<StoreLevel> levels(rows.size());
  for (const auto& row : rows.entries()) {
    const std::int64_t level = row.second["level"].integer();
    if (level < 1 || level > static_cast<std::int64_t>(levels.size())) continue;
    levels[static_cast<std::size_t>(level - 1)] = {row.second["exp"].integer(), row.second["next_exp"].integer()};
  }
  return levels;
}

VipStoreController::StoreExp VipStoreController::getSvipStoreExp() {
  const auto levels = getShopData();
  const Value player = playerRecord();
  const std::int64_t total = player.getProperty(expKey).integer();
  std::int64_t level = storeLevel();
  // A closed store or an empty table has no level to measure against: the total is returned and
  // needed stays 0.
  if (levels.empty() || level < 1) return {.gained = total};
  if (const auto last = static_cast<std::int64_t>(levels.size()); level > last)
    player.setProperty(levelKey, level = last);
  const auto place = static_cast<std::size_t>(level - 1);
  // next_exp counts from the first level, so the end of the previous level is taken off. If level
  // 1 ends at 100, a total of 150 on level 2 gives 50 gained.
  return {.gained = total - (place > 0 ? levels[place - 1].next_exp : 0), .needed = levels[place].exp};
}

bool VipStoreController::setSvipStoreExp(std::int64_t addExp) {
  const auto levels = getShopData();
  const Value player = playerRecord();
  const std::int64_t total = player.getProperty(expKey).integer() + addExp;
  player.setProperty(expKey, total);
  const std::int64_t before = storeLevel();
  std::int64_t level = before;
  // One purchase may pass several levels: with ends at 100 and 300, a total of 350 lifts level 1
  // to 3 if there are three levels. The last level is never left, and a closed store stays at 0
  // although its experience is still added.
  while (level >= 1 && level < static_cast<std::int64_t>(levels.size()) &&
         total >= levels[static_cast<std::size_t>(level - 1)].next_exp)
    ++level;
  if (level != before) player.setProperty(levelKey, level);
  return level > before;
}

// Points, experience and level are all written before the message goes out, since its listeners
// read them from the record.
void VipStoreController::bookPurchase(std::int64_t points, std::int64_t exp) {
  spendPoints(points);
  const bool hasRisen = setSvipStoreExp(exp);
  CCSafeNotificationCenter::postNotification(MSG_VIP_STORE_CHANGE, hasRisen);
}

}  // namespace kingdom
