/*
 * Sells goods for civilization score. The view asks the server for the goods and the score, and
 * redraws when news of either arrives. A tap leads through askHowMany to a number popup, whose
 * answer comes back as buyNews and is checked against the present offer before the purchase is
 * sent. Cells, popup and final check share currentOffer, so they judge price, lock and
 * affordability alike. The price shown to the player is kept in askedPrice, so that he does not
 * pay more than he agreed to.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/scoreOffer.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/PeriodEnd.h"
#include "screen/cellSize.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

/// Posted when the player has decided how many of something to buy: {"count", "shopId"}.
constexpr const char* buyNews = "Civilization_ShopBuy_Message";
constexpr const char* scoreIcon = "civilizationScoreIcon.png";

// Depends on the score and prestige at the time of the call, so the result should not be kept
// across news from the server.
ScoreOffer currentOffer(const MallGoods& goods) {
  return scoreOffer(goods, controller().getCivilizationScore(),
                    controller().getReputaTionLevelByPoint(controller().getCivilizationPrestige()));
}

// The reference keeps the goods alive for as long as a row shows them, even if the shop has
// received a new list meanwhile.
struct ShopRow {
  Ref<MallGoods> goods;
  std::function<void(const MallGoods& goods)> buy;
};

class CivilizationShopCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    // Reads row when tapped, so it concerns the goods that the cell shows at that time.
    ui.m_buyButton.on([this] { row.buy(*row.goods); });
  }

  void refresh(const ShopRow& shown) {
    row = shown;
    const auto& goods = row.goods;
    const ScoreOffer offer = currentOffer(*goods);
    showItem(*ui.m_iconNode, goods->m_item_id, 80);
    ui.m_nameLabel->setString(itemText(goods->m_item_id, "name"));
    ui.m_desLabel->setString(itemText(goods->m_item_id, "description"));
    ui.node_unLockNode->setVisible(!offer.isUnlocked);
    const std::string level = controller().getCivPrestigeNameByLevel(wholeNumber(goods->m_prestige_level));
    // Stays empty if the goods are unlocked, and also if the required level has no name to put
    // into the text.
    ui.m_unlockLabel->setString(offer.isUnlocked || level.empty() ? "" : getLang("5530252", level));
    const PurchaseLimit limit = goods->dailyLimit();
    // Goods without a daily limit hide the label; the text set below is then not seen.
    ui.m_confineLabel->setVisible(bool(limit));
    ui.m_confineLabel->setString(getLang("5530251", limit.text()));
    // A price of zero is left blank instead of being shown as 0.
    ui.m_moneyLabel->setString(offer.price > 0 ? CC_CMDITOA(offer.price) : "");
    ui.m_moneyLabel->setColor(offer.isAffordable ? colors::white : colors::red);
    showIcon(*ui.m_moneyNode, {{scoreIcon, 40, false}});
    // Blocks a second purchase of the same goods while the first is being asked for. Other goods
    // stay available.
    ui.m_buyButton->setEnabled(offer.canBuy() && !isAsked(goods->m_id));
    showBadge(goods->m_sale);
  }

 private:
  void showBadge(const std::string& sale) const {
    // A sale value of 99 marks the goods as hot. Any other value shows the badge only if it yields
    // a discount text.
    const bool isHot = toNumber(sale) == 99;
    const std::string discount = discountText(sale);
    ui.m_newHotNodeL->setVisible(isHot || !discount.empty());
    ui.m_newHotSprRL->setVisible(isHot);
    ui.m_newHotTxtL->setString(discount);
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationShopCell.ccbi", {.groups = {4, 8}}) {}
    OUTLET(Node, node_unLockNode);
    OUTLET(Label, m_unlockLabel, node_unLockNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_confineLabel);
    OUTLET(Label, m_moneyLabel);
    OUTLET(Node, m_moneyNode);
    OUTLET(ControlButton, m_buyButton, "onBuyButtonClick");
    OUTLET(Node, m_newHotNodeL);
    OUTLET(Node, m_newHotSprRL);
    OUTLET(Label, m_newHotTxtL, m_newHotNodeL);
  } ui;
  ShopRow row;
};

/// Sells items for the score that civilizations bring.
class CivilizationShopView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    ui.m_helpButton.on([] { LuaController::showFAQ("45269"); });
    list = ui.m_listTableView->add(
        make<GoodsList>(ui.m_listTableView->getContentSize(), cellSize<CivilizationShopCell>()));
    refreshOn({CivilizationController::infoNews, ShopItemController::boughtNews, askedNews}, [this] { show(); });
    // Only new goods move dayEnd, so it belongs to the list on display. It is set before show, and
    // news about the score or a purchase leaves it alone.
    observe(ShopItemController::goodsNews, [this](const Value&) {
      dayEnd = GlobalDataCtr::getNextReset();
      show();
    });
    // Takes functions instead of values, because dayEnd is still 0 here and changes with later
    // goods.
    add(make<PeriodEnd>([this] { return dayEnd; }, [this] { ask(); }));
    observe(buyNews, [this](const Value& order) { buy(order["shopId"].text(), order["count"].integer()); });
  }

 protected:
  void onEnter() override { ask(); }

 private:
  using GoodsList = ListView<CivilizationShopCell, ShopRow>;

  /// What was there stays until the server has told the goods and the score of this moment.
  void ask() {
    // The two answers may come in either order, as each kind of news redraws the list from what is
    // known by then.
    mall->getSellItem(std::to_string(static_cast<int>(StoreType::Prestige)));
    CivilizationController::getPrestigeDonateInfo();
  }

  static double dailyLimit() {
    constexpr int more = 2282;
    constexpr int percent = 2283;
    // The percentage raises only the configured limit, and the flat bonus is added afterwards. A
    // limit of 1000 with 20 percent and 50 more gives 1000 * 120 / 100 + 50 = 1250.
    return controller().getConfig().m_civilizationScoreLimit * (100 + playerEffect(percent)) / 100 + playerEffect(more);
  }

  void show() {
    ui.m_numLabel->setString(getLang("5530250", CC_CMDITOA(controller().getCivilizationScore())));
    ui.m_numLimitLabel->setString(
        getLang("5530228", CC_CMDITOA(controller().getCivilizationValueLimit()), CC_CMDITOA(dailyLimit())));
    auto goods = mall->getShopItemInfo();
    // Sorts a copy, highest m_display first. Goods with equal values keep the order in which the
    // shop lists them: 1, 3, 3 becomes 3, 3, 1 with the two threes as they were.
    std::ranges::stable_sort(goods, std::greater<>(), [](const auto& entry) { return entry->m_display; });
    std::vector<ShopRow> rows;
    for (const auto& entry : goods) rows.push_back({entry, [this](const MallGoods& wanted) { askHowMany(wanted); }});
    list->show(std::move(rows), GoodsList::Offset::Keep);
  }

  void askHowMany(const MallGoods& goods) {
    // Reached from a cell as well as from buy, so it judges the offer itself and opens nothing if
    // the goods cannot be bought now.
    const ScoreOffer offer = currentOffer(goods);
    if (!offer.canBuy() || offer.most <= 0) return;
    // Remembers the price that the popup shows. buy compares against it when the answer arrives.
    askedPrice = offer.price;
    openWindow("game.CommonPopup.StoreBuyConfirmDialogForLua", {{"itemId", goods.m_item_id},
                                                                {"maxNum", offer.most},
                                                                {"messagePosted", buyNews},
                                                                {"singlePoint", offer.price},
                                                                {"moneyIcon", scoreIcon},
                                                                {"id", goods.m_id}});
  }

  /// Who was asked before the goods or his score changed is asked anew. What he sees counts, also while the server is
  /// asked.
  void buy(const std::string& id, std::int64_t count) {
    // Looks among the rows on display. If the goods have left the list since the popup opened, the
    // order is dropped.
    const auto& goods = list->getRows();
    const auto wanted = std::ranges::find(goods, id, [](const ShopRow& row) { return row.goods->m_id; });
    if (wanted == goods.end() || count < 1) return;
    const ScoreOffer offer = currentOffer(*wanted->goods);
    // Asked at 50, a price of 60 by now opens the popup again, while a fall to 40 goes through at
    // the lower price. An order for 5 when only 3 are possible is asked again too.
    if (offer.price > askedPrice || count > offer.most) return askHowMany(*wanted->goods);
    // The count fits, but the goods may have become locked or otherwise unavailable, so this is
    // checked last.
    if (offer.canBuy()) mall->buyShopItem(id, count);
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationShopView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    void loaded() override { m_titleTxt->setString(getLang("190368")); }
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_numLimitLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_helpButton, "onHelpButtonClick");
  } ui;
  Ref<ShopItemController> mall = make<ShopItemController>();
  Ref<GoodsList> list;
  std::int64_t askedPrice = 0;  ///< that the player saw when he was asked how many
  std::int64_t dayEnd = 0;      ///< of the goods that are shown
};
const RegisterScreen<CivilizationShopView> screen{"game.civilization.prestige.CivilizationShopView"};

}  // namespace

}  // namespace kingdom
