/*
 * Shows a group purchase in which members buy shares and the sum unlocks tiers of rewards. fetch
 * asks the controller for the state, its news leads to show, which stores the answer in info and
 * fills the window, and a timer refreshes countdown and offers every second. Until an answer has
 * come, isCurrent keeps the buy buttons off; the end of a payment starts a new question. The
 * ladder of chests chooses the tier whose rewards hang below the content, and each choice sets the
 * scroll height anew.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/activity/57133/RewardLadder.h"
#include "game/activity/57133/TierRewardList.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/Payment.h"
#include "screen/PeriodEnd.h"
#include "screen/game.h"
#include "screen/partOf.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* activityId = "57133";
using Phase = GroupBuy::Phase;

// Shared by the rows of the list and the single line that shows the first purchase.
std::string purchaseText(const GroupBuy::Purchase& purchase) {
  return getLang("151945", purchase.name, purchase.shares);
}

class noteListCell : public TableViewCell {
 public:
  static constexpr Size size{640, 70};

  noteListCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const GroupBuy::Purchase& purchase) { ui.m_infoTxt->setString(purchaseText(purchase)); }

 private:
  struct Ui : Layout {
    Ui() : Layout("ActivityView_57133_cell.ccbi") {}
    OUTLET(Label, m_infoTxt);
  } ui;
};

/// What scrolls behind the chests rests while they are moved.
class InfoPanel : public ScrollView {
 public:
  using ScrollView::ScrollView;
  void setResting(bool value) { isResting = value; }
  // Swallows the move while a chest is dragged, so that one finger does not move the ladder and
  // the page at once.
  void onTouchMoved(Point point) override {
    if (!isResting) ScrollView::onTouchMoved(point);
  }

 private:
  bool isResting = false;
};

/// The members of an alliance buy shares, and all of them earn what their sum reaches.
class activityView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_titleTxt->setString(getLang("151974"));
    if (const auto advert = ActivityEventObj::advertOf(ActivityController::getActObj(activityId)))
      ui.m_headPicNode->add(make<Sprite>())->setFrame(advert);
    // Kept before the line is first stretched, because showRewards adds the depth to this size
    // each time; adding it to the current size would let the line grow with every choice.
    lineSize = ui.m_lineBg->getContentSize();
    buildPanel();
    buildPurchases();
    for (std::size_t i = 0; i < std::size(ui.offers); ++i) {
      // Off from the start, as show may not have any info for a while.
      ui.offers[i].button->setEnabled(false);
      ui.offers[i].button.on([this, i] { buy(i); });
    }
    ui.offers[0].text(Offer::ShareText)->setString(getLang("151943", 1));
    ui.offers[1].text(Offer::ShareText)->setString(getLang("151943", 5));
    ui.m_tipBtn.on([] { LuaController::showFAQ("45259"); });

    observe(activityController_57113::news, [this](const Value&) { show(); });
    observe(askedNews, [this](const Value&) { showOffers(); });
    // A payment that failed asks again just like one that succeeded, so the buttons come back in
    // either case.
    for (const char* ending : {PAYMENT_COMMAND_RETURN, MSG_PAY_FAILED})
      observe(ending, [this](const Value&) { fetch(); });
    every(1, [this] { update(); });
    // When the period ends the window closes if the whole event is over, and otherwise asks for
    // the next state. Without info the end is given as 0.
    add(make<PeriodEnd>([this] { return info ? info->end : 0; }, [this] { isEventOver() ? closeSelf() : fetch(); }));
  }

 protected:
  void onEnter() override { fetch(); }
  void onExit() override { activityController_57113::purge(); }

 private:
  void buildPanel() {
    // The layout's content moves into a scroll view of its own. It stays hidden until show calls
    // showPurchases(false), so an unfilled page is never seen.
    panel = ui.m_infoList->add(make<InfoPanel>(ui.m_infoList->getContentSize()));
    const Ref<Node> content = ui.m_contentView;
    content->removeFromParent(false);
    content->setPosition(0, 0);
    panel->getContainer()->addChild(content);
    panel->setVisible(false);
    ui.m_rewardScrollview->setTouchEnabled(false);  // the ladder moves what it holds
    ui.m_rewardScrollview->setVisible(false);
    // The ladder reports when a drag begins and ends, which is what puts the panel to rest, and
    // calls changed with the chest that has been chosen.
    ladder = content->add(make<RewardLadder>(ui.m_rewardContainer, ui.m_reawrdListNode,
                                             [this](bool isDragging) { panel->setResting(isDragging); }));
    ladder->changed = [this](int chest) { showRewards(static_cast<std::size_t>(chest)); };
    rewards = ui.m_itemBaseNode->add(make<TierRewardList>());
    content->add(make<TapTracker>(liftInside()))->addArea(ui.m_cellBg, [this] { showPurchases(true); });
  }

  void buildPurchases() {
    ui.m_noteBaseListView->setVisible(false);
    purchases = ui.m_noteListView->add(
        make<ListView<noteListCell, GroupBuy::Purchase>>(ui.m_noteListView->getContentSize(), noteListCell::size));
    ui.m_arrowBtn.on([this] { showPurchases(false); });
  }

  // Page and list of purchases take turns: showing one hides the other.
  void showPurchases(bool areShown) {
    panel->setVisible(!areShown);
    ui.m_noteBaseListView->setVisible(areShown);
  }

  /// Nothing is sold until the answer is there.
  void fetch() {
    // Cleared before the question is sent, so that an answer arriving at once would not be undone;
    // showOffers then greys the buttons.
    isCurrent = false;
    showOffers();
    activityController_57113::getInstance().initBaseInfo();
  }

  void show() {
    // Replaces the old state even by nothing. The methods that read info check it or are called
    // after such a check.
    info = activityController_57113::getInstance().getActivityInfo();
    if (!info) return;
    isCurrent = true;
    ui.m_ruleContent->setString(getLang("151946"));
    // Own shares and those still open to the player: with 3 of at most 10 the text gets 3 and 7.
    ui.m_buyTimeLbl->setString(getLang("9450194", info->ownShares, info->mostShares - info->ownShares));
    ui.m_noteLbl->setString(info->purchases.empty() ? getLang("105514") : purchaseText(info->purchases.front()));
    purchases->show(info->purchases);
    ladder->show(*info);
    ui.m_rewardScrollview->setVisible(true);
    showRewards(info->currentTier());
    // Also brings the player back from the list of purchases to the page whenever an answer
    // arrives.
    showPurchases(false);
    update();
  }

  void showOffers() {
    // The test for info in the condition matters, because showOffer and isSelling read it without
    // asking.
    for (std::size_t i = 0; info && i < std::size(ui.offers); ++i) showOffer(i);
  }

  /// What is bought now counts for the other pack, too, so that waits as well.
  bool isSelling() const {
    // Settling counts as selling, so that the button can still be pressed and buy can explain why
    // nothing is sold.
    const Phase phase = info->phaseAt(getTimeStamp());
    return isCurrent && (phase == Phase::Buying || phase == Phase::Settling) &&
           std::ranges::none_of(info->packs, isAsked, &GroupBuy::Pack::id);
  }

  void showOffer(std::size_t index) {
    auto& offer = ui.offers[index];
    // A pack that is missing hides its whole group, and the code below may then rely on the index.
    const bool isThere = info->canBuy && index < info->packs.size();
    offer.group->setVisible(isThere);
    if (!isThere) return;
    const GroupBuy::Pack& pack = info->packs[index];
    offer.button->setEnabled(isSelling() && info->allows(pack));
    const auto shares = offer.text(Offer::ShareText);
    const auto price = offer.text(Offer::Price);
    // Has to be set before the widths are measured below.
    price->setString(priceText(pack.dollars, pack.productId));
    // Both are one line in the middle of the button.
    const Size button = offer.button->getContentSize();
    // The labels are positioned within the group, so the button's middle is converted into its
    // coordinates.
    const Point middle =
        offer.group->convertToNodeSpace(offer.button->convertToWorldSpace({button.width / 2, button.height / 2}));
    const double line = shares->getContentSize().width + price->getContentSize().width;
    // With the anchor at the left, x is the left edge of a label. For widths 60 and 40 around a
    // middle of 200, the line starts at 150 and the price at 210.
    for (const auto& label : {shares, price}) label->setAnchorPoint({0, label->getAnchorPoint().y});
    shares->setPositionX(middle.x - line / 2);
    price->setPositionX(middle.x - line / 2 + shares->getContentSize().width);
  }

  void showRewards(std::size_t tier) {
    if (!info) return;
    // show returns how deep the rewards reach, from which the sizes below follow; its second
    // argument tells whether a higher tier exists.
    const double depth = rewards->show(tierRewards(info->tiers, tier), tier + 1 < info->tiers.size());
    ui.m_itemInfoList->setContentSize({ui.m_itemInfoList->getContentSize().width, depth + 25});
    ui.m_lineBg->setContentSize({lineSize.width, lineSize.height + depth});
    const Size content = ui.m_contentView->getContentSize();
    // Lifts the content to make room for the rewards under it: a depth of 300 puts it at 380, and
    // content of 900 then scrolls over 1280.
    ui.m_contentView->setPositionY(depth + 80);
    panel->setScrollSize({content.width, content.height + depth + 80});
    panel->setBounceable(panel->getScrollSize().height > panel->getViewSize().height);
    // The height has changed, so the view starts again from the top.
    panel->setContentOffset(panel->minContainerOffset());
  }

  void update() {
    if (!info) return;
    // Repeated each second because a change of phase comes from the clock alone, without any news.
    showOffers();
    const std::int64_t now = getTimeStamp();
    switch (info->phaseAt(now)) {
      case Phase::Coming:
      case Phase::Over: break;
      case Phase::Buying:
        ui.m_timeLbl->setString(format_time(static_cast<double>(info->settlement - now)) + getLang("151984"));
        break;
      case Phase::Settling: ui.m_timeLbl->setString(getLang("151985"));
    }
  }

  // An end that is missing or 0 counts as not over, so the window does not close for lack of data.
  static bool isEventOver() {
    const Value activity = ActivityController::getActObj(activityId);
    const std::int64_t end = activity ? activity.getProperty("endTime").integer() : 0;
    return end > 0 && getWorldTime() > end;
  }

  void buy(std::size_t index) {
    if (!info || index >= info->packs.size()) return;
    // A copy, so the pack does not depend on info, which a new answer replaces.
    const GroupBuy::Pack pack = info->packs[index];
    const Phase phase = info->phaseAt(getTimeStamp());
    // Checked before the limits, so that during settlement the player reads about the settlement
    // and not about the shares.
    if (phase == Phase::Settling) return hint(getLang("151985"));
    if (!info->allows(pack)) return hint(getLang("151971"));
    // A pack that the controller does not know is skipped without a hint. The callback may come
    // after the window has closed, hence whileAlive.
    if (phase == Phase::Buying && LiBaoController::getInstance().pack(pack.id))
      LiBaoController::payForEvent(pack.id, whileAlive([this] { fetch(); }));
  }

  struct Offer {
    enum Part { ShareText = 2, Price = 3 };

    // The number completes the names: "1" gives m_buyNode1, m_buyGold1 and onClickBuyBtn1.
    Offer(Layout& ui, const std::string& number)
        : group(ui, "m_buyNode" + number), button(ui, "m_buyGold" + number, group, "onClickBuyBtn" + number) {}
    Ref<Label> text(Part part) const { return partOf<Label>(*group, part, button->getPosition()); }

    // Must stay before button, whose constructor receives the group; members are built in the
    // order of declaration.
    Outlet<Node> group;
    Outlet<ControlButton> button;
  };
  struct Ui : Layout {
    Ui() : Layout("ActivityView_57133_new.ccbi", {.viewType = 1, .groups = {7, 8}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_headPicNode);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_contentView);
    OUTLET(Label, m_ruleContent);
    OUTLET(Label, m_buyTimeLbl);
    OUTLET(Label, m_timeLbl);
    OUTLET(Node, m_cellBg, m_contentView);
    OUTLET(Label, m_noteLbl, m_contentView);
    OUTLET(Node, m_noteBaseListView);
    OUTLET(Node, m_noteListView, m_noteBaseListView);
    OUTLET(Node, m_rewardScrollview);
    OUTLET(Node, m_rewardContainer, m_contentView);
    OUTLET(Node, m_reawrdListNode, m_contentView);
    OUTLET(Node, m_itemBaseNode, m_contentView);
    OUTLET(Node, m_itemInfoList);
    OUTLET(Node, m_lineBg);
    OUTLET(ControlButton, m_arrowBtn, m_noteBaseListView, "onArrowBtnClick");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
    Offer offers[2] = {{*this, "1"}, {*this, "2"}};
  } ui;
  std::optional<GroupBuy> info;
  bool isCurrent = false;  ///< whether the last question has been answered
  Ref<InfoPanel> panel;
  Ref<RewardLadder> ladder;
  Ref<TierRewardList> rewards;
  Ref<ListView<noteListCell, GroupBuy::Purchase>> purchases;
  Size lineSize;
};

const RegisterScreen<activityView> screen{"game.activity.57133.57133cell_new"};

}  // namespace

}  // namespace kingdom
