/*
 * Shows the event as two linked lists built from the same rows: chests along a bar and the rewards
 * of each tier below one another. The rows are made once from a copy of the controller's event,
 * and both lists are then scrolled to the tier that the player is working towards. A countdown
 * closes the screen when the event ends.
 */
#include "CommonLib/externPlus.h"
#include "game/LiBao/Repay/RepayCells.h"
#include "game/activity/PointLadderUi.h"
#include "game/avatar/AvatarFaceShowView.h"
#include "game/rank/eventRanking.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/placing.h"
#include "screen/screens.h"
#include "screen/scrollToRow.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// What the player has topped up during the event, and what it brings.
class RepayView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    // Has to come before showTiers, which makes the reward list as large as its node is at that
    // moment.
    fitScreen();
    ui.m_titleLabel->setString(getLang(event.m_giftType == RepayEvent::groupGift ? "152254" : "180079"));
    ui.m_hasBuyLabel->setString(getLang("133247"));
    ui.m_listTitleLabel->setString(getLang("105848"));
    ui.m_hasBuyNum->setString(std::to_string(event.m_newPayPoint));
    putBehind(*ui.m_hasBuyGold, *ui.m_hasBuyNum, 5);
    addAvatarFaces(*ui.m_animShow, event.m_faceInfo);
    ui.showRankingButton(isFunOpenByKey("new_rank_recharge"));
    showTiers();

    // The end is captured once, and the time left is reckoned from it anew at each call. When none
    // is left, the screen closes itself through end().
    add(make<Countdown>([end = event.endTime()] { return TimeLeft(static_cast<double>(end - getWorldTime())); },
                        [this](const TimeLeft& time) { time ? ui.m_timeLeftLbl->setString(time.text()) : end(); }));
    ui.m_closeBtn.on([this] { closeSelf(); });
    ui.m_helpBtn.on([] { openTips(getLang("133249")); });
    // The inner lambda holds the end time by value, so it needs nothing from the screen that is
    // closing.
    ui.m_rankListBtn.on(
        [this] { closeThen([end = event.endTime()] { openEventRanking("9450310", "paytotal", end); }); });
  }

 private:
  void fitScreen() {
    setContentSize(engine().getScreenSize());
    // A pad keeps the phone layout, centred and unstretched. Elsewhere the extra height moves the
    // layout up and the bottom node down, and the reward list grows by it.
    if (CCCommonUtilsForLua::isIosAndroidPad()) return centrePhoneLayout(*ui.nodeccb);
    const double extra = getExtendHeight();
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() + extra);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    growDown(*ui.m_rewardListNode, extra);
  }

  void showTiers() {
    const auto topUp = whileAlive([this] { closeThen([] { openHostScreen("GoldExchangeView_NEW"); }); });
    std::vector<RepayRow> rows;
    for (const auto& tier : event.repayRewards) {
      // Tiers of 100 and 300 points get 0 and 100 as their former points.
      rows.push_back({.index = rows.size(),
                      .tier = tier,
                      .former = rows.empty() ? 0 : rows.back().tier.point,
                      .points = event.m_newPayPoint,
                      .topUp = topUp});
    }
    rewards =
        ui.m_rewardListNode->add(make<ListView<RepayViewRewardCell, RepayRow>>(ui.m_rewardListNode->getContentSize()));
    rewards->show(rows);
    chests = ui.m_stepList->add(make<ListView<RepayViewScoreCell, RepayRow>>(
        ui.m_stepList->getContentSize(), RepayViewScoreCell::size, Direction::Horizontal));
    // A chest and its reward row share an index, as both lists are filled from the same rows.
    chests->touched = [this](const RepayRow& row) { scrollToRow(*rewards, row.index); };
    chests->show(rows);

    const auto next = std::ranges::find(rows, false, &RepayRow::isReached);
    const bool isDone = next == rows.end();
    // Of three tiers with two reached, next is at 2 and so is the index. With all three reached,
    // next is the end, 3, and the index steps back to the last row, 2. Without tiers it stays 0,
    // since stepping back would wrap the unsigned value.
    const auto index = static_cast<std::size_t>(next - rows.begin()) - (isDone && !rows.empty() ? 1 : 0);
    const std::string missing =
        isDone ? getLang("133265") : getLang("133248", CC_CMDITOA(next->tier.point - event.m_newPayPoint));
    ui.m_shouldBuyLabel->setString(missing + "\n" + getLang("101017"));
    scrollToRow(*rewards, index);
    // The bar shows two chests before the next one.
    scrollToColumn(*chests, isDone ? index : std::max<std::size_t>(index, 2) - 2);
  }

  void end() {
    CCSafeNotificationCenter::postNotification(MSG_REPAY_INFO_INIT);
    closeSelf();
  }

  struct Ui : PointLadderUi {
    Ui() : PointLadderUi("Lua_RepayView.ccbi", {.groups = {7, 8, 11, 101, 500}}) {}
    OUTLET(Label, m_hasBuyNum);
    OUTLET(Node, m_hasBuyGold);
    OUTLET(Node, m_bottomNode);
  } ui;
  // Copied when the screen is made, so reports that reach the controller later do not change what
  // is shown here.
  const RepayEvent event = RepayController::getInstance().getEvent();
  Ref<ListView<RepayViewScoreCell, RepayRow>> chests;
  Ref<ListView<RepayViewRewardCell, RepayRow>> rewards;
};

const RegisterScreen<RepayView> screen{"game.LiBao.Repay.RepayView"};

}  // namespace

}  // namespace kingdom
