/*
 * Sells dragon goods in a list that is rebuilt from ToolController on each relevant change. show()
 * makes one row per shop entry and gives it a `buy` function, which leads from the cell's button
 * to askHowMany() and on to ShopPurchase. That one calls back for the current offer and reports
 * the end of the purchase, after which the list is drawn again. Rows are never altered in place:
 * every change goes through show().
 */
#include "CommonLib/externPlus.h"
#include "game/controller/ToolController.h"
#include "game/dragon/DragonShopCell.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/ShopPurchase.h"
#include "screen/Ticker.h"
#include "screen/cellSize.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Sells what dragons need for crystals.
class DragonShopView : public PopupView {
 public:
  void build() override {
    load(ui);
    // Made first, because the handlers below reach show(), which writes to it.
    list = ui.m_listTableView->add(make<Goods>(ui.m_listTableView->getContentSize(), cellSize<DragonShopCell>()));
    ui.m_refreshBtn.on([] { ToolController::startGetSellItems(); });
    ui.m_goldBtn.on([] { openItemSource(dragonCrystal); });
    refreshOn({RetGetSellItemMsg}, [this] { show(); });
    purchase = add(make<ShopPurchase>(ui.m_listTableView));
    // The list is drawn again whatever the outcome, but others are told of a change only after a
    // real purchase.
    purchase->ended = [this](bool isBought) {
      if (isBought) CCSafeNotificationCenter::postNotification(MSG_DRAGON_STORE_CHANGE);
      show();
    };
    // The list is rebuilt only on the tick that finds the day changed and the purchase counts
    // reset, not on every one.
    add(make<Ticker>(1, [this] {
      if (ToolController::getInstance().resetSellTimesByDayChange()) show();
    }));
    // Asked for last, when refreshOn() is already listening for the answer.
    ToolController::startGetSellItems();
  }

 private:
  using Goods = ListView<DragonShopCell, DragonGoods>;

  // Leaves `buy` empty: show() sets it for the rows, and offerOf() needs only the count from
  // most().
  static DragonGoods goodsOf(const Ref<SellItemInfo>& entry) {
    return {entry, itemCount(std::to_string(entry->m_value_item)), {}};
  }

  void show() {
    constexpr const char* dragonShop = "18";
    std::vector<DragonGoods> goods;
    for (const auto& entry : ToolController::getInstance().getSellItemsByScaleType(dragonShop)) {
      goods.push_back(goodsOf(entry));
      goods.back().buy = [this](const DragonGoods& wanted, Point from) { askHowMany(wanted, from); };
    }
    // The first filling starts at the top. Later ones keep the offset, so that a purchase or a
    // refresh doesn't move the list under the player's finger.
    list->show(std::move(goods), list->getRows().empty() ? Goods::Offset::Start : Goods::Offset::Keep);
  }

  // Looks the entry up by its id on every call, so price and possible count follow what the player
  // holds now. An entry that the shop no longer has gives no offer.
  static std::optional<Offer> offerOf(const std::string& id, Point from) {
    const auto entry = ToolController::getInstance().getShopItemData(id);
    if (!entry) return std::nullopt;
    return Offer{.icon = iconById(entry->m_item_id),
                 .name = itemText(entry->m_item_id, "name"),
                 .description = itemText(entry->m_item_id, "description"),
                 .price = entry->m_value_item_num,
                 .from = from,
                 .most = goodsOf(entry).most(),
                 .currency = static_cast<int>(entry->m_value_item)};
  }

  void askHowMany(const DragonGoods& goods, Point from) {
    // Copies the id, because `goods` belongs to the cell, which may be given another entry while
    // the purchase window still calls `look`.
    const std::string id = goods.entry->m_id;
    purchase->ask({.id = id, .look = [id, from] { return offerOf(id, from); }});
  }

  struct Ui : Layout {
    Ui() : Layout("DragonShopView.ccbi", {.groups = {11}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_refreshBtn, "onRefreshClick");
    OUTLET(ControlButton, m_goldBtn, "onGoldButton");
  } ui;
  Ref<Goods> list;
  Ref<ShopPurchase> purchase;
};
const RegisterScreen<DragonShopView> screen{"game.dragon.DragonShopView"};
const OpenEvent opener{"open_DragonShop", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
