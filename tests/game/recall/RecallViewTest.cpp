/*
 * Checks the daily reward for returning players, its window of seven chests and the page of tasks
 * that belongs to it. Most tests log in with an end and perhaps a last claim, answer the server's
 * commands and ask the controller through events whether it is open and has a reward. The clock is
 * set by hand, because both answers depend on the time. The tests of tasks build on the same
 * fixture but answer a command of their own.
 */
#include "CommonLib/LuaCommandBase.h"
#include "GameFixture.h"
#include "engine/Sprite.h"
#include "game/recall/RecallController.h"
#include "value/Json.h"

namespace kingdom {
namespace {

constexpr std::int64_t now = 1700000000;

class RecallTest : public GameTest {
 protected:
  RecallTest() {
    game.clocks.set(now);
    game.data.set("cityLevel", 16);
  }
  void logIn(std::int64_t end, const Value& last = {}) {
    // Times are in seconds here and in milliseconds in the login data, hence the factor 1000. An
    // empty last claim leaves its field out altogether, which is not the same as a claim at 0.
    Value data{{"RegRec_endTime", end * 1000}};
    if (last) data.set("RegRec_lastReceiveTime", last.integer() * 1000);
    fire("on_init_data", data);
  }
  bool isOpen() { return fire("on_check_isRecallOpen")["open"].flag(); }
  bool hasReward() { return fire("on_check_isShouldShowRecallPop")["show"].flag(); }
};

TEST_F(RecallTest, ItRunsUntilItsEndAndPaysOnceADay) {
  EXPECT_FALSE(isOpen());
  // An end that equals the present moment is already over, while 60 seconds later is still open.
  logIn(now);
  EXPECT_FALSE(isOpen());
  logIn(now + 60);
  EXPECT_TRUE(isOpen());
  EXPECT_FALSE(hasReward());
  // Here the last claim is told as 0, long ago, and there is a reward; the login before told none
  // and had no reward. The end lies 200000 seconds ahead, so the recall still runs when the clock
  // moves on by a day of 86400.
  logIn(now + 200000, 0);
  EXPECT_TRUE(hasReward());
  reply("region.recall.open.ui", {{"receive_num", 6}});
  EXPECT_TRUE(hasReward());
  RecallController::getInstance().startRwd();
  // Counted after the first request, so the second call has to add nothing while that one is
  // unanswered.
  const std::size_t before = game.server.sent.size();
  RecallController::getInstance().startRwd();
  EXPECT_EQ(game.server.sent.size(), before);
  // This is the seventh claim after the six told above, so the next day brings no further reward.
  reply("region.recall.receive", json(R"({"reward": [{"type": 5, "value": 1}]})"));
  EXPECT_FALSE(hasReward());
  game.clocks.set(now + 86400);
  EXPECT_FALSE(hasReward()) << "all seven are claimed";
  fire("purge_controller");
  EXPECT_FALSE(isOpen());
}

TEST_F(RecallTest, AClaimOfYesterdayLeavesTodaysReward) {
  logIn(now + 200000, 0);
  reply("region.recall.open.ui", {{"receive_num", 1}});
  RecallController::getInstance().startRwd();
  // The claim is sent on one day and answered on the next. It has to count for the day it was
  // sent, or the player would lose the reward of the new day.
  game.clocks.set(now + 86400);
  reply("region.recall.receive", json(R"({"reward": [{"type": 5, "value": 1}]})"));
  EXPECT_TRUE(hasReward());
}

TEST_F(RecallTest, ChestsAreTakenOpenOrLocked) {
  place("RecallView", "m_mountNode", {50, 200}, {540, 300});
  place("RecallView", "m_touchNode", {40, 150}, {560, 500});
  layouts["RecallCell"].size = Size{110, 130};
  place("RecallCell", "m_dayLabel", {10, 10}, {80, 20});
  logIn(now + 60, 0);
  fire("on_open_RecallView");
  // Until the server has told how many rewards are taken, nothing can be claimed.
  EXPECT_FALSE(player.isEnabled("m_btn"));
  reply("region.recall.open.ui",
        json(R"({"receive_num": 2, "reward": [[], [], [{"type": 5, "value": 70}], [], [], [], []]})"));
  const auto chests = [this] {
    std::string shown;
    for (const auto& cell : player.find("m_mountNode")->getChildren()) {
      // Grey is looked at first, so a taken chest is an x whatever its lock shows. Of the others a
      // visible lock gives a dot and the rest an o. Two claims therefore read xxo and four dots.
      const bool isTaken = dynamic_cast<Sprite&>(*cell->find("m_baoxiang")).isGray();
      shown += isTaken ? "x" : cell->find("m_lockSpr")->isVisible() ? "." : "o";
    }
    return shown;
  };
  EXPECT_EQ(chests(), "xxo....");
  // The label of the third day is 80 by 20, so this is its middle. Its reward is the third entry
  // of the answer, the 70 expected below.
  const Point chest = player.find("106036(3)")->convertToWorldSpace({40, 10});
  engine.touch(TouchPhase::Began, chest);
  // If this news made the window build its cells again, the touch would end on a chest that had
  // not seen it begin.
  game.notifications.post(askedNews);
  engine.touch(TouchPhase::Ended, chest);
  EXPECT_TRUE(player.sees("70")) << "a request that ends meanwhile takes no tap";
  game.popups.removeLast();
  player.tap("m_btn");
  reply("region.recall.receive", json(R"({"reward": [{"type": 5, "value": 70}]})"));
  EXPECT_EQ(chests(), "xxx....");
  EXPECT_FALSE(player.isEnabled("m_btn"));
  // The end was 60 seconds ahead, so the time left stops at zero instead of turning negative.
  player.tick(100);
  EXPECT_EQ(player.text("m_timeLabel"), "00:00:00");
  // The point lies left of and below m_touchNode, which starts at 40 and 150, and a tap outside
  // closes the window.
  player.tapAt({20, 20});
  EXPECT_EQ(game.popups.size(), 0u);
}

class RecallTaskTest : public RecallTest {
 protected:
  RecallTaskTest() {
    game.data.set("activities", {{"57150", {{"id", "57150"}}}});
    // gear1 is the number of claimed tasks the bonus needs. gear2 lists a text and a number for
    // each part of it, and an entry without a number, such as odd, is passed over.
    game.data.set("rows", json(R"({
      "57150": {"gear1": "2", "gear2": "bonus;5|odd|war;7", "story": "Welcome"},
      "a": {"target": "Train", "gotype": "8", "go": "57001", "tips_target": "Go"}, "b": {"target": "Build"},
      "c": {"target": "Fight"}})"));
    game.data.set("texts", {{"107516", "Claim"}, {"140238", "Taken"}});
    layouts["ActivityRecallTaskView"].places["m_buffLabel"].parent = "m_proNode";
    place("ActivityRecallTaskView", "m_listNode1", {0, 0}, {538, 400});
    place("ActivityRecallTaskView", "m_listNode2", {0, 0}, {538, 400});
    place("ActivityRecallTaskView", "m_desLabel", {0, 420}, {538, 40});
    place("ActivityRecallTaskCell", "m_btnTouchNode", {400, 0}, {130, 90});
    place("ActivityRecallTaskCell", "m_btnLabel", {410, 40}, {100, 20});
    place("ActivityRecallTaskCell", "m_touchNode", {0, 0}, {300, 90});
    place("ActivityViewPlus", "m_contentNode", {51, 130}, {538, 513});
  }
  void open(std::int64_t openTime) {
    fire("open_ActivityViewPlus", {{"id", "57150"}});
    // The server writes receive as text or as a number, and both have to be understood. Task c
    // needs 0 and is done, a has 1 of 4, and b is already claimed.
    reply("recall.task.ui", {{"opentime", openTime}, {"targetList", json(R"([
      {"taskid": "b", "num": 3, "target_num": 3, "receive": "1"},
      {"taskid": "c", "num": 1, "target_num": 0, "receive": 0, "reward": [{"type": 5, "value": 9}]},
      {"taskid": "a", "num": 1, "target_num": 4, "receive": 0}])")}});
  }
};

TEST_F(RecallTaskTest, TasksAreClaimedOnceAndCountForTheBonus) {
  open(1);
  EXPECT_EQ(player.text("m_buffLabel"), "152261\nbonus(5)\nwar(7)");
  // Claimed tasks are counted, not finished ones: b and c are both done, but the count is 1 until
  // c is claimed.
  EXPECT_TRUE(player.sees("1/2"));
  // What can be claimed comes first, then what is still to do, then what is taken, so the order is
  // c, a, b and not that of the answer.
  EXPECT_EQ(player.text("m_btnLabel") + player.text("m_btnLabel#2") + player.text("m_btnLabel#3"), "ClaimGoTaken");
  player.tap("m_btnLabel");
  player.tap("m_btnLabel");
  EXPECT_EQ(sent(), "recall.task.ui recall.task.receive");
  reply("recall.task.receive", json(R"({"id": "c", "reward": [{"type": 5, "value": 9}]})"));
  EXPECT_TRUE(player.sees("2/2"));
  EXPECT_EQ(game.hints.size(), 1u);
  player.tap("Go");
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), json(R"(["57001"])"));
}

TEST_F(RecallTaskTest, WithoutABonusThePageTellsItsStory) {
  // An opentime of 0 means that there is no bonus to show, though the row still describes one.
  open(0);
  EXPECT_TRUE(player.sees("Welcome"));
  EXPECT_FALSE(player.sees("m_buffLabel"));
  game.popups.removeAll();
  // Level 16 is the least that opens the page. One below it brings a hint with that level and no
  // window.
  game.data.set("cityLevel", 15);
  fire("open_ActivityViewPlus", {{"id", "57150"}});
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.hints.back(), "103869(16)");
}

}  // namespace
}  // namespace kingdom
