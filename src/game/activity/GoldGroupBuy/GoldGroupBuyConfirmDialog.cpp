/*
 * Lets the player pick a number and at most one coupon, and shows the price with and without the
 * reductions. The price is never stored: price() works it out from `goods`, `chosen` and `count`,
 * and changes to these lead to showPrice(). Buying runs from ask() through a question to
 * confirm(), which fetches the offer anew and goes back to ask() if it has become dearer. The
 * purchase itself is the caller's `buy`, handed over as the window closes.
 */
#include "game/activity/GoldGroupBuy/GoldGroupBuyConfirmDialog.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/activity/GoldGroupBuy/groupBuy.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/CountPicker.h"
#include "screen/ListView.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct CouponRow {
  Coupon coupon;
  bool isChosen = false;
  std::function<void()> choose;
};

class GoldGroupBuyConfirmDialogCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_seletButton.on([this] { choose(); });
  }
  void refresh(const CouponRow& row) {
    // The button was wired once in build() and calls whatever this field holds, so a cell that
    // gets another row acts for that row.
    choose = row.choose;
    LibaoCommonFunc::createItemInfoShow({.itemId = row.coupon.itemId, .num = 1},
                                        {.icon = *ui.m_iconNode, .side = 50, .name = ui.m_nameLabel});
    ui.m_yesSprite->setVisible(row.isChosen);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("GoldGroupBuyConfirmDialogCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_yesSprite);
    OUTLET(ControlButton, m_seletButton, "onSeletButtonClick");
  } ui;
  std::function<void()> choose;
};

class GoldGroupBuyConfirmDialog : public PopupView {
 public:
  using Look = std::function<Ref<MallGoods>()>;
  using Buy = std::function<void(std::int64_t, const std::string&)>;

  GoldGroupBuyConfirmDialog(Look look, Buy buy) : look(std::move(look)), buy(std::move(buy)) {}

