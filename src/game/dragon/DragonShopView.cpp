#include "CommonLib/externPlus.h"
#include "game/controller/ToolController.h"
#include "game/dragon/DragonShopCell.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Sells what dragons need for crystals.
class DragonShopView : public PopupView {
 public:
  bool build() override {
    if (!load(ui)) return false;
    const Size place = ui.m_listTableView->getContentSize();
    list = ui.m_listTableView->add(make<Goods>(place, Size{place.width, 150}));
    ui.on("onRefreshClick", [] { ToolController::startGetSellItems(); });
    ui.on("onGoldButton", [] { openItemSource(dragonCrystal); });
    refreshOn({RetGetSellItemMsg}, [this] { show(); });
    observe(MSG_TOOL_CHANGE, [this](const Value&) { endPurchase(true); });
    for (const char* failure : {MSG_REFREASH_DRAGONTOOL_DATA, MSG_TOOL_HOT_GET_RETURN})
      observe(failure, [this](const Value&) { endPurchase(false); });
    ToolController::startGetSellItems();
    return true;
  }

 private:
  using Goods = ListView<DragonShopCell, DragonGoods>;

  void show() {
    constexpr const char* dragonShop = "18";
    std::vector<DragonGoods> goods;
    for (const auto& entry : ToolController::getInstance().getSellItemsByScaleType(dragonShop)) {
      const auto payment = getToolInfo(std::to_string(entry->m_value_item));
      goods.push_back({entry, payment ? payment->count : 0,
                       [this](const DragonGoods& wanted, Point from) { askHowMany(wanted, from); }});
    }
    list->show(std::move(goods), list->getRows().empty() ? Goods::Offset::Start : Goods::Offset::Keep);
  }

  void askHowMany(const DragonGoods& goods, Point from) {
    if (purchase.isWaiting()) return;
    const SellItemInfo& entry = *goods.entry;
    dialog = askToBuy({.icon = host("CCCommonUtilsForLua").call("getIcon", entry.m_item_id).text(),
                       .name = itemText(entry.m_item_id, "name"),
                       .description = itemText(entry.m_item_id, "description"),
                       .price = entry.m_value_item_num,
                       .from = from,
                       .most = goods.most(),
                       .currency = static_cast<int>(entry.m_value_item)},
                      whileAlive([this, goods](std::int64_t count) { buy(goods, count); }));
  }

  void buy(const DragonGoods& goods, std::int64_t count) {
    if (purchase.isWaiting() || count < 1 || count > goods.most()) return;
    purchase.begin(*ui.m_listTableView);
    const SellItemInfo& entry = *goods.entry;
    host("ToolController").call("shopBuyTool", entry.m_id, count, count * entry.m_value_item_num, Value());
  }

  /// The game tells only that items have changed, or that a purchase has failed.
  void endPurchase(bool isBought) {
    if (purchase.isWaiting()) {
      purchase.end();
      if (const Value shown = std::exchange(dialog, {})) shown.call("closeSelf");
      if (isBought) CCSafeNotificationCenter::postNotification(MSG_DRAGON_STORE_CHANGE);
    }
    show();
  }

  struct Ui : Layout {
    Ui() : Layout("DragonShopView.ccbi", {.groups = {11}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_refreshBtn, "onRefreshClick");
    OUTLET(ControlButton, m_goldBtn, "onGoldButton");
  } ui;
  Ref<Goods> list;
  Value dialog;  ///< in which the player has chosen how many
  WaitGuard purchase;
};
const RegisterScreen<DragonShopView> screen{"game.dragon.DragonShopView"};
const OpenEvent opener{"open_DragonShop", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
