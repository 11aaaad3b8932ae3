/*
 * Shows the board of daily tasks in a bare scene and feeds it with server replies. A list of tasks
 * fills the sections, and claims for tasks, point boxes and today's box go out as requests whose
 * replies change the board. The list also comes anew after a push or when the day turns, and an
 * open detail view has to follow it. Every list told to the board answers a request, so something
 * must have asked for it first.
 */
#include "GameFixture.h"
#include "game/controller/DailyTaskController.h"
#include "game/controller/GlobleDataControoller.h"

namespace kingdom {
namespace {

class DailyTaskViewTest : public GameTest {
 protected:
  DailyTaskViewTest() {
    layouts["TaskEverydayViewCell"].size = Size{600, 120};
    layouts["TaskEverydayInfoViewCell"].size = Size{600, 60};
    layouts.configure(json(R"({"TaskEverydayView_lua": {"nodes": {
      "m_List_00Node": {"at": [0, 100], "size": [640, 250]}, "m_List_01Node": {"at": [0, 100], "size": [640, 500]},
      "m_List_00TableView": {"at": [0, 0], "size": [600, 250], "in": "m_List_00Node"},
      "m_List_01TableView": {"at": [0, 0], "size": [600, 500], "in": "m_List_01Node"},
      "m_recommendNode": {"at": [0, 600], "size": [640, 100]},
      "m_nameLabel": {"in": "m_recommendNode"}, "m_progress_01Label": {"in": "m_recommendNode"},
      "m_goButton": {"at": [500, 0], "size": [100, 50], "in": "m_recommendNode"},
      "m_award_01Button": {"at": [500, 0], "size": [100, 50], "in": "m_recommendNode"},
      "m_boxButton1": {"at": [0, 720], "size": [90, 90]}, "m_boxButton2": {"at": [100, 720], "size": [90, 90]},
      "m_boxButton3": {"at": [200, 720], "size": [90, 90]}, "m_boxButton4": {"at": [300, 720], "size": [90, 90]},
      "m_boxSprite": {"at": [450, 720], "size": [90, 90]}, "m_award_00Button": {"at": [560, 720], "size": [80, 90]}
      }}})"));
    place("TaskEverydayViewCell", "m_goButton", {450, 10}, {100, 50});
    place("TaskEverydayViewCell", "m_award_01Button", {450, 10}, {100, 50});
    place("TaskEverydayViewCell", "m_helpButton", {0, 70}, {50, 50});
    // A reward such as "7;901" leads to the list under 901. The four point boxes need 2, 4, 6 and
    // 8 points, so with the usual 3 only the first can be opened.
    game.data = json(R"({"texts": {"167546": "Go", "167548": "Claim", "107516": "Take it", "2000291": "{0} more"},
      "cityLevel": 7, "groups": {
      "daily_task_client": {"11": {"desc-group": "Train", "maxNum": 5, "normal_reward": "7;901", "gotarge": 7, "go": "4"},
                            "12": {"desc-group": "March", "maxNum": 3, "special_reward": "903"},
                            "13": {"desc-group": "Build", "maxNum": 1}},
      "daily_task_box": {"31": {"reward": "904"}},
      "daily_task_reward": {"170510": {"point": 2, "reward": "7;905"}, "170511": {"point": 4, "reward": "7;906"},
                            "170512": {"point": 6}, "170513": {"point": 8}}},
      "rewards": {"901": [{"type": 5, "value": 1500}], "904": [{"type": 0, "value": 7}], "906": [{"type": 1, "value": 8}]},
      "rewardNames": {"1": "Stone", "5": "Gold"}})");
  }
  // The board is a node and not a popup, so the test puts it into the scene itself. Getting it
  // already asks for the tasks, which the first call of tell answers.
  void open(const char* tasks, int points = 3) {
    board = fire("getDailyTaskNode")["dailytask"].object<Node>();
    engine.scene().addChild(board);
    tell(tasks, points);
  }
  void tell(const char* tasks, int points) {
    reply("daily.task.info", {{"allianceTaskNum", points},
                              {"newDailyTaskBoxRewardState", 0},
                              {"newDailyTaskBoxRewardId", "31"},
                              {"dailyTaskList", json(tasks)}});
    // Gives the board time to lay out the new list before a test looks for its cells.
    player.tick(0.2);
  }
  // Keeps the board at hand for as long as the test runs.
  Ref<Node> board;
};

TEST_F(DailyTaskViewTest, TheSpecialTaskHasASectionOfItsOwn) {
  // Type 1 marks the special task. Train has 7 of 5 done, which is cut to 5/5, and Build with
  // state 2 has been claimed and is not listed.
  open(R"([{"id": "11", "num": 7, "state": 1}, {"id": "12", "type": 1, "num": 1}, {"id": "13", "state": 2}])");
  EXPECT_EQ(player.text("m_tileLabel1"), "167544");
  EXPECT_TRUE(player.sees("March") && player.sees("1/3"));
  EXPECT_TRUE(player.sees("Train") && player.sees("5/5"));
  EXPECT_FALSE(player.sees("Build"));
  player.tap("Claim");
  EXPECT_EQ(lastSent(), json(R"({"id": 11, "type": 0})"));
  reply("daily.task.reward", json(R"({"award": [{"type": 5, "value": 30}]})"));
  EXPECT_FALSE(player.sees("Train"));
  // The reply brings only the award, so the board itself counts the claimed task and goes from 3
  // to 4.
  EXPECT_EQ(player.text("m_pNumLabel"), "4");

  // Asks for the tasks so that the next list has a request to answer.
  DailyTaskController::requestTasks();
  tell(R"([{"id": "11", "state": 0}, {"id": "12", "type": 1, "state": 2}])", 4);
  // With the special task claimed its section gives way to the plain list under another title.
  EXPECT_EQ(player.text("m_tileLabel1"), "167547");
  EXPECT_FALSE(player.sees("March"));
  player.tap("Go");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "Training1View"}])"));
}

