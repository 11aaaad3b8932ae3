/*
 * Plays the panels that show who garrisons the miracle and the sentry tower. Opening a panel sends
 * a request for details, and a test answers it with armies, a troop limit and an owner, then reads
 * the texts and taps the rows. Whether the player sees names, may join or may send armies home
 * follows from comparing his server, alliance, rank and uid with that answer and with the tile's
 * data on the map. Moving the clock drives the countdowns and makes an open panel notice changes
 * of the tile.
 */
#include "game/world/TileFixture.h"

namespace kingdom {
namespace {

/// The garrisons of the miracle (tile 50) and of a sentry tower (52), as the king of kingdom 7 sees them.
class GarrisonTest : public TileTest {
 protected:
  GarrisonTest() {
    for (const char* panel : {"MiracleInfoDetailView", "NeutralTowerDetailView"})
      place(panel, "m_infoList", {0, 0}, {640, 700});
    // Five cells of 140 fit into the list's 700, enough for the three armies of the longest answer
    // without scrolling.
    layouts["MiracleInfoDetailCell"].size = Size{640, 140};
    place("MiracleInfoDetailCell", "m_BtnRepatriate", {0, 0}, {120, 50});
    for (const char* label : {"m_nameTxt", "m_armyNum", "m_statusTxt"})
      layouts["MiracleInfoDetailCell"].places[label].parent = "m_moveNode";
    layouts["MiracleInfoDetailCell"].places["m_tipTxt"].parent = "m_unUseNode";
    game.data = json(R"({
      "scene": 11,
      "player": {"uid": "1", "name": "Ann", "officer": "216000", "selfServerId": 7, "crossFightSrcServerId": 7,
                 "allianceId": "a1"},
      "rows": {"900": {"name": "East tower", "base_desc": "5", "base_num": "10;20", "icon": "guard"}},
      "cities": {
        "50": {"cityType": 100, "luaType": 101, "tileServerId": 99,
               "data": {"name": "Peak", "owner": 7, "worldid": 98, "state": 5, "curdef": 50, "maxdef": 100, "speed": 1,
                        "starttime": 1000000, "updatetime": 1060000}},
        "52": {"cityType": 100, "luaType": 105, "tileServerId": 99,
               "data": {"itemid": "900", "owner": 7, "worldid": 98, "uuid": "t1"}}}})");
    // The clock counts seconds while the tile holds milliseconds: 1000 is the miracle's starttime
    // of 1000000, and its updatetime lies 60 s later.
    game.clocks.set(1000);
  }

