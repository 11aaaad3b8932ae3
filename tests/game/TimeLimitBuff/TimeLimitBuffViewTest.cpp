/*
 * Runs the list of temporary buffs against small tables: server_buff describes them, effects tells
 * which are in force and statusEnds when they end. The view is opened by its name and then
 * followed through its labels while the clock advances.
 */
#include "GameFixture.h"
#include "game/TimeLimitBuff/TimeLimitBuffManager.h"

namespace kingdom {
namespace {

class TimeLimitBuffViewTest : public GameTest {
 protected:
  TimeLimitBuffViewTest() {
    game.data = json(R"({
      "groups": {"server_buff": {
        "1": {"buff_effect": "70", "buff_icon": "haste", "buff_name": "Haste", "buff_dec": "faster|20"},
        "2": {"buff_effect": "71", "buff_name": "Shield", "buff_dec": "Safe"},
        "3": {"buff_effect": "", "buff_name": "Broken"}}},
      "effects": {"70": 0.5, "71": 0},
      "texts": {"faster": "Marches are {0}% faster", "105805": "ends in {0}"}})");
  }
  void endIn(std::int64_t seconds) { game.data.set("statusEnds", {{"70", game.clocks.worldSeconds() + seconds}}); }
  void open() { ASSERT_TRUE(openWindow("game.TimeLimitBuff.TimeLimitBuffView")); }
};

TEST_F(TimeLimitBuffViewTest, ListsWhatRuns) {
  EXPECT_TRUE(TimeLimitBuffManager::checkEnableState());
  // 90061 = 86400 + 3600 + 60 + 1 seconds, that is 1d 01:01:01. The 20 behind the bar in buff_dec
  // fills the {0} of its text, and Shield must not be listed because its effect is 0.
  endIn(90061);
  open();
  EXPECT_EQ(player.text("m_nameLabel"), "Haste");
  EXPECT_EQ(player.text("m_detailLabel"), "Marches are 20% faster");
  EXPECT_EQ(player.text("m_timeLabel"), "ends in 1d 01:01:01");
  EXPECT_THROW(player.find("Shield"), Error);
  player.tap("m_closeBtn");

  game.data.set("effects", Value());
  EXPECT_FALSE(TimeLimitBuffManager::checkEnableState());
  EXPECT_FALSE(openWindow("game.TimeLimitBuff.TimeLimitBuffView"));
}

TEST_F(TimeLimitBuffViewTest, TheTimeRunsDownAndStopsAtTheLastMoment) {
  endIn(2);
  open();
  EXPECT_EQ(player.text("m_timeLabel"), "ends in 00:00:02");
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel"), "ends in 00:00:01");
  player.tick(5);
  EXPECT_EQ(player.text("m_timeLabel"), "ends in 00:00:00");

  // Subtracting the present from INT64_MIN would overflow, so an end this far back needs care to
  // come out as zero.
  game.data.set("statusEnds", {{"70", INT64_MIN}});
  player.tick(1);
  EXPECT_EQ(player.text("m_timeLabel"), "ends in 00:00:00") << "long over";
}

TEST_F(TimeLimitBuffViewTest, WithoutTheirLayoutTheRowsStayEmpty) {
  // Opening and the next tick both have to get by without the labels that a row would update.
  layouts["TimeLimitBuffCell"].fails = true;
  open();
  player.tick(1);
}

}  // namespace
}  // namespace kingdom
