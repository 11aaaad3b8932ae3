/*
 * A store with two tabs whose goods are paid for with items. askForGoods makes the controller
 * fetch them, and its news leads to show, which sorts them into the two lists and notes the
 * currency of each tab. Buying takes a detour: a cell calls askHowMany, the count dialog answers
 * with buyNews, and buy checks that order against the rows now shown before it reaches the
 * controller. The index 0 for ordinary and 1 for luxury is shared by tabs, lists, rows and
 * currencies, so their order must agree.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/activity/FestivalStore/FestivalStoreController.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/shop/ShopItemController.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/TabBar.h"
#include "screen/cellSize.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Posted when the player has decided how many of something to buy: {"count", "shopId"}.
constexpr const char* buyNews = "FestivalStore_BuyConfirm";

/// How many more may be bought; without a limit as many as the count dialog allows.
std::int64_t leftOf(const MallGoods& goods) {
  const PurchaseLimit limit = goods.limit();
  // More purchases than the limit allows count as none left: 7 made of 5 give 0, not -2.
  return limit ? std::max<std::int64_t>(limit.left(), 0) : 20000;
}

// Goods without a positive item id have no currency. The empty text stands for that everywhere
// here and clears both icon and amount.
std::string currencyOf(const MallGoods& goods) {
  return goods.m_value_item > 0 ? std::to_string(goods.m_value_item) : "";
}

/// An item in which the festival is paid, as small as a coin.
void showCurrency(Node& place, const std::string& itemId) {
  itemId.empty() ? place.removeAllChildren() : showIcon(place, {{itemPicture(itemId), 36, false}});
}

struct FestivalGoods {
  Ref<MallGoods> goods;
  WeakRef<Node> list;  ///< where a finger on an icon counts
  std::function<void(const MallGoods& goods)> buy;
};

class FestivalStoreCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    // The handler reads goods and buy at the moment of the tap, so one handler set in build serves
    // whichever row the cell shows by then.
    ui.m_buyButton.on([this] { buy(*goods); });
  }

  void refresh(const FestivalGoods& row) {
    goods = row.goods;
    buy = row.buy;
    const PurchaseLimit limit = goods->limit();
    const std::string currency = currencyOf(*goods);
    // The 1 describes a single piece for the icon; no count label is passed, and the name is
    // written separately below.
    LibaoCommonFunc::createItemInfoShow({.itemId = goods->m_item_id, .num = 1},
                                        {.icon = *ui.m_iconNode, .side = 70, .hasTip = true, .clip = row.list.lock()});
    // Set here because createItemInfoShow gets no name label.
    ui.m_nameLabel->setString(nameById(goods->m_item_id));
    ui.m_buyButton->setEnabled(limit.left() > 0 && !isAsked(goods->m_id));
    // Without a limit the numbers are still written, but their node is hidden.
    ui.m_numNode->setVisible(bool(limit));
    ui.m_lLabel->setString(std::to_string(limit.made));
    ui.m_lineLabel->setString("/");
    ui.m_rLabel->setString(std::to_string(limit.most));
    ui.m_hotSprite->setVisible(goods->m_sale == "99");
    showCurrency(*ui.m_itemNode1, currency);
    ui.m_itemNumLabel->setString(currency.empty() ? "" : "X" + std::to_string(goods->m_value_item_num));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("FestivalStoreCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(ControlButton, m_buyButton, "onBuyButtonClick");
    OUTLET(Node, m_numNode);
    OUTLET(Label, m_lLabel, m_numNode);
    OUTLET(Label, m_lineLabel, m_numNode);
    OUTLET(Label, m_rLabel, m_numNode);
    OUTLET(Node, m_hotSprite);
    OUTLET(Node, m_itemNode1);
    OUTLET(Label, m_itemNumLabel);
  } ui;
  Ref<MallGoods> goods;
  std::function<void(const MallGoods& goods)> buy;
};

/// Sells for what a festival brings: ordinary goods, and luxury where the game has it.
class FestivalStoreView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("9440071"), MainBar::Store);
    // This has to happen before the lists are made, because they take their size from the places,
    // and the ordinary one grows here.
    if (!FestivalStoreController::getFunctionOn()) leaveOutLuxury();
    ActivityEventObj::showAdvert(*ui.m_picNode, ActivityController::getActObj(FestivalStoreController::activityId));
    for (const auto& place : {ui.m_listTableView_Default.get(), ui.m_listTableView_Luxury.get()})
      lists.push_back(place->add(make<Goods>(place->getContentSize(), cellSize<FestivalStoreCell>())));
    tabs.add(ui.m_defaultButton);
    tabs.add(ui.m_luxuryButton);
    // Changing the tab asks the server for nothing, as both lists are filled together in show.
    tabs.changed = [this](int) { showTab(); };
    tabs.choose(0);
    // New goods and a finished purchase both rebuild the rows, so that limits and buttons follow.
    for (const char* news : {ShopItemController::goodsNews, ShopItemController::boughtNews})
      observe(news, [this](const Value&) { show(); });
    // A change in the player's items touches only the amount he owns above the list; the rows show
    // prices and limits, so they need no rebuilding.
    observe(MSG_TOOL_CHANGE, [this](const Value&) { showTab(); });
    add(make<NewDay>([this] { askForGoods(); }));
    // The dialog knows nothing of this view. It posts the news whose name it was given, and the
    // order comes back here.
    observe(buyNews, [this](const Value& order) { buy(order["shopId"].text(), order["count"].integer()); });
  }

 protected:
  // Asks again each time the view is entered, so goods that changed meanwhile are replaced.
  void onEnter() override { askForGoods(); }

 private:
  using Goods = ListView<FestivalStoreCell, FestivalGoods>;

  /// What was there stays until the server has told the goods of this moment.
  void askForGoods() { mall->getSellItem(std::to_string(static_cast<int>(StoreType::Activities))); }

  /// The list takes the place of the tabs.
  void leaveOutLuxury() {
    // With the tab buttons hidden, banner and currency move up by their height and the list grows
    // by the same amount. If the buttons are 60 high, a list of 700 becomes 760.
    const double height = ui.m_buttonNode->getContentSize().height;
    ui.m_buttonNode->setVisible(false);
    for (const auto& node : {ui.m_bannerNode.get(), ui.m_itemNode.get()})
      node->setPositionY(node->getPositionY() + height);
    for (const auto& node : {ui.m_listNode.get(), ui.m_listTableView_Default.get()}) {
      const Size size = node->getContentSize();
      node->setContentSize({size.width, size.height + height});
    }
  }

  void show() {
    std::vector<FestivalGoods> rows[2];
    for (const auto& goods : mall->getShopItemInfo()) {
      // Every page other than "1" goes to the luxury list. The bool then serves as the index 0 or
      // 1.
      const bool isLuxury = goods->m_page != "1";
      // Each item overwrites the one before, so the tab shows the currency of its last goods. This
      // fits only if all goods of a tab are paid for with the same item.
      currencies[isLuxury] = currencyOf(*goods);
      rows[isLuxury].push_back({goods, ui.m_listNode.get(), [this](const MallGoods& wanted) { askHowMany(wanted); }});
    }
    // Keeping the offset leaves the player where he had scrolled to when a purchase renews the
    // list.
    for (std::size_t i = 0; i < lists.size(); ++i) lists[i]->show(std::move(rows[i]), Goods::Offset::Keep);
    // Needed after the loop because the currency of the chosen tab may have changed with the
    // goods.
    showTab();
  }

  void showTab() {
    const bool isLuxury = tabs.getChosen() == 1;
    ui.m_listTableView_Default->setVisible(!isLuxury);
    ui.m_listTableView_Luxury->setVisible(isLuxury);
    const std::string& currency = currencies[isLuxury];
    showCurrency(*ui.m_itemPicNode, currency);
    // This is how many the player owns, whereas the same form in a cell is the price of one.
    ui.m_itemNumLabel->setString(currency.empty() ? "" : "X" + std::to_string(itemCount(currency)));
  }

  void askHowMany(const MallGoods& goods) {
    // Noted before the dialog opens, and the same value is passed to it as the price of one, so
    // that buy can compare the price he saw with the present one.
    askedPrice = goods.m_value_item_num;
    openWindow("game.CommonPopup.StoreBuyConfirmDialogForLua", {{"itemId", goods.m_item_id},
                                                                {"maxNum", leftOf(goods)},
                                                                {"messagePosted", buyNews},
                                                                {"singlePoint", askedPrice},
                                                                {"moneyIcon", itemPicture(currencyOf(goods)).name},
                                                                {"moneyKind", static_cast<int>(CCLoadSpriteType_GOODS)},
                                                                {"id", goods.m_id}});
  }

  /// The goods may have changed since the player was asked; for a higher price he is asked anew. What he sees counts,
  /// also while it is asked for anew.
  void buy(const std::string& id, std::int64_t count) {
    // Both lists are searched, since the order carries only an id and no tab. If the goods are in
    // neither of them any more, the order lapses.
    for (const auto& list : lists) {
      const auto& rows = list->getRows();
      const auto wanted = std::ranges::find(rows, id, [](const FestivalGoods& row) { return row.goods->m_id; });
      if (wanted == rows.end()) continue;
      const MallGoods& goods = *wanted->goods;
      // The limit is taken anew, as it may have shrunk since the dialog opened: an order for 5 is
      // dropped if only 3 are left, and so is one for 0.
      if (count < 1 || count > leftOf(goods)) return;
      // If he was asked at 10 and the price is now 12, the dialog opens again and 12 becomes the
      // asked price. At 10 or less the purchase goes ahead at once.
      return goods.m_value_item_num > askedPrice ? askHowMany(goods) : mall->buyShopItem(id, count);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("FestivalStoreView.ccbi", {.viewType = 8, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_defaultButton->setTitle(getLang("9440072"));
      m_luxuryButton->setTitle(getLang("9440073"));
    }
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_listTableView_Default);
    OUTLET(Node, m_listTableView_Luxury);
    OUTLET(Node, m_buttonNode);
    OUTLET(ControlButton, m_defaultButton, m_buttonNode, "onDefaultButtonClick");
    OUTLET(ControlButton, m_luxuryButton, m_buttonNode, "onLuxuryButtonClick");
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_bannerNode);
    OUTLET(Node, m_itemNode);
    OUTLET(Node, m_itemPicNode);
    OUTLET(Label, m_itemNumLabel);
  } ui;
  const Ref<ShopItemController> mall = make<ShopItemController>();
  std::vector<Ref<Goods>> lists;  ///< one for each tab
  // Indexed like the tabs, and empty until show has seen goods for the tab.
  std::string currencies[2];
  std::int64_t askedPrice = 0;  ///< of one, that the player saw when he was asked how many
  TabBar tabs;
};

const RegisterScreen<FestivalStoreView> screen{"game.activity.FestivalStore.FestivalStoreView"};

}  // namespace

}  // namespace kingdom
