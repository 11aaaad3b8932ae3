/*
 * Follows both sides of the recall of friends. What on_init_data says at login decides whether the
 * event is open and whom it is for: userType 1 gets the list of friends and enters their codes, 0
 * gets daily rewards and tasks. Either window is filled by the reply to newrecall.info, and the
 * tasks come in a reply of their own.
 */
#include "GameFixture.h"
#include "game/controller/ActivityController.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class NewRecallTest : public GameTest {
 protected:
  NewRecallTest() {
    game.data = json(R"({
      "texts": {"9401329": "{0} friends", "145024": "OK", "138029": "Claim", "9401325": "Tasks"},
      "switches": {"new_recall_invite": true}, "activities": {"57158": {"id": "57158"}},
      "rows": {"99037": {"k1": "War|Peace"}},
      "groups": {"new_recall_quest": {"q1": {"page": "1", "order": "2", "name": "Train"}, "q2": {"order": "1", "name": "Build"},
                                      "q3": {"page": "2", "order": "1", "name": "Trade"}}}
    })");
    game.clocks.setWorld(1000);
    place("NewRecallActivityView", "m_inputNode", {20, 700}, {300, 40});
    place("NewRecallActivityView", "m_listTableView", {0, 0}, {640, 500});
    place("NewRecallUnActivityView", "m_inputNode", {20, 760}, {300, 40});
    place("NewRecallUnActivityView", "m_aListTableView", {0, 0}, {640, 500});
    place("NewRecallUnActivityView", "m_tListTableView", {0, 0}, {640, 500});
    // Both lists cover the same ground, so each hangs under the node of its own page and can be
    // hidden along with it.
    layouts["NewRecallUnActivityView"].places["m_aListTableView"].parent = "m_awardNode";
    layouts["NewRecallUnActivityView"].places["m_tListTableView"].parent = "m_taskNode";
    layouts["NewRecallActivityCell"].size = Size{640, 80};
    layouts["NewRecallUnActivityCell"].size = Size{640, 100};
    place("NewRecallUnActivityCell", "m_iconListTableView", {200, 10}, {300, 80});
    layouts["NewRecallUnActivityIcon"].size = Size{80, 80};
  }
  // The clock counts in seconds, the server in milliseconds; with the clock at 1000 the default
  // leaves one minute.
  void logIn(const char* userType, std::int64_t end = 1060) {
    fire("on_init_data", {{"newRecallInfo", {{"userType", userType}, {"endTime", end * 1000}}}});
  }
};

TEST_F(NewRecallTest, ItIsOpenForWhomTheServerNames) {
  const auto isOpen = [this] { return fire("onNewRecallEvent", Value::dictionary(), "checkRecallOpen").has("result"); };
  EXPECT_FALSE(isOpen());
  logIn("1", 1000);
  EXPECT_TRUE(isOpen()) << "the last second counts";
  logIn("1", 999);
  EXPECT_FALSE(isOpen());
  logIn("1");
  // A login message without newRecallInfo keeps what was told before.
  fire("on_init_data", {{"uid", "7"}});
  EXPECT_TRUE(isOpen());
  fire("purge_controller");
  EXPECT_FALSE(isOpen()) << "the player has logged out";
}

TEST_F(NewRecallTest, CodesOfFriendsAreSentOnce) {
  logIn("1");
  ActivityController::openActUI("57158");
  EXPECT_EQ(player.text("m_timeLabel"), "00:01:00");
  EXPECT_FALSE(player.isEnabled("OK"));
  reply("newrecall.info", json(R"({"inviteArr": [{"name": "Bea", "allianceName": "ABC"}], "maxCount": "2"})"));
  EXPECT_TRUE(player.sees("1/2 friends"));
  EXPECT_TRUE(player.sees("(ABC) Bea"));
  player.tap("OK");
  player.type("m_inputNode", "X7");
  player.tap("OK");
  // While a code is under way a further tap sends nothing; the refusal below ends the wait.
  const std::size_t before = game.server.sent.size();
  player.tap("OK");
  EXPECT_EQ(game.server.sent.size(), before);
  EXPECT_EQ(lastSent(), json(R"({"code": "X7"})"));
  refuse("newrecall.input.code", "E1");
  player.tap("OK");
  reply("newrecall.input.code", json(R"({"name": "Carl", "allianceName": ""})"));
  EXPECT_TRUE(player.sees("Carl"));
  EXPECT_FALSE(player.isEnabled("OK")) << "there is no room for more";
  game.clocks.setWorld(5000);
  engine.run(1);
  EXPECT_EQ(player.text("m_timeLabel"), "00:00:00") << "also for who has slept past the end";
}

TEST_F(NewRecallTest, WhoHasComeBackIsWelcomed) {
  logIn("0");
  fire("onNewRecallEvent", Value::dictionary(), "createNewRecallView");
  // curDay counts from 1, so day 2 is the second entry and its reward is 20.
  reply("newrecall.info", json(R"({"code": "ANN", "curDay": "2", "todayGet": "0", "loginRewardArr": [
    {"reward": [{"type": 5, "value": 10}]}, {"reward": [{"type": 5, "value": 20}]}]})"));
  // A code that is already known can't be typed over.
  player.type("m_inputNode", "other");
  EXPECT_TRUE(player.sees("ANN"));
  EXPECT_TRUE(player.sees("X20"));
  engine.touch(TouchPhase::Began, player.find("X20")->getParent()->find("m_iconNode")->convertToWorldSpace({}));
  EXPECT_TRUE(player.sees("Resource 5X20"));
  engine.touch(TouchPhase::Ended, {});
  player.tap("Tasks");
  EXPECT_FALSE(player.sees("Build")) << "they have not arrived";
  // q2 names no page and falls to the first; q4 has no row in new_recall_quest and must do no
  // harm. Order 1 puts Build above Train, and y grows upwards.
  reply("newrecall.get.tasks",
        json(R"({"tasks": [{"taskId": "q1", "state": 1}, {"taskId": "q2"}, {"taskId": "q3"}, {"taskId": "q4"}]})"));
  player.tap("Tasks");
  EXPECT_LT(player.find("Train")->convertToWorldSpace({}).y, player.find("Build")->convertToWorldSpace({}).y);
  player.tap("Peace");
  EXPECT_TRUE(player.sees("Trade"));
  EXPECT_FALSE(player.sees("Train"));
  player.tap("m_tag1Button");
  player.tap("Claim");
  // The reply holds no reward, so what flies is taken from the day's entry in loginRewardArr.
  reply("newrecall.login.reward");
  EXPECT_EQ(asked("PortActController", "flyReward")[0], json(R"([{"type": 5, "value": 20}])"));
  EXPECT_FALSE(player.sees("Claim"));
  EXPECT_TRUE(player.sees("m_yesSprite"));
}

}  // namespace
}  // namespace kingdom
