/*
 * Drives the fortress popup from opening to the commands it sends, for the owner, an ally and a
 * stranger. Each test opens the popup through show(), which answers the info request with a
 * composed record, and then reads labels, taps buttons and lets time pass. The order matters: a
 * reply follows the request that it answers, and the clock moves only by tick(), so countdowns can
 * be checked to the second.
 */
#include "CivFortressFixture.h"
#include "game/CivFortress/CivFortressInfoCell.h"

namespace kingdom {
namespace {

class CivFortressInfoViewTest : public CivFortressTest {
 protected:
  CivFortressInfoViewTest() {
    place("CivFortressInfoView", "m_listTableView", {0, 0}, {640, 400});
    // The buttons land at x 120, 240, 360 and 480 and are 100 wide, so they do not overlap and a
    // tap hits just one of them.
    double x = 0;
    for (const char* button : {"m_getBtn", "m_enterButton", "m_upButton", "m_cancelButton"})
      place("CivFortressInfoView", button, {x += 120, 700}, {100, 40});
    auto& nodes = layouts["CivFortressInfoView"].places;
    // The parents matter because the popup shows and hides whole groups: a button is seen only
    // while the node above it is visible.
    nodes["m_getBtn"].parent = nodes["m_getTimeLabel"].parent = "m_getBaseNode";
    nodes["m_upButton"].parent = nodes["m_cancelButton"].parent = "m_buttonNode2";
    nodes["m_ingLabel2"].parent = "m_ingNode";
    place("CivFortreessInfoCell", "m_arrow", {600, 100}, {30, 30});
    for (const char* part : {"m_arrow", "m_nameLabel", "m_soldierLabel"})
      layouts["CivFortreessInfoCell"].places[part].parent = "m_baseNode";
  }
  // Opens the popup and answers its first question at once. What is sent afterwards is the test's
  // own doing, as the list is cleared.
  void show(int tile, const Value& told) {
    openPanel("game.CivFortress.CivFortressInfoView", {{"index", tile}});
    reply("civilizationCastle.info", told);
    game.server.sent.clear();
  }
};

// Ann's 300 troops count against the 500 of marches and Bo's 20 against the 800 of aid, which
// gives 320 of 1300 together.
constexpr const char* garrison = R"({"maxMarchSoldierCount": 500, "maxAidSoldierCount": 800, "army": [
  {"uid": "7", "name": "Ann", "totalTroops": 300,
   "petDragon": {"itemId": "d1", "friendShip": 50}, "newGeneral": {"generalId": "h1", "level": 4},
   "soldiers": [{"armyId": "107004", "count": 1200, "star": 1}, {"armyId": "107005", "count": 1},
                {"armyId": "107006", "count": 1}]},
  {"uid": "8", "name": "Bo", "totalTroops": 20}]})";

TEST_F(CivFortressInfoViewTest, ItsOwnerCollectsOnceInAWhile) {
  show(500, record("7", garrison));
  EXPECT_EQ(player.text("m_allLabel2"), "40/900");
  // The garrison has 320 troops, but the table row's soldier_max is 200, and the label stops
  // there.
  EXPECT_EQ(player.text("m_peopleLabel2"), "200/200") << "not all of them gather";
  EXPECT_EQ(player.text("m_defenseLabel2"), "250/1000");
  EXPECT_EQ(player.text("m_stateLabel"), "310012");
  EXPECT_FALSE(player.sees("m_getTimeLabel"));
  player.tap("m_getBtn");
  EXPECT_FALSE(player.isEnabled("m_getBtn"));
  player.tick(2);
  // Time alone does not free the button. It waits for the server's answer, which keeps a second
  // tap from collecting twice.
  EXPECT_FALSE(player.isEnabled("m_getBtn"));
  // The settling time equals the clock, 10000 seconds plus the two ticked. The next collection is
  // therefore the full k3 away: 21600 seconds, or 06:00:00. The reward's item is k1.
  reply("civilizationCastle.settle", json(R"({"lastSettleTime": 10002000, "gainCount": "40"})"));
  EXPECT_EQ(asked("PortActController", "flyReward"),
            json(R"([[{"type": "7", "value": {"itemId": "211", "num": "40"}}], false])"));
  EXPECT_EQ(player.text("m_allLabel2"), "0/900");
  EXPECT_EQ(player.text("m_getTimeLabel"), "06:00:00");
  EXPECT_FALSE(player.isEnabled("m_getBtn"));
}

TEST_F(CivFortressInfoViewTest, OpensWhateverStatusItIsSaidToHave) {
  // An unknown status must not keep the popup from opening or its store from being shown.
  show(500, record("7", R"({"status": "22"})"));
  EXPECT_EQ(player.text("m_allLabel2"), "40/900");
}

TEST_F(CivFortressInfoViewTest, TroopsFoldOut) {
  // The dragon d1 refers by base_id to row d, where its name is found. Its friendship of 50 out of
  // 200 makes the 25% below.
  game.data.set("rows", json(R"({"d1": {"base_id": "d", "friendship": "200"}, "d": {"name": "Smoke"},
                                 "h1": {"title": "Sir", "name": "Wulf"}})"));
  show(500, record("7", garrison));
  EXPECT_EQ(player.text("m_troopNum1"), "1/5");
  EXPECT_EQ(player.text("m_troopNum2"), "300/500");
  EXPECT_EQ(player.text("m_troopNum3"), "20/800");
  EXPECT_EQ(player.text("m_troopNum4"), "320/1300");
  EXPECT_FALSE(player.sees("Smoke"));
  player.tap("m_arrow");
  EXPECT_TRUE(player.sees("Smoke"));
  EXPECT_TRUE(player.sees("164330(25%)"));
  EXPECT_TRUE(player.sees("Wulf"));
  EXPECT_EQ(player.text("m_nameLabel"), "Ann");
  // The height is worked out from the row's data without a cell, so it has to grow with what an
  // open row shows, here three kinds of soldiers.
  FortressGarrisonRow row{.troop = readFortress(json(garrison)).army.front(), .isOpen = true};
  EXPECT_EQ(CivFortressInfoCell::sizeOf(row).height, 430);
  player.tap("m_arrow");
  EXPECT_FALSE(player.sees("Smoke"));
}

