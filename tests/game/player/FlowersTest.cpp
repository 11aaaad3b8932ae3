/*
 * Plays the flower windows: giving flowers or eggs to another player, canvassing for them, the
 * player's own page and the records. One fixture describes player 7, who is looking, and player 9,
 * who receives, and its figures are chosen to lie on both sides of the limits. Many numbers are
 * fetched after a window opens, so tests read first what the opener passed in and, after a tick,
 * what the game answered. Requests are checked both by content and by number, as taps come in
 * pairs.
 */
#include "GameFixture.h"
#include "SceneText.h"

namespace kingdom {
namespace {

class FlowersTest : public GameTest {
 protected:
  FlowersTest() {
    // The flowers cover the cases for a city of level 10: Rose is held once, Tulip five times,
    // Lily needs level 11, Iris is neither held nor for sale, and Daisy can just be bought. Egg
    // differs in type2 and belongs to the other page.
    game.data = json(R"({
      "player": {"uid": "7", "name": "Ann", "gold": 25, "flowerNum": 12, "isInAlliance": true,
                 "allianceInfo": {"shortName": "ABC"}},
      "switches": {"flower_vote": true, "throw_egg": true},
      "cityLevel": 10,
      "items": {
        "31": {"name": "Rose", "type": 28, "type2": 1, "price": 10, "count": 1},
        "32": {"name": "Tulip", "type": 28, "type2": 1, "price": 10, "count": 5},
        "33": {"name": "Lily", "type": 28, "type2": 1, "price": 10, "limitLv": 11, "count": 9},
        "34": {"name": "Iris", "type": 28, "type2": 1, "count": 0},
        "35": {"name": "Daisy", "type": 28, "type2": 1, "price": 10},
        "41": {"name": "Egg", "type": 28, "type2": 2, "price": 5}},
      "flowerCounts": {"9": 40},
      "flowers": {"NewFlowerMsg": true, "m_maxSendFlower": 10, "m_curUseFlower": 3, "m_curFlowerRank": 5000,
                  "m_lastFlowerRank": 5001, "m_curGlobalFlowerRank": 77, "m_curRequestFlower": 2,
                  "m_maxRequestFlower": 8, "m_rewardWordBg": "501;plate_1|502;plate_2",
                  "m_rewardIdVec": ["r1"], "m_rewardIdGlobalVec": ["r2", "none", "r1", "r1"]},
      "rankRewards": {
        "r1": [{"type": 7, "value": {"id": "31", "num": 3}}],
        "r2": [{"type": 5, "value": 1}, {"type": 5, "value": 2}, {"type": 5, "value": 3}, {"type": 5, "value": 4},
               {"type": 5, "value": 5}]}})");
    place("GiveFlowerView_lua", "m_infoList", {0, 0}, {640, 800});
    for (const char* part : {"m_buyBtn", "m_btnMsgLabel", "m_inBtnGoldNum"})
      layouts["UseToolCell_lua"].places[part].parent = "m_buyNode";
    place("KingdomThroneHistoryView_lua", "m_infoList", {0, 0}, {640, 800});
    place("FlowerRecordCell_lua", "m_nameLabel", {100, 50}, {});
    auto& page = layouts["PlayerFlowerView_lua"].places;
    // The buttons vanish together with node_changePage, and the label with m_nNode, so a test can
    // see whether the group is shown.
    for (const char* part : {"m_rankBtn1", "m_rankBtn2"}) page[part].parent = "node_changePage";
    page["m_nLabel"].parent = "m_nNode";
  }
  void give() {
    // The opener says 30 flowers, while flowerCounts holds 40 for the same player, which tells the
    // first display from the fetched one.
    fire("open_GiveFlowerView", json(R"({"uid": "9", "name": "Bo", "abbr": "X", "flowerNum": 30, "serverId": 4})"));
  }
  void canvassAgain(double seconds) {
    // The reply carries a moment in milliseconds of server time, not a duration, hence the sum and
    // the factor of 1000.
    reply("flower.canvass.cd", {{"targetCdTime", static_cast<double>(game.clocks.serverSeconds() + seconds) * 1000}});
  }
};

TEST_F(FlowersTest, CanvassingRestsUntilBothMayDoItAgain) {
  // 93784 is 86400 + 7200 + 180 + 4, so one day, 2:03:04. Exactly one day is still written as 24
  // hours, and half a second is cut down to zeros while the button goes on resting.
  const std::pair<double, const char*> times[] = {{93784, "1d 02:03:04"}, {86400, "24:00:00"}, {0.5, "00:00:00"}};
  for (const auto& [seconds, text] : times) {
    game.popups.removeAll();
    fire("open_PlayerFlowerView");
    // A freshly opened page offers canvassing until the reply about the waiting time arrives.
    EXPECT_TRUE(player.isEnabled("9450289"));
    canvassAgain(seconds);
    EXPECT_EQ(player.text("m_lobbingBtn"), text);
    EXPECT_FALSE(player.isEnabled("m_lobbingBtn"));
  }
  // The last wait was half a second, so one second is enough to bring the button's own text back.
  player.tick(1);
  EXPECT_TRUE(player.isEnabled("9450289"));
}

TEST_F(FlowersTest, ACanvassIsToldToTheKingdomAndTheAlliance) {
  give();
  player.tap("m_lobbingBtn");
  // The second tap sends nothing: the list of requests holds one flower.canvass behind the
  // question about the waiting time.
  player.tap("m_lobbingBtn");
  EXPECT_EQ(sent(), "flower.canvass.cd flower.canvass");
  EXPECT_EQ(lastSent(), json(R"({"uid": "9", "post": 33})"));
  // The window is closed before the reply, and the message still has to reach both chats with the
  // name and uid from when it was sent.
  game.popups.removeAll();
  reply("flower.canvass", {{"srcCdTime", 1}});
  for (const char* chat : {"shareInKindom", "shareInAlliance"})
    EXPECT_EQ(asked("CCCommonUtilsForLua", chat), json(R"(["9450292|Bo", ["9"]])"));
  // With the switch off a tap gives a hint instead of another request.
  Value(game.data["switches"]).set("flower_vote", false);
  give();
  player.tap("m_lobbingBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"164560"});
}

TEST_F(FlowersTest, TheOwnPageComparesWithTheKingdomOrAllServers) {
  fire("open_PlayerFlowerView");
  player.tick(0.2);
  // Searches the text of the front popup as a whole, so it says that something is shown but not
  // where.
  const auto sees = [&](std::initializer_list<const char*> texts) {
    const std::string shown = sceneText(*player.front());
    for (const char* text : texts) EXPECT_NE(shown.find(text), std::string::npos) << text;
  };
  // The current rank 5000 is written out, while last time's 5001 lies beyond what is counted and
  // becomes 5000+.
  sees({"(ABC)Ann", "164242(12)", "5000", "5000+", "164247", "164303(2/8)", "3"});
  EXPECT_FALSE(player.sees("m_rankBtn1"));

  Value(game.data["switches"]).set("flowers_all_sev", true);
  game.popups.removeAll();
  fire("open_PlayerFlowerView");
  // The button switches between the two comparisons: the first tap leads to all servers with rank
  // 77 and plate 502, the next one back to the kingdom with 5000 and plate 501.
  player.tap("m_rankBtn1");
  player.tick(0.2);
  sees({"77", "502", "plate_2.png", "reward_5.png"});
  // The first global reward list, r2, has five entries, of which the node takes four. The third
  // place uses r1 with its single entry.
  EXPECT_EQ(player.find("m_rwd1Node")->getChildren().size(), 4u);
  EXPECT_EQ(player.find("m_rwd3Node")->getChildren().size(), 1u);
  player.tap("m_rankBtn1");
  sees({"5000", "501", "plate_1.png"});
  EXPECT_EQ(sceneText(*player.front()).find("reward_5.png"), std::string::npos);
  // Coming back from another screen must keep the comparison that was chosen last.
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  player.tick(0.2);
  sees({"501"});
}

TEST_F(FlowersTest, NewFlowersAreMarkedUntilTheyAreLookedAt) {
  fire("open_PlayerFlowerView");
  EXPECT_TRUE(player.sees("m_nLabel"));
  // A record is already held, but NewFlowerMsg says it is out of date, so the button fetches it
  // again and then clears the flag and the mark.
  Value(game.data["flowers"]).set("m_flowerRecords", Value::list({Value{{"name", "Cid"}}}));
  player.tap("m_recordBtn");
  EXPECT_EQ(game.callsOf("GeneralManager", "getFlowerRecord").size(), 1u) << "the game has an old one";
  game.popups.removeLast();
  EXPECT_FALSE(player.sees("m_nLabel"));
  EXPECT_FALSE(game.data["flowers"]["NewFlowerMsg"].flag());
}

TEST_F(FlowersTest, TheOwnRecordIsKeptThatOfOthersFetched) {
  // The time 90061 is one day, one hour, one minute and one second, which gives the date checked
  // below. The second entry has no uid and so leads nowhere when tapped.
  const Value records = json(R"([{"name": "Cid", "itemID": 31, "count": 2, "time": 90061, "uid": "12"},
                                 {"name": "Somebody", "itemID": 31, "count": 1}])");
  game.data.set("flowerRecords", {{"9", records}});
  openWindow("game.player.FlowerRecordView", {{"uid", "9"}});
  // The record of player 9 has to be fetched, so it is not there before the tick.
  EXPECT_FALSE(player.sees("Cid"));
  player.tick(0.2);
  EXPECT_EQ(player.text("m_numLabel"), "X2");
  EXPECT_EQ(player.text("m_time1Label") + " " + player.text("m_time2Label"), "1970-01-02 01:01:01");
  player.tap("Somebody");
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("Cid");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "RoleInfoView", "uid": "12"})"));
  EXPECT_EQ(game.popups.size(), 0u);

  // Uid 7 is the player, whose record is already held: it shows at once, and the number of fetches
  // stays at the one made for player 9.
  Value(game.data["flowers"]).set("m_flowerRecords", records);
  openWindow("game.player.FlowerRecordView", {{"uid", "7"}});
  EXPECT_TRUE(player.sees("Cid"));
  EXPECT_EQ(game.callsOf("GeneralManager", "getFlowerRecord").size(), 1u);
}

