/*
 * Checks the strength of a city wall, the fire that eats at it and the screen where the player
 * puts the fire out or repairs the wall. The first two tests and the last one call the
 * calculations directly with tables of cases. Those in between set a clock and a player record,
 * open the screen, and compare its labels and buttons with the record after answers and ticks.
 * Stamps are in milliseconds, while the clock and tick() count seconds.
 */
#include "GameFixture.h"
#include "game/cityDefense/wallDefence.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

// Half an hour at 200 an hour takes 100 of 1000, and ten hours would take 2000, which stops at 0.
// Just before the end 199.99 points are lost at rate 10, yet the result is the whole number 801.
// Before the start and from the end on, the stored value counts unreduced.
TEST(WallDefenceTest, AFireTakesItsShareOfTheStoredValueUntilItIsOut) {
  const CityWall wall{.stored = 1000, .most = 2000, .burningSince = 0, .fireEnd = 72'000'000};
  const struct {
    std::int64_t now;
    double rate;
    double left;
  } cases[] = {
      {1'800'000, 200, 900}, {36'000'000, 200, 0}, {71'999'999, 10, 801}, {72'000'000, 10, 1000}, {-5000, 200, 1000}};
  for (const auto& c : cases) EXPECT_EQ(wall.defence(c.now, c.rate), c.left) << c.now;
}

// The first source that is set wins, in the order battle, neutral ground, boss, home. Battle and
// boss rates are told per second, so 7300 / 3600 becomes 2. Neutral ground gives 300 / 7200 points
// in one second, and home gives one point in 7200 / 100 = 72 seconds. The change scales the home
// rate, 200 * (1 - 0.5) = 100, and cannot push it below 0.
TEST(WallDefenceTest, OneThingFeedsTheFire) {
  const struct {
    const char* what;
    CityFire fire;
    double perHour;
    const char* loss;
  } cases[] = {
      {"a battle", {.battle = 7300.5, .neutral = 5, .boss = 5, .home = 5}, 7300, "2 in 1"},
      {"neutral ground", {.neutral = 300, .boss = 5, .home = 5, .lossSeconds = 7200}, 300, "0.041666666666667 in 1"},
      {"a boss", {.boss = 3600, .home = 5, .lossSeconds = 7200}, 3600, "1 in 1"},
      {"home", {.home = 200, .change = -0.5, .lossSeconds = 7200}, 100, "1 in 72.0"},
      {"home, protected altogether", {.home = 200, .change = -1.5, .lossSeconds = 7200}, 0, ""},
      {"nothing", {.lossSeconds = 7200}, 0, ""},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(c.fire.perHour(), c.perHour) << c.what;
    const auto loss = fireLoss(c.fire, false, {});
    EXPECT_EQ(loss ? loss->points + " in " + loss->seconds : "", c.loss) << c.what;
  }
  // With the flag set the home rate no longer counts: there is no loss until a rate is handed in,
  // and then that rate is shown.
  const CityFire home{.home = 200, .lossSeconds = 7200};
  EXPECT_FALSE(fireLoss(home, true, {}));
  EXPECT_EQ(fireLoss(home, true, 3)->points, "3");
}

/// A wall of 2000 points that has burnt for half an hour and does so for half an hour more.
class LuaCityDefenseViewTest : public GameTest {
 protected:
  // The clock stands at 10,000,000 ms, 1800 seconds after the start of the fire and 1800 before
  // its end. The wall holds at most 1500.5 + 500, shown as 2,000. The last repair plus its ten
  // minutes ended at 9,600,000, so repairing is allowed from the start.
  LuaCityDefenseViewTest() {
    game.clocks.set(10'000);
    game.data = json(R"({
      "buildings": {"419000001": {"para2": "1500.5"}},
      "effects": {"125": 500},
      "player": {"gold": 100, "cityDefenseVal": 1000, "cityStartFireStamp": 8200000, "cityFireStamp": 11800000,
                 "cityLastUpdateDefenseStamp": 9000000, "cityUpdateDefenseDelayMin": 10,
                 "worldConfig": {"fire_0": 200, "fire_2": 400, "fire1_0": 60, "fire1_2": 50, "fire1_3": 80}}})");
  }
  void set(const char* name, Value value) { Value(game.data["player"]).set(name, std::move(value)); }
  Value record(const char* name) { return game.data["player"][name]; }
  std::size_t flames() { return player.front()->find("m_smokeNode")->getChildren().size(); }
};

TEST_F(LuaCityDefenseViewTest, TheFireIsPutOutForGold) {
  fire("open_LuaCityDefenseView", {{"itemId", 419000001}});
  // Of the stored 1000, half an hour at 200 an hour has burnt 100, and 900 / 2000 gives the bar
  // its 0.45.
  EXPECT_EQ(player.text("m_defbarLabel"), "102170(900, 2,000)");
  EXPECT_EQ(player.text("m_statusDesc"), "102337(1, 36.0)");
  EXPECT_EQ(player.text("m_timeDesc"), "102338(30105590)");
  EXPECT_EQ(player.find("m_defbar")->getScaleX(), 0.45);
  EXPECT_EQ(flames(), 1u);

  player.tap("m_fufeiBtn");
  game.dialogs.answer(true);
  player.tick(2);
  EXPECT_FALSE(player.isEnabled("m_fufeiBtn"));
  // Together with the two ticks before, 900 seconds pass until the answer. The fire has then burnt
  // for 2700 seconds, which costs 150 and leaves 850, and it ends at the moment of the answer.
  player.tick(898);
  reply("buy.citydef", json(R"({"lastCityDefTime": "9000000"})"));
  EXPECT_EQ(record("cityDefenseVal"), 850) << "the fire went on until the answer";
  EXPECT_EQ(record("cityFireStamp"), 10'900'000);
  EXPECT_EQ(posted("msg_show_city_fire").size(), 1u);
  EXPECT_EQ(player.text("m_defMsgLabel"), "102341");
  EXPECT_EQ(flames(), 0u);
  EXPECT_FALSE(player.isEnabled("m_fufeiBtn"));
}

