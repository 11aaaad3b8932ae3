/*
 * Fills a popup with goods that are paid for with a score kept on the player's record, and lets
 * the player buy them through a purchase panel. Entering the view requests the goods.
 * Notifications then lead to show(), which rebuilds the list from ToolController and the recorded
 * score. A purchase lowers that score and posts a change, which both redraws the list and asks the
 * server for its own figure. The renewal time is taken from the goods at each rebuild and counted
 * down once a second.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/NeutralLand/NeutralShop/NeutralShopCell.h"
#include "game/NeutralLand/NeutralShop/goodsRenewal.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/ToolController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/OpenEvent.h"
#include "screen/ShopPurchase.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* scoreKey = "newNeutralScore";

std::int64_t ownScore() { return playerRecord().getProperty(scoreKey).integer(); }

// The record is lowered before the notification goes out, so listeners that redraw already read
// the new score. The same notification makes an open view call askForScore(), whose reply replaces
// this local figure.
void spendScore(std::int64_t score) {
  playerRecord().setProperty(scoreKey, ownScore() - score);
  CCSafeNotificationCenter::postNotification(MSG_NEUTRAL_STORE_CHANGE);
}

/// Sells items for the scores that players make in the neutral land.
class NeutralShopView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    ui.m_titleTxt->setString(getLang("165295"));
    ui.m_nameTxt->setString(getLang("9400879", "Lv.1"));
    ui.m_prerogativeSign->setVisible(false);
    ui.m_helpBtn->setVisible(false);
    ui.m_timeTxt->setString(getLang("102164"));
    // Must come before the list is made: without packs it makes m_infoList taller, and the list
    // takes its size from that node.
    showPacks();
    list = ui.m_infoList->add(make<Goods>(ui.m_infoList->getContentSize(), cellSize<NeutralShopCell>()));
    purchase = add(make<ShopPurchase>(ui.m_infoList));
    purchase->ended = [this](bool) { show(); };
    ui.m_getPointBtn.on([] { openWindow("game.city.WorldMineHowView"); });
    ui.m_helpBtn.on([] { LuaController::showFAQ("45264"); });
    refreshOn({MSG_NEUTRAL_STORE_CHANGE, RetGetSellItemMsg}, [this] { show(); });
    // Only a changed score leads to a request. The reply is written to the record and shown
    // directly, without posting this message again, which would start one request after another.
    refreshOn({MSG_NEUTRAL_STORE_CHANGE}, [this] { askForScore(); });
    every(1, [this] { showTime(); });
    add(make<NewDay>(ToolController::startGetSellItems));
  }

 protected:
  void onEnter() override { ToolController::startGetSellItems(); }

 private:
  using Goods = ListView<NeutralShopCell, NeutralGoods>;

  static std::vector<Ref<SellItemInfo>> entries() {
    return ToolController::getInstance().getSellItemsByScaleType(std::to_string(static_cast<int>(StoreType::Miracle)));
  }

  /// Adverts of gift packs for the event; without any, the list takes their room.
  void showPacks() {
    if (!LiBaoController::getInstance().offers(PackShowType::NeutralLand).empty()) {
      const auto packs = make<LuaGoldExchangeAdView>(std::to_string(PackShowType::NeutralLand), true);
      ui.m_adBaseNode->add(packs)->setPositionX(320);
      return;
    }
    if (!ui.node_top) return;
    const double room = ui.m_adBaseNode->getContentSize().height;
    ui.node_top->setPositionY(ui.node_top->getPositionY() + room);
    const double ground = ui.m_downBgSpr->getContentSize().height;
    // The scale stretches the background by exactly the room gained: 800 high with 200 gained
    // gives 1000 / 800 = 1.25. A height of 0 would divide by zero.
    if (ground > 0) ui.m_downBgSpr->setScaleY((ground + room) / ground);
    const Size size = ui.m_infoList->getContentSize();
    ui.m_infoList->setContentSize({size.width, size.height + room});
  }

  // Each row holds the score as it was when the row was made, so a new score needs new rows and
  // not just a new label.
  void show() {
    std::vector<NeutralGoods> goods;
    for (const auto& entry : entries())
      goods.push_back({entry, ownScore(), [this](const NeutralGoods& wanted, Point from) { ask(wanted, from); }});
    // One countdown serves the whole shop, read from the first entry. It has to be read before the
    // goods are moved into the list; an empty shop gets a renewal without days.
    renewal = goods.empty() ? GoodsRenewal{} : renewalOf(*goods.front().entry);
    list->show(std::move(goods), Goods::Offset::Keep);
    showTime();
  }

  void askForScore() {
    const auto told = whileAlive([this](const Value& reply) {
      const Value score = reply["neutralShopScore"];
      // A reply without a score leaves the label, the record and the list as they are.
      if (!score) return;
      ui.m_svipPointTxt->setString(score.text());
      playerRecord().setProperty(scoreKey, score.integer());
      show();
    });
    send({.name = "neutral.show.shop", .succeeded = told, .showError = flyShownError});
  }

  /// Goods that never change leave the time as the layout has it.
  void showTime() {
    const auto left = renewal.timeLeft(static_cast<double>(getTimeStamp()));
    // Goods that renew but have no known start get an empty text. The label is placed again after
    // each change because its width follows the text.
    if (renewal.days > 0) ui.m_timeTxt2->setString(left ? format_time(*left) : "");
    putBehind(*ui.m_timeTxt2, *ui.m_timeTxt, 40);
  }

  // Looks the item up by its id at the time of the call, so price and limit come from the current
  // entry and score. Nothing is returned once the item is gone.
  static std::optional<Offer> offerOf(const std::string& id, Point from) {
    const auto entry = ToolController::getInstance().getShopItemData(id);
    if (!entry) return std::nullopt;
    return Offer{.icon = iconById(entry->m_item_id),
                 .name = itemText(entry->m_item_id, "name"),
                 .description = itemText(entry->m_item_id, "description"),
                 .price = entry->m_value1,
                 .from = from,
                 .most = NeutralGoods{entry, ownScore(), {}}.most(),
                 .currency = WorldResourceType::newNeutralScore};
  }

  void ask(const NeutralGoods& goods, Point from) {
    // The callbacks keep copies of the id and the position, not the reference to the goods, since
    // show() may replace the rows in the meantime. The price is for one piece: 4 at 30 take 120
    // off the score.
    purchase->ask({.id = goods.entry->m_id,
                   .look = [id = goods.entry->m_id, from] { return offerOf(id, from); },
                   .bought = [](std::int64_t count, std::int64_t price) { spendScore(price * count); }});
  }

  struct Ui : Layout {
    Ui() : Layout("NeutralShopView.ccbi", {.viewType = 1, .groups = {6, 7, 514}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_adBaseNode);
    OUTLET(Node, node_top);
    OUTLET(Node, m_downBgSpr);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_nameTxt);
    OUTLET(Node, m_prerogativeSign);
    OUTLET(Label, m_timeTxt);
    OUTLET(Label, m_timeTxt2);
    OUTLET(Label, m_svipPointTxt);
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
    OUTLET(ControlButton, m_getPointBtn, "onGetPointBtnClick");
  } ui;
  Ref<Goods> list;
  Ref<ShopPurchase> purchase;
  GoodsRenewal renewal;
};

const RegisterScreen<NeutralShopView> screen{"game.NeutralLand.NeutralShop.NeutralShopView"};
const OpenEvent opener{"open_NuetralShop", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