TEST_F(FlowersTest, WhatCanBeGiven) {
  give();
  EXPECT_TRUE(player.sees("164242(30)"));
  player.tick(0.2);
  EXPECT_TRUE(player.sees("(X)Bo"));
  // The fetched 40 takes the place of the 30 from the opener. Of 10 flowers a player may send 3
  // are used, which leaves 7/10.
  EXPECT_TRUE(player.sees("164242(40)"));
  EXPECT_TRUE(player.sees("164302(7/10)"));
  for (const char* name : {"Rose", "Tulip", "Daisy"}) EXPECT_TRUE(player.sees(name)) << name;
  for (const char* name : {"Lily", "Iris", "Egg"}) EXPECT_FALSE(player.sees(name)) << name;
  player.tap("164250");
  EXPECT_TRUE(player.sees("Egg"));
  EXPECT_FALSE(player.sees("Rose"));
  EXPECT_EQ(player.text("m_info2Label"), "");
}

TEST_F(FlowersTest, OneFlowerIsGivenAtOnceOfMoreTheGameAsksHowMany) {
  give();
  // The first use button is Rose's. With one in the bag there is no need to ask how many, and the
  // second tap must not give it twice.
  player.tap("m_useBtn");
  player.tap("m_useBtn");
  EXPECT_EQ(game.callsOf("GeneralManager", "useFlowerTool"), std::vector<Value>{json(R"(["9", "4", "31", 1, 0])")});
  player.tick(0.2);
  EXPECT_TRUE(player.sees("164242(41)"));
  // The Rose is spent, so the first use button is now that of Tulip. Five are held, so a window
  // asks for the number.
  player.tap("m_useBtn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0],
            json(R"({"name": "ToolNumSelectView", "itemId": "32", "opFrom": "23", "targetId": ""})"));
  // The callback is a broadcast: item 99 is none of the gifts and is ignored, and the one for 32
  // makes the second request.
  game.notifications.post("MAG_TOOLNUMSELVIEW_CALLBACK", json(R"({"itemId": "99", "num": 3})"));
  game.notifications.post("MAG_TOOLNUMSELVIEW_CALLBACK", json(R"({"itemId": "32", "num": 3})"));
  EXPECT_EQ(asked("GeneralManager", "useFlowerTool"), json(R"(["9", "4", "32", 3, 0])"));
  EXPECT_EQ(game.callsOf("GeneralManager", "useFlowerTool").size(), 2u);
}

