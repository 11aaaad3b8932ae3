/*
 * Opens the view of daily activities and checks its bar of points, its items, its chests and the
 * guide's hold on it. The view reads its state from the game's data and marks there what the
 * player has seen, so an animation plays once and not at the next opening. Several checks step the
 * time in small ticks, because the order of stamp, flight and growing bar matters as much as the
 * end.
 */
#include "CommonLib/global_func.h"
#include "GameFixture.h"
#include "SceneText.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

class DailyActiveViewTest : public GameTest {
 protected:
  DailyActiveViewTest() {
    place("DailyactiveView_lua", "m_listNode", {8, 0}, {624, 620});
    place("DailyactiveView_lua", "m_scrollNode", {0, 650}, {640, 100});
    place("DailyactiveView_lua", "m_guide1Node", {0, 650}, {640, 100});
    place("DailyactiveView_lua", "m_progress", {0, 0}, {10, 20});
    // Three cells of 208 fit into the list's 624 and two rows of 309 into its 620, so there is
    // room for all four items without scrolling.
    layouts["DailyactiveViewCell_lua"].size = Size{208, 309};
    place("DailyactiveViewCell_lua", "m_bgIcon", {0, 0}, {200, 300});
    layouts["DailyActiveBoxInfoCell_lua"].size = Size{100, 100};
    place("DailyActiveBoxInfoCell_lua", "m_rewardSp", {0, 0}, {90, 90});
    place("DailyActiveBoxInfoView_v2", "m_touchNode", {50, 100}, {540, 600});
    // The day's end lies far ahead, so no test meets another day unless it sets that time itself.
    // The player has 30 points but has seen only 20, which leaves the bar something to grow by.
    // Chest ids 2 and 10 would swap places if they were sorted as text.
    game.data = json(R"({"player": {"tomorrow_time": 4000000000}, "texts": {"133108": "From level {0}"},
      "dailyPoints": {"points": 30, "seen": 20, "total": 60},
      "dailyActivity": {"isLoaded": true,
        "items": {"5000001": {"name": "Train", "point": 5, "times": 1, "totalTimes": 3},
                  "5000002": {"name": "March", "unlock": true, "unlockLevel": "9"},
                  "5000003": {"name": "Build", "hasComplete": true, "totalNum": 5, "totalTimes": 3, "desc2": 1,
                              "target": "goal"},
                  "5000004": {"name": "Rest"}},
        "chests": {"1": {"point": 20, "state": 1, "reward": [{"type": 5, "value": 500}]},
                   "2": {"point": 40, "state": 0}, "10": {"point": 60, "state": 0}}}})");
  }
  void open() { fire("open_DailyActiveView"); }
  double bar() const { return player.find("m_progress")->getContentSize().width; }
  // The Value returned shares its contents with game.data, so setting a flag on it changes what
  // the view reads.
  Value item(const char* id) const { return game.data["dailyActivity"]["items"][id]; }
};

TEST_F(DailyActiveViewTest, TheBarGrowsByWhatIsNew) {
  open();
  // The bar starts at the 20 points already seen, where the first chest is, and ends at 30,
  // halfway to the chest at 40. Those ten points are 56 wide, from 114 to 170, and take about a
  // second.
  EXPECT_EQ(bar(), 30 + 114);
  EXPECT_EQ(player.text("m_numTTF1"), "30");
  player.tick(0.5);
  EXPECT_NEAR(bar(), 30 + 114 + 30, 2);
  player.tick(1);
  EXPECT_EQ(bar(), 30 + 170);
  game.popups.removeAll();
  open();
  EXPECT_EQ(bar(), 30 + 170) << "the player has seen it";
}

TEST_F(DailyActiveViewTest, ItemsTellHowTheyBringPoints) {
  open();
  // Train has been done once out of three times.
  EXPECT_EQ(player.text("m_numTTF"), "33%");
  player.tap("March");
  EXPECT_EQ(player.front()->getName(), "From level 9");
  game.popups.removeLast();
  player.tap("Build");
  // The 15 is totalNum 5 times totalTimes 3.
  EXPECT_EQ(player.text("m_infoTTF1"), "goal(15, 5)");
  player.tap("m_goBtn");
  EXPECT_EQ(asked("DailyActiveController", "goActTarget"), json(R"(["5000003"])"));
  EXPECT_EQ(game.popups.size(), 0u);
  open();
  // Rest has nothing but a name, so there is nowhere to go.
  player.tap("Rest");
  EXPECT_FALSE(player.sees("m_goBtn"));
}