TEST_F(LuaCityDefenseViewTest, AFireIsPaidOnceHoweverOftenTheScreenIsOpened) {
  fire("open_LuaCityDefenseView");
  player.tap("m_fufeiBtn");
  game.dialogs.answer(true);
  // The open request must outlive the screen. A new screen keeps the button locked until the
  // server answers, and a refusal unlocks it.
  game.popups.removeLast();
  fire("open_LuaCityDefenseView");
  EXPECT_FALSE(player.isEnabled("m_fufeiBtn"));
  refuse("buy.citydef", "E1");
  EXPECT_TRUE(player.isEnabled("m_fufeiBtn"));
}

TEST_F(LuaCityDefenseViewTest, OnlyWhatWasOfferedIsPaid) {
  fire("open_LuaCityDefenseView");
  player.tap("m_fufeiBtn");
  set("gold", 79);
  game.dialogs.answer(true);
  EXPECT_TRUE(asked("YesNoDialog", "gotoPayTips"));
  set("gold", 100);
  player.tap("m_fufeiBtn");
  // The fire burns out while the question is still open, so a yes must no longer send a payment.
  player.tick(1800);
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "");
}

TEST_F(LuaCityDefenseViewTest, ARepairIsFollowedByAPause) {
  fire("open_LuaCityDefenseView");
  EXPECT_EQ(player.text("m_defLabel"), "50");
  player.tap("m_defBtn");
  player.tap("m_defBtn");
  EXPECT_EQ(sent(), "world.user.rcd");
  refuse("world.user.rcd", "E1");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E1"});
  player.tap("m_defBtn");
  // The answer arrives with no screen open and still has to reach the record. Reopened, the screen
  // shows 950 as told, without taking off the 100 already burnt a second time.
  game.popups.removeLast();
  reply("world.user.rcd", json(R"({"cityDefValue": "950", "lastCityDefTime": 10000000, "recover": "isBlackLand"})"));
  fire("open_LuaCityDefenseView");
  EXPECT_EQ(player.text("m_defbarLabel"), "102170(950, 2,000)");
  EXPECT_EQ(std::dynamic_pointer_cast<ControlButton>(player.find("m_defBtn"))->getTitle(), "00:10:00");
  EXPECT_FALSE(player.isEnabled("m_defBtn"));
  // The pause lasts 600 seconds from the time of repair, which is the present moment.
  player.tick(601);
  EXPECT_TRUE(player.isEnabled("m_defBtn"));
}

// 5000 is above the maximum of 2000, so the wall counts as full: the bar stops at 1 and neither
// repair nor payment is offered, although the fire's end still lies ahead. Once the value drops,
// the next tick must bring the flames back.
TEST_F(LuaCityDefenseViewTest, AFullWallNeedsNothing) {
  set("cityDefenseVal", 5000);
  fire("open_LuaCityDefenseView");
  EXPECT_EQ(player.text("m_fullTip"), "102331");
  EXPECT_EQ(player.find("m_defbar")->getScaleX(), 1);
  EXPECT_FALSE(player.front()->find("m_defBtn")->isVisible());
  EXPECT_FALSE(player.isEnabled("m_fufeiBtn"));
  EXPECT_EQ(flames(), 0u);
  set("cityDefenseVal", 100);
  player.tick(1);
  EXPECT_EQ(flames(), 1u);
}

TEST_F(LuaCityDefenseViewTest, TheThroneHasAFireOfItsOwn) {
  set("serverType", static_cast<int>(ServerType::Despot));
  fire("open_LuaCityDefenseView");
  // The throne's value and rate come from this answer, and the fire stamps of the player's own
  // city stay untouched. 100 less 30.5 is shown as 70, and three more ticks use up the rest.
  reply("crossthrone.defense", json(R"({"fireRate": "30.5", "cityDefenseVal": 100})"));
  EXPECT_EQ(player.text("m_defbarLabel"), "102170(70, 2,000)");
  EXPECT_EQ(record("cityFireStamp"), 11'800'000);
  player.tick(3);
  EXPECT_EQ(player.text("m_defbarLabel"), "102170(0, 2,000)");
  EXPECT_TRUE(player.isEnabled("m_defBtn"));
  game.popups.removeLast();

  fire("on_init_data", json(R"({"crossThrone": {"zone": "600;600;10"}})"));
  // This point is close to 600;600, inside the zone set just before, and there both buttons are
  // locked.
  game.data.set("world", json(R"({"selfPoint": [605, 598]})"));
  fire("open_LuaCityDefenseView");
  EXPECT_FALSE(player.isEnabled("m_defBtn"));
  EXPECT_FALSE(player.isEnabled("m_fufeiBtn"));
}

// Times are cut down to whole minutes, hours or days, but never below one minute: 59 seconds read
// as 1 and 3599 as 59. The number is followed directly by the id of the unit's text.
TEST_F(LuaCityDefenseViewTest, TheTimeOfAFireIsRounded) {
  const struct {
    std::int64_t seconds;
    const char* text;
  } cases[] = {{59, "1105590"},   {60, "1105590"},     {3599, "59105590"},
               {3600, "1105591"}, {86399, "23105591"}, {86400, "1105592"}};
  for (const auto& c : cases) EXPECT_EQ(fireTimeText(c.seconds * 1000), c.text);
}

}  // namespace
}  // namespace kingdom
