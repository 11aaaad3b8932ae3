/*
 * Lists the goods of the event and leads each purchase through the confirm dialog. Entering the
 * page and the start of a new day ask the server for the goods; news of goods or purchases then
 * makes show() build the rows afresh from `mall`. Cells draw what their row holds and call its
 * `buy`, which carries only an id. ask() hands the dialog a way to look that id up again, so the
 * dialog works on what `mall` holds at that moment and not on the row's copy.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/activity/GoldGroupBuy/GoldGroupBuyConfirmDialog.h"
#include "game/activity/GoldGroupBuy/groupBuy.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/NewDay.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* activityId = "57186";

struct GroupGoods {
  Ref<MallGoods> goods;
  std::string couponText;  ///< "" when the event has no coupons
  WeakRef<Node> list;      ///< where a finger on an icon counts
  // The same for all rows of one list: false while a request for any of the goods is under way.
  bool canBuy;
  std::function<void()> buy;
};

/// Something that gets cheaper the more of it are bought.
class GoldGroupBuyCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_desOkButton.on([this] { buy(); });
  }

  void refresh(const GroupGoods& row) {
    buy = row.buy;
    const MallGoods& goods = *row.goods;
    LibaoCommonFunc::createItemInfoShow({.itemId = goods.m_item_id, .num = 1},
                                        {.icon = *ui.m_iconNode, .side = 70, .hasTip = true, .clip = row.list.lock()});
    ui.m_desLbl2->setVisible(!row.couponText.empty());
    ui.m_desLbl2->setString(row.couponText);
    const PurchaseLimit limit = goods.dailyLimit();
    // Goods without a daily limit get another text instead of the two counts.
    ui.m_desLbl->setString(limit ? getLang("169746", limit.made, limit.most) : getLang("180065", ""));
    // Two separate conditions: `canBuy` speaks for the whole list, the limit for these goods
    // alone.
    ui.m_desOkButton->setEnabled(row.canBuy && limit.left() > 0);
    showPrice(goods);
  }

 private:
  // With tiers of 10 percent from 100 and 20 percent from 500, and 150 bought, only the first mark
  // is lit, and goods of 200 gold show 180 as the present price beside the full 200.
  void showPrice(const MallGoods& goods) {
    const auto tiers = readGroupTiers(goods.m_discount);
    const auto progress = groupProgress(tiers, goods.m_now_upperlimit.value_or(0));
    // Goes through all the marks and not just the tiers, because a cell may have shown goods with
    // more tiers before, and the surplus marks must be hidden again.
    for (std::size_t i = 0; i < mostGroupTiers; ++i) {
      const auto& [reduction, count] = ui.marks[i];
      const bool isThere = i < tiers.size();
      const Color color = i < progress.reached ? Color{245, 228, 158} : Color{127, 127, 127};
      for (const auto* label : {&reduction, &count}) {
        (*label)->setVisible(isThere);
        (*label)->setColor(color);
      }
      // From here on tiers[i] is read, which doesn't exist for a surplus mark.
      if (!isThere) continue;
      reduction->setString("-" + std::to_string(tiers[i].percent) + "%");
      count->setString(std::to_string(tiers[i].count));
    }
    ui.m_progessSprite->setScaleX(progress.part);
    // The price of a single piece without a coupon, which is chosen only in the dialog.
    ui.m_goldNum->setString(std::to_string(groupPrice(goods.m_value1, 1, progress.percent)));
    ui.m_btnLabel->setString(std::to_string(goods.m_value1));
    ui.m_lineSprite->setContentSize({ui.m_btnLabel->getContentSize().width + 10, 2});
  }

  struct Mark {
    // Builds the outlet names from the number: "3" stands for m_upLabel3 and m_downLabel3.
    Mark(Layout& ui, const std::string& number)
        : reduction(ui, "m_upLabel" + number), count(ui, "m_downLabel" + number) {}
    Outlet<Label> reduction;
    Outlet<Label> count;
  };
  struct Ui : Layout {
    Ui() : Layout("GoldGroupBuyCell.ccbi", {.groups = {305}}) {}
    // One entry for each of the mostGroupTiers. Raising that number takes a further entry here and
    // two more labels in the layout.
    Mark marks[mostGroupTiers] = {{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}, {*this, "5"}};
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_goldNum);
    OUTLET(Label, m_btnLabel);
    OUTLET(Node, m_lineSprite);
    OUTLET(Label, m_desLbl);
    OUTLET(Label, m_desLbl2);
    OUTLET(Node, m_progessSprite);
    OUTLET(ControlButton, m_desOkButton, "onDesOkButtonClick");
  } ui;
  std::function<void()> buy;
};

/// Sells for gold what gets cheaper the more of it all players buy.
class GoldGroupBuyView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("9440009"), MainBar::Store);
    ui.m_desLabel->setString(getLang("9440281"));
    ActivityEventObj::showAdvert(*ui.m_picNode, ActivityController::getActObj(activityId));
    list = ui.m_listTableView->add(make<Goods>(ui.m_listTableView->getContentSize(), cellSize<GoldGroupBuyCell>()));
    add(make<Countdown>([] { return TimeLeft(static_cast<double>(ActivityController::timeLeft(activityId))); },
                        [this](const TimeLeft& time) { ui.m_timeLabel->setString(time.text()); }));
    ui.m_recordBtn.on([] {
      const auto setting = [](const char* field) { return CCCommonUtilsForLua::getPropById("99038", field); };
      YesNoDialog::show(getLang("9440010", setting("k2"), setting("k3")));
    });
    refreshOn({ShopItemController::goodsNews, ShopItemController::boughtNews}, [this] { show(); });
    add(make<NewDay>([this] { askForGoods(); }));
  }

 protected:
  void onEnter() override { askForGoods(); }

 private:
  using Goods = ListView<GoldGroupBuyCell, GroupGoods>;

  /// What was there stays until the server has told the goods of this moment.
  void askForGoods() { mall->getSellItem(std::to_string(static_cast<int>(StoreType::GoldGroupBuy))); }

  void show() {
    const auto coupons = heldCoupons();
    // There are three cases. An event without coupons gives "", which hides the line in the cell;
    // otherwise the text depends on whether the player holds any.
    const std::string couponText = coupons ? getLang(coupons->empty() ? "9440012" : "9440011") : "";
    // One after another, since the coupon for the first may be the last.
    const bool canBuy =
        std::ranges::none_of(mall->getShopItemInfo(), [](const auto& goods) { return isAsked(goods->m_id); });
    std::vector<GroupGoods> rows;
    for (const auto& goods : mall->getShopItemInfo())
      rows.push_back({goods, couponText, ui.m_listTableView.get(), canBuy, [this, id = goods->m_id] { ask(id); }});
    list->show(std::move(rows), Goods::Offset::Keep);
  }

  // Both functions hold `mall` themselves instead of `this`, so they work even if the page is gone
  // before the dialog. The first yields the goods as they are at each call, and the dialog gives
  // up or closes when it gets null.
  void ask(const std::string& id) {
    openGroupBuyDialog([mall = mall, id] { return mall->find(id); },
                       [mall = mall, id](std::int64_t count, const std::string& coupon) {
                         // The event may end while the dialog is open, so this is checked right
                         // before the request.
                         if (!isOpen()) return hint(getLang("105801"));
                         mall->buyShopItem(id, count, coupon.empty() ? Value() : Value{{"discountItem", coupon}});
                       });
  }

  /// An event without an end lasts.
  static bool isOpen() {
    // Without the activity the event counts as closed. An end of 0 means open, and any other end
    // is exclusive: with an end of 1000 the sale is over at 1000.
    const Value activity = ActivityController::getActObj(activityId);
    if (!activity) return false;
    const std::int64_t end = activity.getProperty("endTime").integer();
    return end == 0 || getWorldTime() < end;
  }

  struct Ui : Layout {
    Ui() : Layout("GoldGroupBuyView.ccbi", {.viewType = 8, .groups = {7}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_recordBtn, "onClickRecord");
  } ui;
  // Shared with the functions given to the dialog, which keep it alive beyond the page if need be.
  const Ref<ShopItemController> mall = make<ShopItemController>();
  Ref<Goods> list;
};

const RegisterScreen<GoldGroupBuyView> screen{"game.activity.GoldGroupBuy.GoldGroupBuyView"};

}  // namespace

}  // namespace kingdom
