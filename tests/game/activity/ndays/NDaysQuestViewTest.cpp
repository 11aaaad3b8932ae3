/*
 * Drives the quest screen, where each day has a task, a reward day follows the last one, and cards
 * make up for missed days or double finished ones. open() and tell() play the server, with a
 * string of one character per day. days() and button() turn the screen back into short strings, so
 * a test reads as steps and what they leave in sight. The last test asks the controller directly.
 */
#include "GameFixture.h"
#include "game/activity/ndays/NDaysQuestController.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class NDaysQuestViewTest : public GameTest {
 protected:
  NDaysQuestViewTest() {
    game.data = json(R"({
      "texts": {"151132": "Day {0}", "151133": "{0} days", "152326": "Make up", "152327": "Double", "103658": "Go",
                "152339": "Claim", "152333": "Without {0}?", "152417": "Not yet", "133265": "Done",
                "target": "Train {0}", "105114": "Rewards"},
      "rows": {"t": {"name": "Task", "target": "target", "desc2": "1", "num": "10", "gotype": "8", "go": "57001"},
               "11": {"name": "Log"}},
      "items": {"211581": {"count": 1}, "211582": {"count": 0}, "11": {}},
      "groups": {"item_get": {}}
    })");
    auto& day = layouts["NDaysQuestCell_lua"];
    day.size = Size{150, 150};
    layouts["NDaysQuestRwdCell"].size = Size{100, 100};
    place("NDaysQuestView_lua", "m_questNode", {0, 400}, {640, 150});
    place("NDaysQuestView_lua", "m_questTouchNode", {0, 400}, {640, 150});
    place("NDaysQuestView_lua", "m_leftArrow", {0, 560}, {50, 50});
    place("NDaysQuestView_lua", "m_rightArrow", {590, 560}, {50, 50});
    place("NDaysQuestView_lua", "m_listNode", {0, 120}, {640, 270});
    layouts["NDaysQuestBuqianCell"].size = Size{600, 80};
  }
  /// Opens the screen with tasks that are complete ("x") or not ("."), on a day.
  void open(const std::string& tasks, std::int64_t today, bool isClaimed = false) {
    fire("on_open_NDaysView");
    tell(tasks, today, isClaimed);
  }
  // Tells the state alone, for a screen that is already open. today counts from zero: 2 is the day
  // titled Day 3, and the number of tasks itself is the reward day.
  void tell(const std::string& tasks, std::int64_t today, bool isClaimed = false) {
    Value list = Value::list();
    // Sends the last day first, so the order has to come from day_type. The test before the
    // decrement keeps the unsigned index from wrapping, also for an empty string.
    for (std::size_t i = tasks.size(); i-- > 0;) {
      list.add({{"taskid", "t"},
                {"state", tasks[i] == 'x'},
                {"num", 5},
                {"day_type", i},
                {"reward", json(R"([{"type": 7, "value": {"id": "11", "num": 60}}])")}});
    }
    reply("target.task.ui",
          {{"targetList", list}, {"day_sum", tasks.size()}, {"day_now", today}, {"receive_mode", isClaimed}});
  }
  // The days in sight, then r for the rewards and < or > for the arrows: 567r< is the end of a row
  // of seven days.
  std::string days() {
    std::string shown;
    for (int day = 1; day <= 9; ++day)
      if (player.sees("Day " + std::to_string(day))) shown += std::to_string(day);
    return shown + (player.sees("Rewards") ? "r" : "") + (player.sees("m_leftArrow") ? "<" : "") +
           (player.sees("m_rightArrow") ? ">" : "");
  }
  // The first title in sight, with "no " before it if it can't be pressed, or nothing if there is
  // no button.
  std::string button() {
    for (const char* title : {"Make up", "Double", "Go", "Claim"})
      if (player.sees(title)) return (player.isEnabled(title) ? "" : "no ") + std::string(title);
    return "";
  }
};

TEST_F(NDaysQuestViewTest, FourDaysStandInTheRow) {
  open("xx.....", 2);
  // The row starts at today, Day 3, and earlier days lie to the left.
  EXPECT_EQ(days(), "3456<>");
  while (player.sees("m_rightArrow")) player.tap("m_rightArrow");
  EXPECT_EQ(days(), "567r<");
  // A drag of 60 moves the row by one day; the 40 that follows is too short and leaves it.
  player.drag("m_questTouchNode", {60, 0});
  EXPECT_EQ(days(), "4567<>");
  player.drag("m_questTouchNode", {40, 0});
  EXPECT_EQ(days(), "4567<>");
  game.popups.removeAll();
  // Today is Day 6, but the row starts at Day 5, so that the four places stay filled.
  open("xxxxx..", 5);
  EXPECT_EQ(days(), "567r<");
  game.popups.removeAll();
  // Two days and the rewards fit into the row, so there are no arrows.
  open("..", 0);
  EXPECT_EQ(days(), "12r");
}

