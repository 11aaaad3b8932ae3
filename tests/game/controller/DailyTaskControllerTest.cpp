/*
 * Checks how the daily task state grows out of configuration, server replies and player claims.
 * The fixture puts the configured tasks into game.data, a test then opens the view and answers the
 * request this sends, and the controller joins the listed tasks with their configured rows. Claims
 * go out through static methods and take effect when their reply brings an award. The controller
 * is one shared instance, read here both through a reference and through fired events.
 */
#include "game/controller/DailyTaskController.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class DailyTaskControllerTest : public GameTest {
 protected:
  DailyTaskControllerTest() {
    game.data = json(R"({"cityLevel": 7, "groups": {
      "daily_task_client": {"11": {"desc-group": "Train", "maxNum": 5, "normal_reward": "6;901|7;902", "gotarge": "7",
                                   "go": "4"},
                            "12": {"maxNum": 3, "special_reward": "903"}},
      "daily_task_box": {"31": {"reward": "904"}}}})");
  }
  void tell(const char* reply) {
    // Opening the view sends daily.task.info, so it has to come before the reply to that request.
    fire("open_DailyTaskView");
    this->reply("daily.task.info", json(reply));
  }
  bool isUnfinished() { return fire("funNoFinishIconFlag")["ret"].flag(); }
  const DailyTaskController& tasks = DailyTaskController::getInstance();
};

TEST_F(DailyTaskControllerTest, RewardsFollowTheCitysLevel) {
  const struct {
    const char* text;
    int level;
    const char* reward;
  } cases[] = {
      {"6;101|7;102|8;103", 7, "102"}, {"6;101|7;102|8;103", 30, "103"}, {"6|7;102|8;103;1", 30, "102"}, {"", 7, ""}};
  for (const auto& row : cases) {
    game.data.set("cityLevel", row.level);
    EXPECT_EQ(getRewardBylevel(row.text), row.reward) << row.text;
  }
}

TEST_F(DailyTaskControllerTest, TheServerTellsTodaysTasks) {
  EXPECT_FALSE(isUnfinished());
  tell(R"({"allianceTaskNum": 3, "newDailyTaskBoxRewardState": 2, "newDailyTaskBoxRewardId": "31",
          "dailyTaskList": [{"id": "11", "state": 1, "num": 5}, {"id": "12", "type": 1}, {"id": "99"}]})");
  EXPECT_EQ(tasks.getTasks().size(), 2u) << "one is not configured";
  EXPECT_EQ(tasks.getDailyTaskInfo("11")->rewardId(), "902");
  EXPECT_EQ(tasks.getDailyTaskInfo("12")->rewardId(), "903");
  EXPECT_EQ(tasks.getTodayBoxRewardId(), "904");
  EXPECT_TRUE(isUnfinished());
  // Task 12 is missing from this second list and is dropped, while the num of 5 that task 11 had
  // is carried over.
  tell(R"({"dailyTaskList": [{"id": "11", "state": 2}]})");
  EXPECT_FALSE(tasks.getDailyTaskInfo("12"));
  EXPECT_EQ(tasks.getDailyTaskInfo("11")->currPhase, 5) << "nothing new was said of it";
  EXPECT_FALSE(isUnfinished());
  EXPECT_EQ(posted("MSG_OPEN_DAILY_TASK").size(), 2u);
  fire("purge_controller");
  // The instance is fetched anew because the reference in the fixture was bound before the purge.
  EXPECT_EQ(DailyTaskController::getInstance().getTasks().size(), 0u);
}

TEST_F(DailyTaskControllerTest, ARewardIsTakenOnceAndCounts) {
  tell(R"({"allianceTaskNum": 3, "dailyTaskList": [{"id": "11", "state": 1}, {"id": "12", "type": 1, "state": 1}]})");
  DailyTaskController::claimTask("11");
  // No second request goes out while the first is unanswered: sent() shows a single
  // daily.task.reward.
  DailyTaskController::claimTask("11");
  EXPECT_EQ(lastSent(), json(R"({"id": 11, "type": 0})"));
  EXPECT_EQ(sent(), "daily.task.info daily.task.reward");
  refuse("daily.task.reward", "E7");
  EXPECT_EQ(posted("MSG_RecommendClick"), json("[0]"));
  EXPECT_EQ(tasks.getTaskNumCompleted(), 3);

  DailyTaskController::claimTask("12");
  // A reply without an award leaves the task Done, so it can be claimed again. The later reply
  // with an award makes it Claimed and takes the count from 3 to 5.
  reply("daily.task.reward");
  EXPECT_EQ(tasks.getDailyTaskInfo("12")->state, DailyTaskInfo::Done) << "nothing was granted";
  DailyTaskController::claimTask("12");
  reply("daily.task.reward", json(R"({"award": [{"type": 5, "value": 30}]})"));
  EXPECT_EQ(tasks.getDailyTaskInfo("12")->state, DailyTaskInfo::Claimed);
  EXPECT_EQ(tasks.getTaskNumCompleted(), 5);
  EXPECT_EQ(game.callsOf("RewardController", "retReward").size(), 1u);
}

TEST_F(DailyTaskControllerTest, ABoxTellsWhichOneItWas) {
  DailyTaskController::claimBox("2");
  // The reply doesn't name the box, so the "2" in the message comes from the claim. The state 4 is
  // read even without an award, but the box isn't taken until one arrives.
  reply("daily.task.box.reward", json(R"({"newDailyTaskBoxRewardState": 4})"));
  EXPECT_EQ(posted("MSG_GET_BOX_REWARD_BACK"), json(R"(["2"])"));
  EXPECT_EQ(tasks.getBoxRewardIndex(), 4);
  EXPECT_FALSE(tasks.isBoxTaken());
  DailyTaskController::claimBox();
  reply("daily.task.box.reward", json(R"({"newDailyTaskBoxRewardState": 4, "award": [{"type": 5, "value": 30}]})"));
  EXPECT_TRUE(tasks.isBoxTaken());
}

TEST_F(DailyTaskControllerTest, ATaskLeadsToWhereItIsDone) {
  tasks.goActTarget("11");
  EXPECT_EQ(game.callsOf("LuaController", "openPopViewInLua").size(), 0u) << "not a task of today";
  tell(R"({"dailyTaskList": [{"id": "11"}]})");
  tasks.goActTarget("11");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "Training1View"}])"));
}

}  // namespace
}  // namespace kingdom
