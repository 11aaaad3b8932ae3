
/*
 * Shows a popup with one chest for each day of the recall event, a button that claims today's
 * reward, and the time left. A chest reads the controller once, when it is made, and doesn't
 * change afterwards, so showDays replaces all of them when a reward or new data arrives. The same
 * news decides whether the button can be pressed. Data is asked for on entry if there is none yet,
 * and again when a new day begins.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/recall/RecallController.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/NewDay.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const RecallController& recall() { return RecallController::getInstance(); }

/// A day's chest: taken, open, or locked.
class RecallCell : public Node {
 public:
  explicit RecallCell(std::int64_t day) {
    CustomUtility::LoadUi(ui, *this);
    // Days are taken in order, so one count is enough. With 3 received, days 1 to 3 are taken, day
    // 4 is open if today's reward can still be claimed, and the later ones are locked.
    const bool isTaken = day <= recall().getReceiveNums();
    const bool isOpen = isTaken || (day == recall().getReceiveNums() + 1 && recall().isCanRwdToday());
    ui.m_layerColor->setVisible(!isOpen);
    ui.m_lockSpr->setVisible(!isOpen);
    // Only a taken chest turns grey; a locked one keeps its colours under the layer and the lock.
    for (auto* picture : {&ui.m_bg, &ui.m_baoxiang}) CCCommonUtilsForLua::setSpriteGray(picture->get(), isTaken);
    ui.m_dayLabel->setString(getLang("106036", day));
    add(make<TapTracker>(liftInside()))->addArea(ui.m_touchNode, [day] {
      // Asked for at the tap and not when the chest is made; a day for which there are no rewards
      // opens nothing.
      const Value rewards = recall().getRwdDataByDay(day);
      if (rewards) openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", getLang("151134")}});
    });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("RecallCell") {}
    OUTLET(Node, m_layerColor);
    OUTLET(Sprite, m_lockSpr);
    OUTLET(Sprite, m_bg);
    OUTLET(Sprite, m_baoxiang);
    OUTLET(Label, m_dayLabel);
    OUTLET(Node, m_touchNode);
  } ui;
};

/// Seven days of rewards for a player who has come back.
class RecallView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_titleLabel->setString(getLang("151272"));
    ui.m_btn->setTitle(getLang("107516"));
    ui.m_btn.on([] { recall().startRwd(); });
    ui.m_helpBtn.on([] { flyText(getLang("151273")); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both, tapSlip()});
    // The time left is worked out afresh from the end time at each call, so no error adds up while
    // the popup stays open.
    add(make<Countdown>([] { return TimeLeft(static_cast<double>(recall().getEndTime() - getTimeStamp())); },
                        [this](const TimeLeft& time) { ui.m_timeLabel->setString(time.text()); }));
    // A new day can make the next chest claimable, which only fresh data can tell.
    add(make<NewDay>(RecallController::startGetData));
    refreshOn({RecallController::rewardNews, RecallController::dataNews}, [this] { showDays(); });
    refreshOn({RecallController::rewardNews, RecallController::dataNews}, [this] {
      // The last condition keeps the button off while a claim is already under way.
      ui.m_btn->setEnabled(recall().isCanRwdToday() && recall().hasData() && !isAsked(RecallController::claimCommand));
    });
  }

 protected:
  void onEnter() override {
    if (!recall().hasData()) RecallController::startGetData();
  }

 private:
  /// In rows, each around the middle.
  void showDays() {
    constexpr std::int64_t inRow = 4;
    constexpr Size pitch{124, 139};
    // This runs again with each news, and without clearing first the new chests would lie on top
    // of the old ones.
    ui.m_mountNode->removeAllChildren();
    const Size room = ui.m_mountNode->getContentSize();
    for (std::int64_t i = 0; i < RecallController::days; ++i) {
      const std::int64_t row = i / inRow;
      // How many cells the row has besides one, which is also its width in steps from first centre
      // to last. For 7 days the first row has 4 cells, so others is 3, and the second has 3, so
      // others is 2.
      const auto others = static_cast<double>(std::min(inRow, RecallController::days - row * inRow) - 1);
      const auto cell = ui.m_mountNode->add(make<RecallCell>(i + 1));
      // The position below is meant for the middle of the cell, so the anchor has to be there too.
      cell->setAnchorPoint({0.5, 0.5});
      // With 4 cells the centres lie at -186, -62, 62 and 186 from the middle, with 3 at -124, 0
      // and 124. Rows go down from the top edge: the first centre is 69.5 below it, the second
      // 208.5.
      cell->setPosition(room.width / 2 + pitch.width * (static_cast<double>(i % inRow) - others / 2),
                        room.height - pitch.height * (static_cast<double>(row) + 0.5));
    }
  }

  struct Ui : Layout {
    Ui() : Layout("RecallView", {.groups = {8}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_mountNode);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, m_btn, "onClickBtn");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
};

const RegisterScreen<RecallView> screen{"game.recall.RecallView"};

}  // namespace

}  // namespace kingdom