  void build() override {
    // `goods` was fetched when the object was made and may be null. Everything below dereferences
    // it, so this check comes first.
    if (!goods) return giveUp();
    load(ui);
    ui.m_titleLabel->setString(itemText(goods->m_item_id, "name"));
    ui.m_desLabel->setString(itemText(goods->m_item_id, "description"));
    ui.m_confirmLabel->setString(getLang("104919"));
    LibaoCommonFunc::createItemInfoShow({.itemId = goods->m_item_id, .num = 1}, {.icon = *ui.m_iconNode, .side = 110});
    // Decided once, when the window is built. showCoupons() needs `list`, which only addCoupons()
    // makes.
    coupons().empty() ? closeUp() : addCoupons();
    addCount();
    ui.m_closeButton.on([this] { closeSelf(); });
    ui.m_buyButton.on([this] { ask(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

 private:
  using Coupons = ListView<GoldGroupBuyConfirmDialogCell, CouponRow>;
  static constexpr std::int64_t mostAtOnce = 10000;

  // An event without coupons and a player without any look the same here: an empty list.
  static std::vector<Coupon> coupons() { return heldCoupons().value_or(std::vector<Coupon>()); }
  std::int64_t most() const { return std::min(goods->getBuyCount(), mostAtOnce); }

  void addCount() {
    count.setRange(1, most());
    count.showOnTrack(ui.m_barNode, ui.m_barNode->getContentSize().width, "UI_jindutiao.png");
    count.showInField(ui.m_pEditBox28)->setMaxLength(6);
    count.changed = [this] { showPrice(); };
    ui.m_subButton.on([this] { count.step(-1); });
    ui.m_addButton.on([this] { count.step(1); });
    // The maximum is 0 when nothing is left to buy, and then the button stays disabled.
    ui.m_buyButton->setEnabled(count.getMaximum() > 0);
    showPrice();
  }

  /// Without coupons their list is gone, and what lay around it moves together.
  void closeUp() {
    const double height = ui.m_allListNode->getContentSize().height;
    const Size body = ui.m_touchNode->getContentSize();
    ui.m_allListNode->setVisible(false);
    ui.m_bgNode2->setVisible(false);
    // The body loses the height of the list, and the parts above and below each move by half of
    // it, as fits a panel that shrinks evenly about its middle. With a body of 800 and a list of
    // 200, the body becomes 600 and both parts move by 100.
    ui.m_touchNode->setContentSize({body.width, body.height - height});
    ui.m_upNode->setPositionY(ui.m_upNode->getPositionY() - height / 2);
    ui.m_belowNode->setPositionY(ui.m_belowNode->getPositionY() + height / 2);
  }

  void addCoupons() {
    ui.m_bgNode1->setVisible(false);
    list = ui.m_listTableView->add(
        make<Coupons>(ui.m_listTableView->getContentSize(), cellSize<GoldGroupBuyConfirmDialogCell>()));
    refreshOn({}, [this] { showCoupons(); });
  }

  /// One may be spent for other goods meanwhile.
  void showCoupons() {
    const auto held = coupons();
    // A choice that is no longer held is dropped, so the price doesn't count on a spent coupon.
    // With nothing chosen the id is empty and matches no held coupon, so the reset changes
    // nothing.
    if (std::ranges::count(held, chosen.itemId, &Coupon::itemId) == 0) chosen = {};
    std::vector<CouponRow> rows;
    for (const auto& coupon : held) {
      const bool isChosen = coupon.itemId == chosen.itemId;
      // Tapping the chosen row hands over an empty coupon, which undoes the choice. The coupon is
      // captured by value because `held` ends with this function.
      rows.push_back({coupon, isChosen, [this, coupon, isChosen] { choose(isChosen ? Coupon() : coupon); }});
    }
    list->show(std::move(rows), Coupons::Offset::Keep);
    showPrice();
  }

  // Each row has its mark and its action fixed when it is made, so a new choice means building all
  // rows again.
  void choose(const Coupon& coupon) {
    chosen = coupon;
    showCoupons();
  }

  // For a price of 50, a count of 3, a reached tier of 10 percent and a coupon of 20 percent, this
  // is 50 * 3 * 90 * 80 / 10000 = 108. A coupon holds the reduction, hence the subtraction from
  // 100. Without one its percent is 0, which leaves the full 100.
  std::int64_t price() const {
    const auto progress = groupProgress(readGroupTiers(goods->m_discount), goods->m_now_upperlimit.value_or(0));
    return groupPrice(goods->m_value1, count.getValue(), progress.percent, 100 - chosen.percent);
  }

  void showPrice() {
    ui.m_beforeLabel->setString(std::to_string(goods->m_value1 * count.getValue()));
    // The line is as wide as the text plus 10, so the label must have its text before it is
    // measured.
    ui.m_lineSprite->setContentSize({ui.m_beforeLabel->getContentSize().width + 10, 2});
    ui.m_laterLabel->setString(std::to_string(price()));
  }

  bool canPay() const {
    if (GlobalDataCtr::getPlayerGold() >= price()) return true;
    hint(getLang("104912"));
    return false;
  }

  void ask() {
    if (!canPay()) return;
    const std::string what = itemText(goods->m_item_id, "name") + "X" + std::to_string(count.getValue());
    const std::string question =
        chosen.itemId.empty() ? getLang("104954", what) : getLang("9440020", itemText(chosen.itemId, "name"), what);
    YesNoDialog::showCancelButton(
        YesNoDialog::show(question, whileAlive([this, agreed = price()] { confirm(agreed); })));
  }

  /// Others buy, too, the goods may have changed, and the player may have spent his gold meanwhile.
  void confirm(std::int64_t agreed) {
    const auto now = look();
    if (!now) return closeSelf();
    // Replaced before the checks, so that price() and most() below reckon with the present offer.
    // If 108 was agreed, a price of 96 passes without a new question, while 120 is asked anew with
    // 120 as the agreed sum.
    goods = now;
    showPrice();
    if (price() > agreed) return ask();
    // The picker's range was set when the window was built, so the number is held against the
    // present limit once more. If it is too high, or the gold falls short, the window stays open.
    if (count.getValue() > most() || !canPay()) return;
    // The action takes copies of all it needs and not `this`, since it runs when the window is
    // closing.
    closeThen([buy = buy, number = count.getValue(), coupon = chosen.itemId] { buy(number, coupon); });
  }

  struct Ui : Layout {
    Ui() : Layout("GoldGroupBuyConfirmDialog.ccbi", {.groups = {305}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_allListNode);
    OUTLET(Node, m_bgNode1);
    OUTLET(Node, m_bgNode2);
    OUTLET(Node, m_upNode);
    OUTLET(Node, m_belowNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_confirmLabel);
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_barNode);
    OUTLET(Node, m_pEditBox28);
    OUTLET(Label, m_beforeLabel);
    OUTLET(Node, m_lineSprite);
    OUTLET(Label, m_laterLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_subButton, "onSubButtonClick");
    OUTLET(ControlButton, m_addButton, "onAddButtonClick");
    OUTLET(ControlButton, m_closeButton, "onCloseButtonClick");
    OUTLET(ControlButton, m_buyButton, "onBuyButtonClick");
  } ui;
  // Must stay above `goods`, whose initialiser calls it: members are initialised in the order of
  // their declaration.
  const Look look;
  const Buy buy;
  Ref<MallGoods> goods = look();  ///< as the player sees it
  Coupon chosen;                  ///< without an item when none is
  CountPicker count;
  Ref<Coupons> list;
};

}  // namespace

void openGroupBuyDialog(std::function<Ref<MallGoods>()> look,
                        std::function<void(std::int64_t, const std::string&)> buy) {
  openWindow(make<GoldGroupBuyConfirmDialog>(std::move(look), std::move(buy)));
}

}  // namespace kingdom