TEST_F(DailyTaskViewTest, PointBoxesAreOpenedInTurn) {
  open(R"([{"id": "11"}])");
  // The second box needs 4 points and there are 3, so the tap only shows its contents, reward 906.
  player.tap("m_boxButton2");
  EXPECT_TRUE(player.sees("Stone")) << "it tells what it holds";
  game.popups.removeLast();
  player.tap("m_boxButton1");
  // The box is still closed while the request is open, but a second tap must not send another.
  player.tap("m_boxButton1");
  EXPECT_FALSE(player.sees("m_boxOpenSprite1"));
  reply("daily.task.box.reward", json(R"({"newDailyTaskBoxRewardState": 2, "award": [{"type": 5, "value": 3}]})"));
  EXPECT_TRUE(player.sees("m_boxOpenSprite1"));
  EXPECT_EQ(sent(), "daily.task.info daily.task.box.reward");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(DailyTaskViewTest, TodaysBoxWaitsForAllTasks) {
  open(R"([{"id": "11"}, {"id": "13", "state": 2}, {"id": "12", "type": 1}])");
  player.tap("m_boxSprite");
  // Of the three tasks only 11 counts as missing: 13 has been claimed, and the special one is not
  // needed for today's box.
  EXPECT_EQ(player.text("m_msgLabel"), "1 more");
  player.tap("confirm");
  DailyTaskController::requestTasks();
  tell(R"([{"id": "11", "state": 2}, {"id": "13", "state": 2}])", 4);
  player.tap("m_boxButton1");
  // The reply carries the state of today's box although a point box was asked for. It must not
  // mark today's box as taken.
  reply("daily.task.box.reward", json(R"({"newDailyTaskBoxRewardState": 2, "award": [{"type": 5, "value": 3}]})"));
  EXPECT_TRUE(player.isEnabled("m_award_00Button")) << "a box with points is another one";
  player.tap("m_boxSprite");
  player.tap("Take it");
  refuse("daily.task.box.reward", "E7");
  // A refusal has to make the box available again, or the player could not try once more.
  EXPECT_TRUE(player.isEnabled("m_award_00Button"));
  player.tap("m_award_00Button");
  // This reply names no state, yet the box counts as taken, since it answers the request for
  // today's box.
  reply("daily.task.box.reward", json(R"({"award": [{"type": 0, "value": 7}]})"));
  EXPECT_EQ(player.text("m_contentText"), "167551");
  game.popups.removeAll();
  EXPECT_FALSE(player.isEnabled("m_award_00Button"));
  EXPECT_EQ(player.text("m_noneLabel"), "167551");
  player.tap("m_boxSprite");
  EXPECT_TRUE(player.sees("m_titleLabel") && !player.sees("Take it")) << "it only tells what it held";
  game.popups.removeAll();

  // One second past the reset, the board asks for the new day's tasks by itself, and the list
  // below answers that.
  game.clocks.setServer(GlobalDataCtr::getNextReset() + 1);
  player.tick(1);
  tell(R"([{"id": "11"}])", 0);
  EXPECT_FALSE(player.sees("m_noneLabel")) << "another day";
  EXPECT_TRUE(player.isEnabled("m_award_00Button"));
  // A push brings no tasks of its own; it makes the board ask for them again.
  push("push.daily.task.complete");
  tell(R"([{"id": "11", "state": 1}])", 0);
  EXPECT_TRUE(player.sees("Claim"));
}

TEST_F(DailyTaskViewTest, ATaskThatIsDoneMeanwhileCanBeClaimedWhereThePlayerLooksAtIt) {
  open(R"([{"id": "11", "state": 0}])");
  player.tap("m_helpButton");
  player.tick(0.2);
  // The task is not done, so its details offer nothing to claim.
  EXPECT_FALSE(player.sees("m_dispatchButton"));
  push("push.daily.task.complete");
  tell(R"([{"id": "11", "state": 1}])", 0);
  // The details were opened before the new list came and must not keep the old state; the button
  // appears without opening them again.
  EXPECT_TRUE(player.sees("m_dispatchButton"));
}

TEST_F(DailyTaskViewTest, ATaskShowsItsRewards) {
  open(R"([{"id": "11", "state": 1, "num": 5}])");
  player.tap("m_helpButton");
  player.tick(0.2);
  // Reward 901 is 1500 of type 5, which rewardNames calls Gold; the amount gets a separator for
  // thousands.
  EXPECT_EQ(player.text("m_detail_1Label") + player.text("m_numLabel"), "Gold×1,500");
  EXPECT_FALSE(player.sees("m_awardButton"));
  // Claiming from the details closes them at once, before any reply, and names the task by its id.
  player.tap("m_dispatchButton");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(lastSent()["id"].integer(), 11);
}

}  // namespace
}  // namespace kingdom