TEST_F(NDaysQuestViewTest, EachDayOffersWhatCanBeDone) {
  // Day 2 was missed and Day 3 is today. Day 4 is still to come, so its button stays locked
  // although its task is complete.
  open("x..x.", 2);
  EXPECT_EQ(button(), "Go");
  EXPECT_TRUE(player.sees("\nTrain 10"));
  EXPECT_EQ(player.find("m_progress")->getScaleX(), 0.5);
  player.tap("Day 4");
  EXPECT_EQ(button(), "no Go");
  player.tap("m_leftArrow");
  player.tap("Day 2");
  EXPECT_EQ(button(), "Make up");
  player.tap("m_rightArrow");
  player.tap("Rewards");
  EXPECT_EQ(game.hints, std::vector<std::string>{"Not yet"});
  player.tap("m_leftArrow");
  player.tap("Day 2");
  openPanel("game.recall.RecallView");
  game.popups.removeLast();
  tell("x..x.", 2);
  EXPECT_EQ(button(), "Make up") << "the day stays that the player has chosen";
  player.tap("Day 3");
  player.tap("Go");
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), json(R"(["57001"])"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(NDaysQuestViewTest, CardsMakeUpForMissedDaysAndDoubleOthers) {
  open("x..", 2);
  player.tap("Day 2");
  player.tap("m_buqianBtn");
  // The second tap comes before the answer and must not spend another card.
  player.tap("m_buqianBtn");
  EXPECT_EQ(lastSent(), json(R"({"type": 2, "index": 1, "itemId": "211581", "num": 1})"));
  EXPECT_EQ(sent(), "target.task.ui target.task.item");
  reply("target.task.item", {{"state", true}});
  EXPECT_TRUE(player.sees("120"));
  EXPECT_EQ(button(), "Double");
  player.tap("m_jiabeiBtn");
  EXPECT_EQ(game.server.sent.size(), 2u) << "there is no such card";
  // The controller learns of the new cards by the notification below; the label then shows one
  // needed of three.
  Value(game.data["items"]["211582"]).set("count", 3);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_jiabeiItemCntLabel"), "1/3");
  player.tap("m_jiabeiBtn");
  reply("target.task.item", {{"state", true}, {"rewardDouble", 2}});
  EXPECT_EQ(player.text("m_multiMoreLabel#2"), "60+120");
  game.notifications.post("msg.tool.change");
  // Looked up only after the last notification, as a refresh may replace the icons.
  const auto& icon = player.find("m_dayRwdNode")->getChildren().front();
  const double scale = icon->getScaleX();
  engine.run(0.3);
  EXPECT_GT(icon->getScaleX(), scale) << "it beats";
  // Day 1 gives 60, and the doubled Day 2 gives 60 + 120, which makes 240.
  EXPECT_EQ(NDaysQuestController::getInstance().getAllObtainedRwdData()[0].amount, 240);
}

TEST_F(NDaysQuestViewTest, ACardWithoutAnAnswerIsNotSpentTwice) {
  open("x..", 2);
  player.tap("Day 2");
  player.tap("m_buqianBtn");
  // No answer for 16 seconds: the state is asked for again rather than the card sent again, and
  // the button stays locked until it is told.
  player.tick(16);
  EXPECT_EQ(sent(), "target.task.ui target.task.item target.task.ui");
  EXPECT_EQ(button(), "no Make up");
  tell("xx.", 2);
  EXPECT_EQ(button(), "Double");
}

TEST_F(NDaysQuestViewTest, OnTheRewardDayAllOfThemAreClaimed) {
  // Five tasks are numbered 0 to 4, so 5 is the reward day. Days 2 and 4 were missed, and the
  // question before claiming names both.
  open("x.x.x", 5);
  EXPECT_EQ(button(), "Make up");  // of a missed day
  EXPECT_TRUE(player.sees("Day 4#2"));
  player.tap("m_rewardBtn");
  EXPECT_EQ(question(), "Without Day 2,Day 4?");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "target.task.ui target.task.receive");
  reply("target.task.receive",
        json(R"({"receive_mode": true, "rewardlist": [{"reward": [{"type": 5, "value": 1}]}, {}]})"));
  EXPECT_TRUE(player.sees("Done"));
  EXPECT_EQ(button(), "");
}

TEST_F(NDaysQuestViewTest, NothingIsUsedOnADayThatIsStillToCome) {
  open("x..", 1);
  const auto& quests = NDaysQuestController::getInstance();
  // Today is index 1 and its task is unfinished, 2 is still to come and 9 lies beyond the three
  // days; only the finished day 0 can be worked on.
  EXPECT_FALSE(quests.startOperateIdxInfo(1));
  EXPECT_FALSE(quests.startOperateIdxInfo(2));
  EXPECT_FALSE(quests.startOperateIdxInfo(9));
  EXPECT_TRUE(quests.startOperateIdxInfo(0));
}

}  // namespace
}  // namespace kingdom
