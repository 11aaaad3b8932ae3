/*
 * Keeps two lists taken from the game: the ids of suit stones, filled by initInLua, and the goods
 * of a few shops, filled by retGetSellItems. Purchases then arrive in retShopBuyTool, which
 * changes the shared records in place, so whoever got them from a getter sees the new counts.
 * dayEnd ties the daily counts to one day; resetSellTimesByDayChange compares it with the next
 * reset and clears those counts once it has moved on.
 */
#include "game/controller/ToolController.h"

#include <cmath>
#include <set>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/controller/ActivityController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

ToolController& tools() { return ToolController::getInstance(); }

/// "10;20" for equipment of the levels 10 to 20. A bound that is no number lets nothing in.
bool isWithin(std::string_view levels, double level) {
  const auto bounds = splitString(levels, ";");
  // Every comparison with NAN is false, which is how a bound that is no number shuts everything
  // out. Both bounds belong to the range: "10;20" takes 10 and 20 but not 21. A text with fewer
  // than two parts also lets nothing in.
  return bounds.size() >= 2 && toNumber(bounds[0], NAN) <= level && level <= toNumber(bounds[1], NAN);
}

void openFestivalStore() {
  constexpr const char* festival = "57189";
  if (ActivityController::isActivityOpen(festival)) {
    ActivityController::openActUI(festival);
  } else {
    flyText(getLang("E100172"));
  }
}

/// The player has pressed the use button of an item in the game's bag.
void onStoreBagItemClick(const Value& itemId) {
  switch (itemId.integer()) {
    case 211429:
    case 211430: openPanel("game.activity.Sacrifice.ActivitySacrificeView"); return;
    case 212054:
    // Two items share this window, so the id goes along to tell which was pressed.
    case 212055: openWindow("game.Spy.PlayerSearchView", {{"itemId", itemId}}); return;
    case 212162:
    case 212163: return openFestivalStore();
    default: return;
  }
}

const HostFunction init{"ToolController.initInLua", [] { tools().initInLua(); }};
const HostFunction purge{"ToolController.purge", ToolController::purge};

const HostEvent shop{"onFireToolEvent", [](Value& data, const std::string& newKey) {
                       if (!data) return;
                       // One event brings several kinds of news, told apart by newKey; other keys
                       // are ignored here.
                       if (newKey == "retGetSellItems") tools().retGetSellItems(data);
                       if (newKey == "retShopBuyTool") tools().retShopBuyTool(data);
                     }};
const HostEvent use{"on_toolUseBtnClick", [](Value& data, const std::string&) {
                      if (data) onStoreBagItemClick(data["itemId"]);
                    }};
const HostEvent useAll{"on_toolAllUseBtnClick", [](Value& data, const std::string&) {
                         if (data) MyPrint(data["itemId"]);
                       }};
const HostEvent used{"on_retUseTool", [](Value&, const std::string&) {}};

}  // namespace

void ToolController::initInLua() {
  constexpr int suitStone = 43;
  // Emptied first, so that calling this again does not list the stones twice.
  stones.clear();
  for (const auto& id : host("ToolController").call("getToolIdsByType", suitStone).items()) stones.push_back(id.text());
}

std::string ToolController::getStoneNext(const std::string& itemId) {
  const std::int64_t next = wholeNumber(CCCommonUtilsForLua::getPropById(itemId, "para1"));
  return next == 0 ? "" : std::to_string(next);
}

std::vector<std::string> ToolController::getFitStoneDataByEquipLevel(double level) const {
  std::vector<std::string> fitting;
  for (const auto& stone : stones) {
    if (isWithin(CCCommonUtilsForLua::getPropById(stone, "para5"), level)) fitting.push_back(stone);
  }
  return fitting;
}

void ToolController::startGetSellItems() { host("ToolController").call("startGetSellItems"); }

void ToolController::retGetSellItems(const Value& list) {
  static const std::set<std::string> ownShops{"10", "13", "17", "18"};
  purgeShop();
  // Noted together with the list, because its todayBuy counts hold for the day that ends then.
  dayEnd = GlobalDataCtr::getNextReset();
  for (const auto& entry : list.items()) {
    const auto item = make<SellItemInfo>(entry);
    // The shops are compared as texts, so the set has to hold them exactly as sale_type spells
    // them.
    if (ownShops.contains(item->m_sale_type)) goods.push_back(item);
  }
  // Posted once the goods are complete, since listeners may read them at once.
  CCSafeNotificationCenter::postNotification(RetGetSellItemMsg, true);
}

void ToolController::retShopBuyTool(const Value& counts) {
  // The record is the one in goods, not a copy. An id outside the kept shops finds nothing and
  // changes nothing.
  const auto item = getShopItemData(counts["m_id"].text());
  if (!item) return;
  item->m_todayBuy = counts["todayBuy"].integer();
  item->m_totalBuy = counts["totalBuy"].integer();
  item->m_serverTotalBuy = counts["serverTotalBuy"].integer();
}

std::vector<Ref<SellItemInfo>> ToolController::getSellItemsByScaleType(const std::string& saleType) const {
  std::vector<Ref<SellItemInfo>> sold;
  std::ranges::copy_if(goods, std::back_inserter(sold),
                       [&](const auto& item) { return item->m_sale_type == saleType; });
  return sold;
}

Ref<SellItemInfo> ToolController::getShopItemData(const std::string& id) const {
  // Searching from the back makes the later of two equal ids win.
  const auto found = std::find_if(goods.rbegin(), goods.rend(), [&](const auto& item) { return item->m_id == id; });
  return found == goods.rend() ? nullptr : *found;
}

bool ToolController::resetSellTimesByDayChange() {
  const std::int64_t next = GlobalDataCtr::getNextReset();
  // While the day lasts, getNextReset gives the time already in dayEnd and nothing happens. With
  // dayEnd 1000 and a next reset of 87400, the counts are cleared and dayEnd becomes 87400, so a
  // second call on that day answers false. Only todayBuy is cleared; totals over all days stay.
  if (next <= dayEnd) return false;
  dayEnd = next;
  for (const auto& item : goods) item->resetDayChange();
  return true;
}

}  // namespace kingdom
