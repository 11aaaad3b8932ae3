/*
 * Drives the three-year anniversary view from the server's reply to the taps of a player, and
 * checks the reading of that reply on its own. The fixture supplies layouts, the tables of weeks,
 * tasks and rewards, and builders for replies. The last week in a reply is the current one: its
 * tasks and boxes can be used, earlier weeks can only be viewed, and later ones give a hint.
 * Requests are answered by hand with reply or refuse, so the state in between can be checked too.
 */
#include "GameFixture.h"
#include "game/anniversary3/anniversary3help.h"

namespace kingdom {
namespace {

class Anniversary3viewTest : public GameTest {
 protected:
  Anniversary3viewTest() {
    place("ActivityThreeYearView", "m_listNode", {0, 0}, {640, 600});
    place("ActivityThreeYearView", "m_btnListNode", {0, 605}, {640, 100});
    for (int i = 1; i <= 5; ++i)
      place("ActivityThreeYearView", "m_boxButton" + std::to_string(i), {i * 110.0, 750}, {80, 80});
    layouts["ActivityThreeYearButtonCell"].size = Size{150, 100};
    place("ActivityThreeYearButtonCell", "m_touchNode", {0, 0}, {150, 100});
    place("ActivityThreeYearLabelCell", "m_goButton", {550, 35}, {100, 50});
    // Weeks 3 and 4 have no score_reward, which is enough for weeks that have not begun but makes
    // a reply about them unreadable. Rewards exist only for r1 and r3, so a test that looks into a
    // box has to pick one of these.
    game.data = json(R"({
      "activities": {"57192": {}},
      "groups": {"3th_anniversary": {
        "9055501": {"name": "Week 1", "score_reward": "10;r1|20;r2|30;r3|40;r4|50;r5"},
        "9055502": {"name": "Week 2", "score_reward": "10;r1|20;r2|30;r3|40;r4|50;r5"},
        "9055503": {"name": "Week 3"}, "9055504": {"name": "Week 4"},
        "m": {"name": "Feast", "desc": "Eat"},
        "t1": {"desc": "Hunt", "button_dlg": "Go", "gotype": "7", "go": "0", "master": "3"},
        "t2": {"desc": "Bake", "special": "1", "param": "212000", "master": "1"},
        "t3": {"desc": "Sing", "button_dlg": "Go", "gotype": "0", "master": "2"}}},
      "rewards": {"r1": [{"type": 5, "value": 10}], "r3": [{"type": 5, "value": 30}]},
      "rewardNames": {"5": "Gold"}})");
  }
  // The first box is already taken, and the tasks come in an order that differs from their
  // "master" numbers, so that sorting shows. Task t1 is complete, t2 and t3 are not.
  static Value week(const char* id, int score) {
    Value told = json(R"({"box_already_taken": ["1", "0", "0", "0", "0"], "task_data": [{"master_task_id": "m",
      "task_array": [{"task_id": "t1", "task_score": 10, "task_score_max": 10},
                     {"task_id": "t2", "task_score": 0, "task_score_max": 2},
                     {"task_id": "t3", "task_score": 1, "task_score_max": 5}]}]})");
    return told.set("week_id", id).set("box_score", score);
  }
  // Week 2 comes last and is therefore the current week; the given score is for it, while week 1
  // stays at 5. The default of 30 reaches exactly two boxes.
  void open(int score = 30) {
    fire("on_open_ActivityUI", {{"id", "57192"}});
    reply("third.anniversary", {{"cake_already_taken", "0"},
                                {"anniversary_array", Value::list({week("9055501", 5), week("9055502", score)})}});
    player.tick(1);
  }
};

TEST_F(Anniversary3viewTest, BoxesStandAtEqualDistancesOnTheBar) {
  // The numbers in score_reward are steps that add up, so the boxes stand at 10, 30, 60, 100 and
  // 150. Each step fills a fifth of the bar whatever its size: 45 is halfway from 30 to 60, which
  // gives (2 + 0.5) / 5 = 0.5. Scores beyond 150 stay at 1.
  const struct {
    int score;
    std::size_t reached;
    double filled;
  } cases[] = {{0, 0, 0}, {5, 0, 0.1}, {10, 1, 0.2}, {30, 2, 0.4}, {45, 2, 0.5}, {150, 5, 1}, {900, 5, 1}};
  for (const auto& c : cases) {
    const auto told = readAnniversary({{"anniversary_array", Value::list({week("9055501", c.score)})}});
    ASSERT_TRUE(told);
    EXPECT_EQ(told->weeks[0].reachedBoxes(), c.reached) << c.score;
    EXPECT_DOUBLE_EQ(told->weeks[0].filled(), c.filled) << c.score;
  }
  EXPECT_FALSE(readAnniversary({{"anniversary_array", Value::list({week("9055503", 1)})}})) << "boxes are missing";
  EXPECT_FALSE(readAnniversary(Value::dictionary()));
}