  void openMiracle() { openPanel("game.KingdomMiracle.MiracleDetailView", {{"index", 50}}); }
  void openTower() { openPanel("game.NeutralLand.NeutralTowerDetailView", {{"index", 52}}); }
  // An army that has already arrived, as 500000 ms is before the clock's 1000 s. Its soldiers are
  // the same 1500 whatever totalTroops says, so the sum in the title can't be mistaken for the
  // list in an unfolded row.
  static Value army(const char* uid, int server, int troops) {
    return {{"uid", uid},
            {"name", std::string("P") + uid},
            {"uuid", std::string("army") + uid},
            {"serverId", server},
            {"totalTroops", troops},
            {"arrivalTime", 500000},
            {"soldiers", json(R"([{"armyId": "107003", "count": 1500, "star": 2}])")}};
  }
  static Value detail(const Value& armies, int most, const Value& owner) {
    return {{"army", armies}, {"maxSoldiers", most}, {"owner", owner}};
  }
  static Value ours() { return json(R"({"serverId": "7", "allianceId": "a1"})"); }
};

TEST_F(GarrisonTest, TheMiracleTellsHowItStands) {
  openMiracle();
  EXPECT_EQ(lastSent(), json(R"({"worldid": 98})"));
  EXPECT_EQ(player.text("m_statLabel"), "Peak(7)");
  EXPECT_EQ(player.text("m_defLabel2"), "50/100");
  EXPECT_EQ(player.text("m_troopLabel1"), "165081");
  // In state 3 the value climbs from curdef to maxdef between starttime and updatetime: after 30
  // of 60 s it is 50 + 50 / 2 = 75, and 30 s are left to show.
  game.data["cities"]["50"]["data"].set("state", 3);
  player.tick(30);
  EXPECT_EQ(player.text("m_defLabel2"), "75/100");
  EXPECT_EQ(player.text("m_troopLabel2"), "00:00:30");
}

TEST_F(GarrisonTest, ThoseWhoHoldTheMiracleSeeItsGarrisonAndJoinItInPeace) {
  openMiracle();
  // 60 + 30 make the 90 in the title. Ten places are free and the miracle is at peace, so the row
  // for joining is offered.
  reply("miracle.detail", detail(Value::list({army("2", 7, 60), army("1", 7, 30)}), 100, ours()));
  EXPECT_EQ(player.text("m_tipsLabel"), "165042(90/100)");
  EXPECT_EQ(player.text("m_nameTxt"), "P2(#7)");
  player.tap("m_tipTxt");
  EXPECT_EQ(asked("WorldController", "openMarchDeploy"), json("[50, 0]"));

  game.data["cities"]["50"]["data"].set("state", 2);
  player.tick(1);
  openMiracle();
  reply("miracle.detail", detail(Value::list({army("2", 7, 60)}), 100, ours()));
  EXPECT_FALSE(player.sees("m_tipTxt")) << "nobody joins while it defends itself";
  EXPECT_EQ(player.text("m_statusTxt"), "165279");

  openMiracle();
  // 160 troops exceed the limit of 100, and the title stops at the limit. The owner's server is 8
  // and the player's is 7, so the names stay hidden although the answer holds an army.
  reply("miracle.detail", detail(Value::list({army("2", 7, 160)}), 100, json(R"({"serverId": 8})")));
  EXPECT_EQ(player.text("m_tipsLabel"), "165042(100/100)");
  EXPECT_FALSE(player.sees("m_nameTxt"));
}

TEST_F(GarrisonTest, TheKingSendsHisPeopleHome) {
  openMiracle();
  // One army for each case: a subject's, the player's own with uid 1, and one from server 8, which
  // he doesn't rule. Only the first may be sent home.
  const Value armies = Value::list({army("2", 7, 60), army("1", 7, 30), army("3", 8, 10)});
  reply("miracle.detail", detail(armies, 90, ours()));
  player.tap("P1(#7)");
  EXPECT_TRUE(player.sees("1,500"));
  EXPECT_FALSE(player.sees("115157")) << "his own army";
  player.tap("P3(#8)");
  EXPECT_FALSE(player.sees("115157")) << "another king's";
  player.tap("P2(#7)");
  player.tap("115157");
  // A second tap must not order the army home twice: a single retreat request stands among the
  // requests for details.
  player.tap("115157");
  EXPECT_EQ(sent(), "miracle.detail kingdom.member.retreat.building miracle.detail miracle.detail");
  reply("miracle.detail", detail(Value::list({army("1", 7, 30)}), 90, ours()));
  EXPECT_FALSE(player.sees("1,500")) << "all are folded in";
}

TEST_F(GarrisonTest, AnArrivalIsCountedDownAndBringsNews) {
  openMiracle();
  Value late = army("2", 8, 60);
  // At 1000000 ms there are 4.2 s left, shown as 5 because the countdown rounds up. After 6 s the
  // army is there and the garrison is asked for anew.
  late.set("arrivalTime", 1004200);
  reply("miracle.detail", detail(Value::list({late}), 90, ours()));
  EXPECT_EQ(player.text("m_statusTxt"), "165277\n165278(00:00:05)");
  player.tick(6);
  EXPECT_EQ(sent(), "miracle.detail miracle.detail");
}

TEST_F(GarrisonTest, TheKingNamesTheMiracle) {
  openMiracle();
  player.tap("btn_changeName");
  player.type("m_nameNode", "Summit");
  // The check of the typed name is expected after 1.5 s. The rest follows in turn: its answer, the
  // button, the confirmed question, and the reply that brings the name and the player's new gold.
  player.tick(1.5);
  EXPECT_EQ(lastSent(), json(R"({"nickName": "Summit", "worldid": 98})"));
  reply("pvp.kingdom.miracle.name.check", json(R"({"exist": 0, "length": 6})"));
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  reply("pvp.kingdom.miracle.name.set", json(R"({"nickName": "Summit", "gold": 5})"));
  EXPECT_EQ(game.data["player"]["gold"], Value(5));
  player.tick(0.1);
  EXPECT_EQ(player.text("m_statLabel"), "Summit(99)");

  game.popups.removeAll();
  // His rank is unchanged, but he now fights for 8 while 7 owns the miracle, so he may not name
  // it.
  game.data["player"].set("crossFightSrcServerId", 8);
  openMiracle();
  EXPECT_FALSE(player.sees("btn_changeName"));
}

TEST_F(GarrisonTest, AlliesSeeTheTowersGarrisonAndJoinIt) {
  openTower();
  EXPECT_EQ(player.text("m_statLabel"), "East tower(7)");
  // Row 900, found through the tile's itemid, supplies the name and the text; its base_num "10;20"
  // is split to fill two places.
  EXPECT_TRUE(player.sees("5(10, 20)"));
  EXPECT_EQ(lastSent(), json(R"({"worldid": 98, "uuid": "t1"})"));
  // 60 of 61 leaves one place, so joining is offered; with a limit of 60 it is not. An owner from
  // alliance a2 hides the names altogether.
  reply("neutral.tower.detail", detail(Value::list({army("2", 7, 60)}), 61, ours()));
  EXPECT_EQ(player.text("m_nameTxt"), "P2");
  player.tap("m_tipTxt");
  EXPECT_EQ(asked("WorldController", "openMarchDeploy"), json("[52, 0]"));

  openTower();
  reply("neutral.tower.detail", detail(Value::list({army("2", 7, 60)}), 60, ours()));
  EXPECT_FALSE(player.sees("m_tipTxt")) << "it is full";
  openTower();
  reply("neutral.tower.detail", detail(Value::list({army("2", 7, 60)}), 61, json(R"({"allianceId": "a2"})")));
  EXPECT_FALSE(player.sees("m_nameTxt"));
}

TEST_F(GarrisonTest, EverybodySeesTheLandsOwnSoldiers) {
  game.data["cities"]["52"]["data"].set("configId", "77");
  openTower();
  // This answer has neither armies nor an owner. The soldiers form one row under the tower's name,
  // counted as 30 + 12 = 42, and unfolding it shows no button for sending them home.
  reply("neutral.tower.detail",
        json(R"({"soldiers": [{"armyId": "107003", "count": 30}, {"armyId": "107004", "count": 12}]})"));
  EXPECT_EQ(player.text("m_nameTxt"), "East tower");
  EXPECT_EQ(player.text("m_armyNum"), "108557:42");
  player.tap("m_nameTxt");
  EXPECT_TRUE(player.sees("30"));
  EXPECT_FALSE(player.sees("115157"));
}

TEST_F(GarrisonTest, WhoLosesTheMiracleSeesNoGarrisonAnyMore) {
  openMiracle();
  reply("miracle.detail", detail(Value::list({army("2", 7, 60)}), 90, ours()));
  // The temporary Value still refers to the tile's own data, so the open panel finds the new owner
  // at the next tick.
  Value(game.data["cities"]["50"]["data"]).set("owner", 8);
  player.tick(1);
  EXPECT_EQ(player.text("m_statLabel"), "Peak(8)");
  EXPECT_FALSE(player.sees("btn_changeName"));
  reply("miracle.detail", detail(Value::list({army("3", 8, 60)}), 90, json(R"({"serverId": 8})")));
  EXPECT_FALSE(player.sees("m_nameTxt"));
}

}  // namespace
}  // namespace kingdom