TEST_F(FlowersTest, FlowersAreBoughtAndGivenInOne) {
  give();
  // Neither tap is answered yet, so two questions wait. The first buy button is Daisy's.
  for (int i = 0; i < 2; ++i) player.tap("m_buyBtn");
  ASSERT_NE(game.dialogs.waiting(), nullptr);
  // 25 gold at 10 apiece pays for two.
  EXPECT_EQ(game.dialogs.waiting()->most, 2);
  // Chooses two in the first question; the loop then says yes until no question is left.
  game.dialogs.waiting()->count = 2;
  while (game.dialogs.answer(true)) continue;
  EXPECT_EQ(game.callsOf("GeneralManager", "useFlowerTool").size(), 1u) << "though two questions were asked";
  // The last argument is 1 for flowers bought on the spot and 0 for those taken from the bag.
  EXPECT_EQ(asked("GeneralManager", "useFlowerTool"), json(R"(["9", "4", "35", 2, 1])"));
  // The purchase has not been answered yet, but that holds up Daisy alone: Tulips can still be
  // given.
  game.notifications.post("MAG_TOOLNUMSELVIEW_CALLBACK", json(R"({"itemId": "32", "num": 3})"));
  EXPECT_EQ(asked("GeneralManager", "useFlowerTool"), json(R"(["9", "4", "32", 3, 0])")) << "while the first waits";
}

}  // namespace
}  // namespace kingdom
