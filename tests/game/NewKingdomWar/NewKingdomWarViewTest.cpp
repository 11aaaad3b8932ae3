/*
 * Tests the screen of the war for the throne: its clocks, its ranking and its two tabs. Opening it
 * sends one question, and the answer fills the labels, whose times then run on without the server.
 * Further questions follow when the order may have changed, when a push arrives or when an answer
 * was missed. Times in the answer are milliseconds, while the game's clock is set in seconds.
 */
#include "GameFixture.h"
#include "SceneText.h"

namespace kingdom {
namespace {

class NewKingdomWarViewTest : public GameTest {
 protected:
  NewKingdomWarViewTest() {
    layouts["NewKingdomWarCell"].size = Size{600, 90};
    layouts["NewKingdomWarView"].places["m_listTableView"].size = Size{600, 500};
    game.clocks.set(1000);
    openPanel("game.NewKingdomWar.NewKingdomWarView");
  }
  std::size_t questions() const { return game.server.sent.size(); }
};

TEST_F(NewKingdomWarViewTest, TimesRunUntilTheWarEnds) {
  reply("Get.FightOfKing.Info", json(R"({"endTime": 1030000, "curName": "Ann", "curTime": 600000})"));
  EXPECT_EQ(player.text("m_nowLabel"), "138298(Ann)");
  EXPECT_EQ(player.text("m_timeLabel"), "138299(00:10:00)");
  EXPECT_EQ(player.text("m_overTimeLabel"), "138297(00:00:30)");
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel"), "138299(00:10:01)");
  EXPECT_EQ(player.text("m_overTimeLabel"), "138297(00:00:29)");
  // The clock is far past the end at 1030 s. The holder's time must stop there, at 600 + 30 s, and
  // the rest at zero, with no new question.
  game.clocks.set(5000);  // the phone has slept
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel"), "138299(00:10:30)");
  EXPECT_EQ(player.text("m_overTimeLabel"), "138297(00:00:00)");
  EXPECT_EQ(questions(), 1u);
  openPanel("game.NewKingdomWar.NewKingdomWarView");
  reply("Get.FightOfKing.Info", json(R"({"endTime": 1030000, "curName": "Ann", "curTime": 600000})"));
  EXPECT_EQ(player.text("m_timeLabel"), "138299(00:10:00)") << "when it was over";
}

TEST_F(NewKingdomWarViewTest, TheServerIsAskedAgainWhenTheOrderMayChange) {
  const char* threat = R"({"endTime": 9000000, "curName": "Ann", "curTime": 600000,
                           "list": [{"time": 650000}, {"time": 900000}, {"time": 300000}]})";
  // Ann has 600 s and the next rival above her 650 s. After 50 s they are equal, and one second
  // later she has passed, so the server is asked.
  reply("Get.FightOfKing.Info", json(threat));
  player.tick(50);
  EXPECT_EQ(questions(), 1u);
  player.tick(1);
  EXPECT_EQ(questions(), 2u);
  refuse("Get.FightOfKing.Info", "E1");
  player.tick(100);
  EXPECT_EQ(questions(), 2u) << "not each second until there is an answer";
  player.tick(1);
  EXPECT_EQ(questions(), 3u);
  // With another screen on top the answer goes unheard, so the view has to ask again when it
  // returns.
  openPanel("game.sample.SampleMainView");
  reply("Get.FightOfKing.Info", json(threat));
  game.popups.removeLast();
  EXPECT_EQ(questions(), 4u) << "nobody heard the answer";
}

TEST_F(NewKingdomWarViewTest, TheFirstThreeHaveMedals) {
  reply("Get.FightOfKing.Info", json(R"({"list": [{"type": 1, "name": "Wolves", "rank": 2}]})"));
  EXPECT_EQ(player.text("m_nowLabel"), "138298") << "nobody holds the throne";
  EXPECT_NE(sceneText(*player.front()).find("Allance_flay.png"), std::string::npos);
  EXPECT_TRUE(player.find("m_numSprite2"));
  // Hidden nodes are not found, and find throws for them.
  for (const char* hidden : {"m_numSprite1", "m_numLabel"}) EXPECT_THROW(player.find(hidden), Error);
  // The second push comes while the question of the first is still open.
  for (const char* uid : {"8", "7"}) layer->onPushBaseEvent("push.throne.occupy.change", {{"uid", uid}});
  EXPECT_EQ(questions(), 2u) << "one answer tells of both";
  reply("Get.FightOfKing.Info", json(R"({"list": [{"type": 0, "name": "Bo", "rank": 7}]})"));
  EXPECT_NE(sceneText(*player.front()).find("g003.png"), std::string::npos);
  EXPECT_EQ(player.text("m_numLabel"), "7");
  EXPECT_THROW(player.find("m_numSprite2"), Error);
}

TEST_F(NewKingdomWarViewTest, ASecondTabHasTheRules) {
  EXPECT_THROW(player.find("m_explainNode"), Error);
  player.tap("138294");
  EXPECT_TRUE(player.find("m_explainNode"));
  EXPECT_THROW(player.find("m_warLogNode"), Error);
  player.tap("138295");
  EXPECT_TRUE(player.find("m_warLogNode"));
}

}  // namespace
}  // namespace kingdom