TEST_F(CivFortressInfoViewTest, ASiteIsBuiltForGold) {
  // The site is finished at 10060 seconds and the clock stands at 10000, hence one minute.
  show(500, record("7", R"({"status": "1", "buildTime": 10060000})"));
  EXPECT_FALSE(player.sees("m_getBaseNode") || player.sees("m_enterButton"));
  EXPECT_EQ(player.text("m_ingLabel2"), "00:01:00");
  // Without gold the tap ends in a hint. With 100 gold it asks first, and the command goes out
  // only after the answer.
  Value(game.data["player"]).set("gold", 0);
  player.tap("m_upButton");
  EXPECT_EQ(game.hints, std::vector<std::string>{"104912"});
  Value(game.data["player"]).set("gold", 100);
  player.tap("m_upButton");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"isGold": 1})"));
  EXPECT_EQ(game.popups.size(), 0u);
  refuse("civilizationCastle.speedUp", "E1");

  // When the time is over, the server is asked, and again after it has refused. Nobody pays any more.
  show(500, record("7", R"({"status": "1", "buildTime": 10060000})"));
  // One tick past the 60 seconds left, the tap must neither open the question nor send a command
  // to pay.
  player.tick(61);
  player.tap("m_upButton");
  EXPECT_EQ(question(), "");
  EXPECT_EQ(sent(), "civilizationCastle.info");
  refuse("civilizationCastle.info", "E1");
  player.tick(5);
  EXPECT_EQ(game.server.sent.size(), 1u);
  // The question is repeated at intervals: fifteen more seconds add one request, not one for each
  // tick.
  player.tick(15);
  EXPECT_EQ(game.server.sent.size(), 2u);
  reply("civilizationCastle.info", record("7", "{}"));
  EXPECT_TRUE(player.sees("m_enterButton"));
}

TEST_F(CivFortressInfoViewTest, WhoIsBackSeesAtOnceHowItStands) {
  show(500, record("7", "{}"));
  show(600, record("8", "{}"));
  // Removing the upper popup brings the one for tile 500 back. It asks the server again, and the
  // reply must reach it and not the fortress that was looked at in between.
  game.popups.removeLast();
  reply("civilizationCastle.info", record("7", R"({"resourceNum": "50"})"));
  EXPECT_EQ(player.text("m_allLabel2"), "50/900");
}

TEST_F(CivFortressInfoViewTest, WhatIsBuiltMeanwhileIsNotGivenUpAsASite) {
  show(500, record("7", R"({"status": "1", "buildTime": 10060000})"));
  player.tap("m_cancelButton");
  // The question about giving up is still open while the building is finished from elsewhere. The
  // buildTime of 9000000 lies 1000 seconds in the past, so the site becomes a fortress.
  fortress().speedUpCivFortress(false, 1, "u");
  reply("civilizationCastle.speedUp", json(R"({"buildTime": 9000000, "isGold": 0})"));
  player.tick(1);
  EXPECT_FALSE(player.sees("m_cancelButton"));
  EXPECT_EQ(player.text("m_enterButton"), "115333");
  game.dialogs.answer(true);
  // A yes to the outdated question sends no removal; the speed-up remains the one command.
  EXPECT_EQ(sent(), "civilizationCastle.speedUp");
}

TEST_F(CivFortressInfoViewTest, StrangersSeeLittleAndPlunder) {
  // The record does contain the garrison, so this checks that the popup itself hides the number
  // from a stranger.
  show(700, record("9", garrison));
  EXPECT_EQ(player.text("m_peopleLabel2"), "******/200");
  EXPECT_FALSE(player.sees("m_listNode") || player.sees("m_getBaseNode"));
  player.tap("310009");
  // The fourth argument is the kind of march, which tells plundering from helping.
  EXPECT_EQ(asked("WorldController", "openMarchDeploy")[3], Value(int{CIVILIZATION_ATTACK}));
  // A stranger's record must not be kept as the player's own fortress.
  EXPECT_FALSE(fortress().getCivFortressInfo());
}

TEST_F(CivFortressInfoViewTest, FriendsHelpAndGoHome) {
  show(600, record("8", "{}"));
  player.tap("115333");
  EXPECT_EQ(asked("WorldController", "openMarchDeploy")[3], Value(int{CIVILIZATION_AID}));
  // With a march of stateType 0 the button opens a screen for that march. With the one that
  // march() sets up, it calls the troops back directly and closes the popup.
  game.data.set("worldMarches", json(R"([{"uuid": "n", "endPointIndex": 600, "stateType": 0, "ownerType": 0}])"));
  player.tap("m_enterButton");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["dict"], json(R"({"marchId": "n"})"));
  march(600);
  player.tap("m_enterButton");
  EXPECT_EQ(asked("WorldMapView", "afterMarchCancel"), json(R"([{"marchId": "m"}])"));
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
