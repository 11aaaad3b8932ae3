/*
 * Shows a gift that can be claimed at intervals, together with a pager of month card adverts.
 * build() loads the layout and fits it to the screen before anything uses its nodes. From then on
 * a ticker keeps the claim button current, and the pager's own moves restart the wait until the
 * next turn. Both buttons close the window before their real work begins, so what they run
 * afterwards captures nothing of it.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/LiBao/MonthCard/MonthCardRow.h"
#include "game/LiBao/MonthCard/monthCardWindows.h"
#include "game/LiBao/PackPager.h"
#include "game/controller/LogController.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/OpenEvent.h"
#include "screen/PopupView.h"
#include "screen/Ticker.h"
#include "screen/coverCrop.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Adverts and records of the game count this window as the second place that shows cards.
constexpr int fromHere = 2;

/// A card as an advert.
class MonthCardPage : public PackPage {
 public:
  static constexpr Size size{516, 250};

  MonthCardPage() {
    CustomUtility::LoadUi(ui, *this);
    setContentSize(size);
  }

  // A null pack hides the page and leaves its former content as it is. addAdverts() passes one
  // when there are no cards.
  void refresh(const PackRef& pack) override {
    setVisible(pack != nullptr);
    if (!pack) return;
    ui.show(*pack);
    constexpr double margin = 6, usual = 26;
    // The text has to be filled by show() first, because its height decides the stretch: a text 46
    // high gives (46 + 6) / 26, a scale of 2.
    ui.m_desBg->setScaleY((ui.m_desTxt->getContentSize().height + margin) / usual);
    const auto picture = CCLoadSprite::loadResource(monthCardPicture(*pack));
    showCropped(*ui.m_monthCardBg, picture, size);
    // Moves just the origin and keeps the size that the crop has set. A picture that failed to
    // load has no rect to take it from.
    if (picture) ui.m_monthCardBg->getFrame()->rect.origin = picture->rect.origin;  // not its middle
  }

 private:
  struct Ui : MonthCardFace {
    Ui() : MonthCardFace("Lua_TimeRewardMonthCell.ccbi") {}
    OUTLET(Node, m_desBg);
  } ui;
};

/// The gift that is free every few hours, below adverts of the month cards that turn by themselves.
class TimeRewardView : public PopupView {
 public:
  void build() override {
    loadPack("yueka");
    load(ui);
    setHDPanelFlag(true);
    fitScreen();
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    ui.m_titleLabel->setString(getLang("101030"));
    CCCommonUtilsForLua::setButtonTitle(ui.m_goBtn, getLang("106228"));
    ui.m_goBtn.on([this] { closeThen([] { openMonthCards(fromHere); }); });
    ui.m_rwdBtn.on([this] { claim(); });
    showReward();
    // Nothing else calls showWait(), so without this ticker the claim button would not change
    // between countdown and claim.
    add(make<Ticker>(1, [this] { showWait(); }));
    addAdverts();
  }

 private:
  static Value gift() { return host("PortActController").call("getInstance"); }

  void fitScreen() {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const double scale = isTablet ? CustomUtility::tabletScale : 1;
    const Size screen = engine().getScreenSize();
    const Size body = ui.nodeccb->getContentSize();
    setContentSize(screen);
    ui.nodeccb->setScale(scale);
    // The content size is unscaled, so it is multiplied before centring. At a scale of 2, a body
    // 640 wide on a screen of 1536 starts at (1536 - 1280) / 2 = 128. A phone keeps the left edge
    // at 0.
    ui.nodeccb->setPosition(isTablet ? (screen.width - body.width * scale) / 2 : 0,
                            (screen.height - body.height * scale) / 2);
  }

  /// "goods,200101,3|...": the first entry tells what comes next.
  void showReward() {
    const auto rewards = fields(gift().call("getRewardInfo").text(), "|,");
    // Anything but a goods entry with at least three parts leaves icon, name and count as the
    // layout has them.
    if (rewards.empty() || rewards[0].size() < 3 || rewards[0][0] != "goods") return;
    const std::string& item = rewards[0][1];
    const std::int64_t count = wholeNumber(rewards[0][2]);
    showItem(*ui.m_iconNode, item, 86);
    ui.m_nameLabel->setString(itemText(item, "name"));
    ui.m_numLabel->setString("X" + std::to_string(count));
    ui.m_numLabel->setVisible(count > 1);
  }

  void showWait() {
    // Despite its name getRemainTimes is a point in time, since the present is taken from it: 1000
    // at a clock of 940 leaves 60. While time is left the button is disabled and shows the
    // countdown.
    const TimeLeft time(static_cast<double>(gift().call("getRemainTimes").integer() - getTimeStamp()));
    ui.m_rwdBtn->setEnabled(!time);
    CCCommonUtilsForLua::setButtonTitle(ui.m_rwdBtn, time ? time.text() : getLang("180153"));
  }

  void claim() {
    LogController::postEventLog(LOG_REWARD_BIGSELL);
    // The claim goes out after the window has closed. The wait isn't tested again here, as
    // showWait() enables the button only when no time is left.
    closeThen([] {
      host("AllianceManager").call("getInstance").call("showRecAlliance");
      gift().call("startTimeRwd");
    });
  }

  void addAdverts() {
    Packs cards;
    // The last card of a group stands for the whole group, so a group must hold at least one.
    for (const auto& group : MonthCardController::getInstance().getGroupMonthCardList())
      cards.push_back(group.cards.back());
    // A single null entry keeps the pager at one page, which stays hidden and starts no turning.
    if (cards.empty()) cards.push_back(nullptr);
    const Size room = ui.m_listNode->getContentSize();
    pager = ui.m_listNode->add(make<PackPager>(PackPager::Style{
        .page = MonthCardPage::size, .makePage = [] { return make<MonthCardPage>(); }, .dots = {room.width / 2, 15}}));
    // Both callbacks are in place before show(), so that a move reported during it is not missed.
    pager->moved = [this] { keepTurning(); };
    pager->tapped = [this] {
      if (const auto card = pager->getShown()) openMonthCardRewards(*card, false, fromHere);
    };
    pager->show(std::move(cards));
  }

  void keepTurning() {
    // Stopping the pending turn gives a page reached by finger its full wait too. The turn itself
    // moves the pager, which leads back here and keeps the cycle going.
    if (turning) stopAction(turning);
    turning = pager->getCount() > 1 ? after(4, [this] { pager->turn(1); }) : nullptr;
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_TimeRewardView.ccbi", {.groups = {6, 7, 310, 500, 509, 513}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_rwdBtn, "onDailyRwdBtnClick");
    OUTLET(ControlButton, m_goBtn, "onGoToMonthClick");
  } ui;
  Ref<PackPager> pager;
  Ref<Action> turning;
};

// Has to stand above the opener, which reads its path: objects in one file are initialised from
// top to bottom.
const RegisterScreen<TimeRewardView> screen{"game.LiBao.TimeRewardView"};
const OpenEvent opener{"open_BigSellView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
