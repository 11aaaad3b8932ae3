// What the layer adds to the game's item controller: suit stones, the shop list, and items of the bag that open a
// screen.

#include <cmath>

#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/SellItemInfo.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class ToolController : public Singleton<ToolController> {
 public:
  void initInLua();
  Value getStoneData() const { return stones.copy(); }
  Value getFitStoneDataByEquipLevel(const Value& level) const;

  void retGetSellItems(const Value& list);
  void retShopBuyTool(const Value& counts);
  Value getSellItemsByScaleType(const std::string& saleType) const;
  /// Null when the list has no such entry; of two with one id, the later counts.
  Ref<SellItemInfo> getShopItemData(const std::string& id) const;
  void resetSellTimesByDayChange();
  /// The stones stay: they belong to the game's tables, not to the player.
  void purgeShop() { goods.clear(); }

 private:
  Value stones = Value::list();
  std::vector<Ref<SellItemInfo>> goods;
};

void ToolController::initInLua() {
  constexpr int suitStone = 43;
  stones = Value::list(host("ToolController").call("getToolIdsByType", suitStone).items());
}

/// "10;20" for equipment of the levels 10 to 20. A bound that is no number lets nothing in.
bool isWithin(std::string_view levels, double level) {
  const auto bounds = CCCommonUtilsForLua::splitString(levels, ";");
  return bounds.size() >= 2 && toNumber(bounds[0], NAN) <= level && level <= toNumber(bounds[1], NAN);
}

Value ToolController::getFitStoneDataByEquipLevel(const Value& level) const {
  Value fitting = Value::list();
  if (!level) return fitting;
  for (const auto& stone : stones.items()) {
    if (isWithin(CCCommonUtilsForLua::getPropById(stone, "para5"), level.number())) fitting.add(stone);
  }
  return fitting;
}

void ToolController::retGetSellItems(const Value& list) {
  static const std::set<std::string> ownShops{"10", "13", "17", "18"};
  purgeShop();
  for (const auto& entry : list.items()) {
    const auto item = make<SellItemInfo>(entry);
    if (ownShops.contains(item->m_sale_type)) goods.push_back(item);
  }
  CCSafeNotificationCenter::postNotification(RetGetSellItemMsg, true);
}

void ToolController::retShopBuyTool(const Value& counts) {
  const auto item = getShopItemData(counts["m_id"].text());
  if (!item) return;
  item->m_todayBuy = counts["todayBuy"].integer();
  item->m_totalBuy = counts["totalBuy"].integer();
  item->m_serverTotalBuy = counts["serverTotalBuy"].integer();
}

Value ToolController::getSellItemsByScaleType(const std::string& saleType) const {
  Value sold = Value::list();
  for (const auto& item : goods) {
    if (item->m_sale_type == saleType) sold.add(item);
  }
  return sold;
}

Ref<SellItemInfo> ToolController::getShopItemData(const std::string& id) const {
  const auto found = std::find_if(goods.rbegin(), goods.rend(), [&](const auto& item) { return item->m_id == id; });
  return found == goods.rend() ? nullptr : *found;
}

void ToolController::resetSellTimesByDayChange() {
  for (const auto& item : goods) item->resetDayChange();
}

ToolController& tools() { return ToolController::getInstance(); }

void fireToolEvent(const Arguments& event) {
  if (event[0].text() == "retGetSellItems") tools().retGetSellItems(event[1]);
  if (event[0].text() == "retShopBuyTool") tools().retShopBuyTool(event[1]);
}

/// Which stone composing this one yields; 0 for none.
Value getStoneNext(const Value& itemId) {
  return itemId ? Value(CCCommonUtilsForLua::getPropById(itemId, "para1")).integer() : 0;
}

void openFestivalStore() {
  constexpr const char* festival = "57189";
  if (askFeature("ActivityController.isActivityOpen", festival).flag()) {
    askFeature("ActivityController.openActUI", festival);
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
    case 212055: openWindow("game.Spy.PlayerSearchView", {{"itemId", itemId}}); return;
    case 212162:
    case 212163: return openFestivalStore();
    default: return;
  }
}

const HostFunction functions[] = {
    {"ToolController.initInLua", [] { tools().initInLua(); }},
    {"ToolController.fireToolEvent", fireToolEvent},
    {"ToolController.purge", [] { tools().purgeShop(); }},
    {"ToolController.getStoneData", [] { return tools().getStoneData(); }},
    {"ToolController.getStoneNext", getStoneNext},
    {"ToolController.getFitStoneDataByEquipLevel",
     [](const Value& level) { return tools().getFitStoneDataByEquipLevel(level); }},
    // The shop's records are SellItemInfo objects. They stay the same until the next list and show each purchase.
    {"ToolController.startGetSellItems", [] { host("ToolController").call("startGetSellItems"); }},
    {"ToolController.getSellItemsByScaleType",
     [](const Value& saleType) { return tools().getSellItemsByScaleType(saleType.text()); }},
    {"ToolController.getShopItemData", [](const Value& id) { return tools().getShopItemData(id.text()); }},
    {"ToolController.resetSellTimesByDayChange", [] { tools().resetSellTimesByDayChange(); }},
    {"CCCommonUtilsForLua.onStoreBagItemClick", onStoreBagItemClick},
};

}  // namespace

}  // namespace kingdom