TEST_F(DailyActiveViewTest, AChestIsOpenedOnce) {
  open();
  player.tap("m_rewardSp#2");
  EXPECT_EQ(player.text("m_titleTTF"), "133267(2)");
  // The second chest needs 40 points and its state is 0: it can be looked into but not taken.
  EXPECT_FALSE(player.isEnabled("m_okBtn"));
  game.popups.removeLast();
  player.tap("m_rewardSp");
  EXPECT_EQ(player.text("m_congratuTTF"), "107502");
  EXPECT_EQ(player.text("m_numTTF"), "X500");
  player.tap("m_okBtn");
  // Opened again before the answer, the chest must not be claimable a second time. The list of
  // calls below holds one request.
  player.tap("m_rewardSp");
  EXPECT_FALSE(player.isEnabled("m_okBtn")) << "the game hasn't answered yet";
  game.popups.removeLast();
  EXPECT_EQ(game.callsOf("DailyActiveController", "getBoxReward"), (std::vector<Value>{json(R"(["1"])")}));
  player.tick(0.2);
  // Once the answer is in, a tap gives only a hint and no view of the chest.
  player.tap("m_rewardSp");
  EXPECT_EQ(game.hints, std::vector<std::string>{"133192"});
}

TEST_F(DailyActiveViewTest, AChestOfUnknownStateIsClosed) {
  // An unexpected state must not keep the view from opening or the bar from being drawn.
  Value(game.data["dailyActivity"]["chests"]["1"]).set("state", 9);
  open();
  EXPECT_EQ(bar(), 30 + 114);
}

TEST_F(DailyActiveViewTest, WhatIsNewlyCompleteFliesToTheBar) {
  item("5000003").set("isNew", true);
  open();
  player.tick(0.5);
  EXPECT_EQ(bar(), 30 + 114) << "the stamp comes first";
  player.tick(1);
  EXPECT_NE(sceneText(*player.front()).find("Collection_expF_1"), std::string::npos);
  // Only after the particles have flown does the bar take in the new points, and the flag is
  // cleared so that this is not played again.
  player.tick(4);
  EXPECT_EQ(bar(), 30 + 170);
  EXPECT_FALSE(item("5000003")["isNew"].flag());
}

TEST_F(DailyActiveViewTest, ALockBurstsOnce) {
  item("5000001").set("playAni", true);
  open();
  const auto icon = std::dynamic_pointer_cast<Sprite>(player.find("m_icon"));
  // The icon stays gray until the lock has burst; the flag is cleared along with that.
  EXPECT_TRUE(icon->isGray());
  player.tick(1.1);
  EXPECT_FALSE(icon->isGray());
  EXPECT_FALSE(item("5000001")["playAni"].flag());
}

TEST_F(DailyActiveViewTest, AnotherDayIsAskedForPatiently) {
  game.data["dailyActivity"].set("isLoaded", false);
  open();
  game.popups.removeAll();
  open();
  EXPECT_EQ(game.callsOf("DailyActiveController", "getDataFormServer").size(), 2u) << "the first one may be lost";
  player.tick(0.2);
  EXPECT_TRUE(player.sees("Train"));
  // The day's end is now in the past and stays there, as the reset brings no new time. The view
  // has to ask again, but not with each tick: one request after 5, a second only by 20.
  game.data["player"].set("tomorrow_time", 1);
  player.tick(5);
  EXPECT_EQ(game.callsOf("DailyActiveController", "resetAllData").size(), 1u);
  player.tick(15);
  EXPECT_EQ(game.callsOf("DailyActiveController", "resetAllData").size(), 2u);
}

TEST_F(DailyActiveViewTest, TheGuidesTapsOpenNothing) {
  open();
  // Asking for the guide's node is what changes the next tap: it is reported to the guide and
  // opens nothing. The tap after that works as usual.
  EXPECT_TRUE(getGuideNodeByKey("DailyActive_guide2"));
  player.tap("Train");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(posted("guide_index_change"), json(R"(["DailyActive_guide2"])"));
  player.tap("Train");
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
