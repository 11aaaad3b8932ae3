/*
 * Shows the popup of the spending event: a horizontal ladder of chests above the same tiers listed
 * with their rewards. The method build prepares layout, lists, countdown and buttons, or gives up
 * when the event is over. On entering, the view asks the server with continuedcost.info, and read
 * turns the answer into points and tiers. A granted reward comes in as the event
 * consumeActivity_get_info and goes to take, which marks the tier. Both ways end in show, which
 * fills texts and lists from the stored points and tiers.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/activity/PointLadderUi.h"
#include "game/activity/consumePoint/ConsumeActivityCells.h"
#include "game/avatar/AvatarFaceShowView.h"
#include "game/controller/ActivityController.h"
#include "game/rank/eventRanking.h"
#include "game/utility/OpenMark.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/scrollToRow.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

constexpr const char* activityId = "57159";

const OpenMark openMark{openMarks::spending, "ConsumeActivityView.initData"};

/// Whoever spends during the event collects points, and each tier of them brings its rewards.
class ConsumeActivityView : public PopupView {
 public:
  void build() override {
    const Value activity = ActivityController::getActObj(activityId);
    if (activity) endTime = activity.getProperty("endTime").integer();
    // Without the activity endTime stays 0, so a missing event ends here just like one that is
    // over. This comes before the layout is loaded, so nothing below may be relied on after giving
    // up.
    if (getWorldTime() >= endTime) {
      hint(getLang("102517"));
      return giveUp();
    }
    load(ui);
    beginPanel(getLang("140547"));
    showAdvert();
    ui.showRankingButton(isFunOpenByKey("new_rank_cost"));
    chests = ui.m_stepList->add(make<ListView<ConsumeActivityPointCell, SpendingRow>>(
        ui.m_stepList->getContentSize(), ConsumeActivityPointCell::size, Direction::Horizontal));
    rewards = ui.m_rewardListNode->add(
        make<ListView<ConsumeActivityRewardCell, SpendingRow>>(ui.m_rewardListNode->getContentSize()));
    add(make<Countdown>([this] { return TimeLeft(static_cast<double>(endTime - getWorldTime())); },
                        [this](const TimeLeft& time) {
                          if (endTime > 0) ui.m_timeLeftLbl->setString(time.text());
                        }));
    ui.m_closeBtn.on([this] { closeSelf(); });
    ui.m_helpBtn.on([] { openTips(getLang("140549")); });
    // The inner callback gets a copy of endTime, because it runs in the course of closing and
    // should not reach back into this view.
    ui.m_rankListBtn.on([this] { closeThen([end = endTime] { openEventRanking("9450311", "continuedcost", end); }); });
    observe("consumeActivity_get_info", [this](const Value& taken) { take(taken); });
  }

 protected:
  void onEnter() override {
    openMark.set(true);
    send({.name = "continuedcost.info",
          .succeeded = whileAlive([this](const Value& reply) { read(reply); }),
          .showError = flyShownError});
  }
  void onExit() override { openMark.set(false); }

 private:
  void showAdvert() {
    const std::string pack = std::string(activityId) + "_face";
    // The pack is named after the activity, "57159_face". Without the pack or the picture in it
    // the method leaves early, and the node keeps what the layout put there, since its children
    // are removed only once the new picture exists.
    if (!hasPack(pack)) return;
    loadPack(pack);
    const auto picture = CCLoadSprite::createSprite(std::string(activityId) + "_ad.png");
    if (!picture) return;
    picture->setAnchorPoint({0.5, 0});
    ui.m_showPicNode->removeAllChildren();
    ui.m_showPicNode->addChild(picture);
  }

  void read(const Value& reply) {
    ui.m_animShow->removeAllChildren();
    addAvatarFaces(*ui.m_animShow, reply["faceInfo"].text());
    // The faces are shown for any answer, but another costType leaves points and tiers as they
    // were. If none have been read yet, take then grants rewards without touching the lists.
    if (reply["costType"].text() != "1") return;
    points = std::max<std::int64_t>(reply["costPoint"].integer(), 0);
    // This list does not decide what counts as taken at first, as readSpendingTiers goes by
    // reachLv. It matters once take adds to it and hands it to markTaken.
    takenLevels = reply["getLv"].text();
    tiers = readSpendingTiers(CCCommonUtilsForLua::getGroupByKey("continued_cost"), reply);
    show();
  }

  /// The server has given the reward of a tier.
  void take(const Value& taken) {
    // The grant comes before the check for tiers, so the player gets the reward even when the
    // event arrives ahead of the answer to continuedcost.info.
    letGameGrant(taken["rewardArray"]);
    if (tiers.empty()) return;
    // With "1,2" stored and level 3 granted, the list becomes "1,2,3". The earlier levels have to
    // stay in it, because markTaken sets the flag of each tier anew from this text alone.
    takenLevels += "," + taken["getLv"].text();
    markTaken(tiers, takenLevels);
    show();
  }

  void show() {
    const std::size_t taken = takenTiers(tiers);
    const std::int64_t missing = missingPoints(tiers, points);
    // All tiers taken wins over missing points. Otherwise 150 points in a tier from 100 to 200
    // give the text with 50, and points outside the tiers leave the label empty.
    ui.m_shouldBuyLabel->setString(taken == tiers.size() ? getLang("133265")
                                   : missing > 0         ? getLang("140551", CC_CMDITOA(missing))
                                                         : "");
    ui.m_hasBuyLabel->setString(getLang("140550", CC_CMDITOA(points)));
    ui.m_listTitleLabel->setString(getLang("140552"));
    ui.m_titleLabel->setString(getLang("140547"));
    // Both lists get the same rows in the same order, which lets scrollPast use one count for the
    // two of them.
    std::vector<SpendingRow> rows;
    for (const SpendingTier& tier : tiers) rows.push_back({tier, points});
    chests->show(rows);
    rewards->show(rows);
    scrollPast(taken);
  }

  /// The first tier that is still to come stands in front, with the one before it on the ladder.
  void scrollPast(std::size_t taken) {
    // With two tiers taken, the ladder moves to column 1, the last taken chest, and the rewards
    // move to row 2, the first open tier. With none taken there is no column before the first, and
    // taken - 1 would wrap around, as the count is unsigned.
    if (taken == 0) return;
    scrollToColumn(*chests, taken - 1);
    scrollToRow(*rewards, taken);
  }

  struct Ui : PointLadderUi {
    Ui() : PointLadderUi("ConsumeActivityView.ccbi", {.groups = {7, 8, 11, 101, 500}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_showPicNode);
  } ui;
  std::int64_t endTime = 0;
  std::int64_t points = 0;
  std::string takenLevels;
  std::vector<SpendingTier> tiers;
  Ref<ListView<ConsumeActivityPointCell, SpendingRow>> chests;
  Ref<ListView<ConsumeActivityRewardCell, SpendingRow>> rewards;
};

const RegisterScreen<ConsumeActivityView> screen{"game.activity.consumePoint.ConsumeActivityView"};
// Reads screen.path while it is being constructed, so it must stay below screen: objects in one
// file are initialised in the order of their definitions.
const OpenEvent opener{"open_ConsumeActivityView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