TEST_F(Anniversary3viewTest, TasksOfTheCurrentWeekAreDone) {
  open();
  // The "master" numbers 1, 2 and 3 put t2 first, then t3, then t1, although the reply lists t1
  // first.
  EXPECT_EQ(player.text("m_desLabel1"), "Bake") << "in the order of the table";
  EXPECT_EQ(player.text("m_desLabel1#2"), "Sing");
  EXPECT_FALSE(player.isEnabled("m_goButton#3")) << "done";
  player.tap("Week 1\n108805");
  EXPECT_FALSE(player.isEnabled("m_goButton#2"));
  player.tap("Week 3\n115359");
  // Week 3 is not in the reply, so the tap gives only a hint.
  EXPECT_EQ(game.hints, std::vector<std::string>{"164560"});
  player.tap("Week 2");
  player.tap("m_goButton#2");
  // Task t3 has gotype 0, and the view closes all the same.
  EXPECT_EQ(game.popups.size(), 0u) << "also when the way leads nowhere";
}

TEST_F(Anniversary3viewTest, WhoLooksAtTheCurrentWeekSeesTheNextOneWhenItBegins) {
  fire("on_open_ActivityUI", {{"id", "57192"}});
  reply("third.anniversary", {{"anniversary_array", Value::list({week("9055501", 5)})}});
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  reply("third.anniversary", {{"anniversary_array", Value::list({week("9055501", 5), week("9055502", 0)})}});
  // In a week that is over the button would be disabled, so an enabled one shows that the view has
  // moved from week 1 to week 2.
  EXPECT_TRUE(player.isEnabled("m_goButton"));
}

TEST_F(Anniversary3viewTest, TheCakeIsTakenWhenTheServerSaysSo) {
  open();
  player.tap("m_goButton");
  EXPECT_EQ(lastSent(), json(R"({"itemId": 212000})"));
  // The button is locked while the request is under way, and a refusal has to unlock it, or the
  // second attempt below could not be made.
  EXPECT_FALSE(player.isEnabled("m_goButton"));
  refuse("item.askFor", "E1");
  EXPECT_EQ(player.text("m_goButton"), "164234");
  player.tap("m_goButton");
  reply("item.askFor", json(R"({"ok": 1})"));
  EXPECT_EQ(player.text("m_goButton"), "164236");
  EXPECT_FALSE(player.isEnabled("m_goButton"));
  // The count rises from 0/2 with the answer to item.askFor alone; no new third.anniversary reply
  // is needed.
  EXPECT_EQ(player.text("m_desLabel2"), "1/2");
}

TEST_F(Anniversary3viewTest, AReachedBoxIsOpenedAndOthersTellWhatIsInThem) {
  open();
  // A score of 30 reaches two of five boxes, 2 / 5 = 0.4.
  EXPECT_EQ(player.find("m_progressSprite")->getScaleX(), 0.4);
  player.tap("m_boxButton2");
  EXPECT_EQ(lastSent(), json(R"({"boxIdx": 2})"));
  reply("third.anniversary.reward", json(R"({"success": "1"})"));
  EXPECT_TRUE(player.sees("m_boxOpenSprite2"));
  // The third box needs 60 points, so instead of sending a request the tap shows its content: r3
  // is of type 5, which is named "Gold".
  player.tap("m_boxButton3");
  EXPECT_TRUE(player.sees("Gold"));
  game.popups.removeLast();
  player.tap("Week 1\n108805");
  player.tap("m_boxButton1");
  // The one popup left is the anniversary view itself.
  EXPECT_EQ(game.popups.size(), 1u) << "a week that is over is only looked at";
}

}  // namespace
}  // namespace kingdom
