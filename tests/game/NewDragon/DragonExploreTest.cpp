/*
 * Checks the window from which a dragon is sent on a trip, recalled, brought home at once for
 * intimacy, or relieved of its finds. The description text tells the states apart: resting,
 * travelling with the time left, and back with a reward. Tests reach a state by tapping and
 * ticking, or write the trip straight into the dragon's record.
 */
#include "DragonFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class DragonExploreTest : public DragonTest {
 protected:
  void open() { openWindow("game.NewDragon.DragonExploreView", {{"index", 0}}); }
  // The record keeps the end of the trip in milliseconds of server time, hence the factor 1000.
  // The record is changed after the window opens, so the notification in change() is needed to
  // show it.
  void travel(int secondsLeft) {
    change(
        "d1", "travelInfo",
        {{"travelState", 1}, {"travelType", 1}, {"travelEndTime", (game.clocks.serverSeconds() + secondsLeft) * 1000}});
  }
};

TEST_F(DragonExploreTest, ADragonSetsOutAndBringsSomethingHome) {
  game.data.set("dragonFinds", json(R"({"1": [{"type": 7, "value": {"id": "501", "num": 2}}]})"));
  open();
  EXPECT_TRUE(player.isEnabled("m_btn1"));
  EXPECT_FALSE(player.isEnabled("m_btn2"));
  player.tap("m_btn1");
  // The second tap comes before the answer to the first and must not send the dragon twice.
  player.tap("m_btn1");
  player.tick(1);
  EXPECT_EQ(game.callsOf("DragonController", "sendDragonToExplore").size(), 1u);
  // The seconds are cut off, because they depend on how long the answer took.
  EXPECT_EQ(player.text("m_descTxt").substr(0, 12), "164336(00:59");
  player.tick(3601);
  EXPECT_EQ(player.text("m_descTxt"), "164338");
  EXPECT_TRUE(shows("X2"));
  // The box is tapped by its position. Its state later travels as the second argument of
  // getExploreReward.
  player.tapAt(game.popups.top()->find("m_checkBox")->convertToWorldSpace({5, 5}));
  EXPECT_TRUE(shows("m_checkBox"));
  player.tap("m_rewardBtn");
  player.tick(1);
  EXPECT_EQ(asked("DragonController", "getExploreReward"), json(R"(["d1", true])"));
  EXPECT_EQ(player.text("m_descTxt"), "164334");
}

TEST_F(DragonExploreTest, IntimacyBringsADragonHomeAtOnce) {
  // This is the price in intimacy for each second left. 61 seconds cost 30.5, rounded up to 31, so
  // 30 is not enough.
  fire("onInitConfigData", json(R"({"dragon": {"k2": "0.5"}})"));
  open();
  change("d1", "friendly", 30);
  travel(61);
  EXPECT_FALSE(player.isEnabled("m_rightBackBtn"));
  change("d1", "friendly", 31);
  EXPECT_TRUE(player.isEnabled("m_rightBackBtn"));
  player.tap("m_rightBackBtn");
  // Time alone must not enable the button again; only the refusal does, and the next tap then
  // sends the request a second time.
  player.tick(2);
  EXPECT_FALSE(player.isEnabled("m_rightBackBtn")) << "the server has not answered yet";
  refuse("petdragon.immediately.travel", "E7");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E7"});
  EXPECT_TRUE(player.isEnabled("m_rightBackBtn"));
  player.tap("m_rightBackBtn");
  EXPECT_EQ(sent(), "civilization.prestige.info petdragon.immediately.travel petdragon.immediately.travel");
  reply("petdragon.immediately.travel", json(R"({"uuid": "d1", "travelInfo": {"travelState": 2}})"));
  EXPECT_EQ(player.text("m_descTxt"), "164340");
}

TEST_F(DragonExploreTest, ARecallIsConfirmed) {
  open();
  // 90,000 seconds are one day of 86,400 and one hour of 3,600.
  travel(90'000);
  EXPECT_EQ(player.text("m_descTxt"), "164336(1d 01:00:00)");
  player.tap("m_callbackBtn");
  game.dialogs.answer(false);
  player.tick(1);
  EXPECT_TRUE(shows("m_callbackBtn"));
  player.tap("m_callbackBtn");
  game.dialogs.answer(true);
  player.tick(1);
  EXPECT_EQ(player.text("m_descTxt"), "164334");

  travel(2);
  player.tap("m_callbackBtn");
  // The trip ends while the question is still open. The confirmed recall must then count as a
  // return with a reward and not send the dragon home without one.
  game.clocks.setServer(static_cast<double>(game.clocks.serverSeconds() + 2));
  game.dialogs.answer(true);
  player.tick(2);
  EXPECT_EQ(player.text("m_descTxt"), "164340") << "its time was up before the answer";
}

TEST_F(DragonExploreTest, FourFindsStandAroundTheMiddle) {
  open();
  // Puts the given number of finds into a finished trip and returns the horizontal positions of
  // the items shown.
  const auto places = [&](int count) {
    Value finds = Value::list();
    for (int i = 0; i < count; ++i) finds.add({{"type", 3}, {"value", 100}});
    change("d1", "travelInfo", {{"travelState", 2}, {"rewardItems", finds}});
    std::vector<double> all;
    for (const auto& item : player.find("m_reward")->getChildren()) all.push_back(item->getPositionX());
    return all;
  };
  // Of five finds only four are shown. They stand 140 apart around zero, so the outer ones lie one
  // and a half steps from the middle, at 210. A single find stands at zero.
  EXPECT_EQ(places(5), (std::vector<double>{-210, -70, 70, 210}));
  EXPECT_EQ(places(1), std::vector<double>{0});
}

}  // namespace
}  // namespace kingdom
