/*
 * Checks a tile of the resource battle on the map, from its buttons to the march or window they
 * open, and the page of the activity. What a tile offers follows from three things in the game's
 * data: the state of the battle, what is left in the tile and the march that stands on it. Tests
 * change these and open the tile again, or change them while it is open to see whether a tap looks
 * at the present state. The page uses the same data and leads to the centre of the battle.
 */
#include "game/world/TileFixture.h"

namespace kingdom {
namespace {

constexpr int tile = 77;

class NewResBattleTileTest : public TileTest {
 protected:
  NewResBattleTileTest() {
    // The city is one level below the minimum of 10 set further down, so a test that wants to
    // occupy the tile has to raise it. The end at 1060 leaves 60 seconds on the clock.
    game.data = json(R"({
      "scene": 11, "cityLevel": 9, "switches": {"new_spr_open": true}, "world": {"selfPoint": [12, 0]},
      "rows": {"57158": {"id": "57158", "type": "38"}, "501": {"name": "Silver vein", "reward": "r1", "quality": "2"}},
      "rewards": {"r1": [{"type": 0, "value": 300}]},
      "activities": {"57158": {"id": "57158", "type": 38, "state": 2, "endTime": 1060, "centerPoint": 500}},
      "cities": {"77": {"cityType": 100, "luaType": 107, "tileServerId": 3,
                        "data": {"t1": "501", "resInitValue": 1200}}}})");
    game.clocks.set(1000);
    fire("on_init_data", json(R"({"newResourceBattle": {"minLv": 10}})"));
  }
  void setState(int state) {
    // The copy shares its contents with the game's data, so setting a field here changes the
    // activity itself.
    Value battle = game.data["activities"]["57158"];
    battle.set("object", {}).set("state", state);
  }
  void march(int state, int owner) {
    // The list is replaced, so at most one march is known at a time. State 1 makes its owner the
    // holder of the tile, and with state 0 the tile is still free. Owner 0 is the player.
    game.data.set("worldMarches",
                  Value::list({{{"uuid", "m"}, {"endPointIndex", tile}, {"stateType", state}, {"ownerType", owner}}}));
  }
  std::string open() { return TileTest::open(tile); }
};

TEST_F(NewResBattleTileTest, ButtonsDependOnTheHolderAndTheState) {
  // The texts list the place and name of the buttons, followed by the line of the tile. Occupying,
  // 108720, is offered in state 2 alone and only while something is left.
  const struct {
    int state, left;
    const char* expected;
  } free[] = {{0, 5, "1:108730 149644(00:01:00)"},
              {1, 5, "1:108730 149645(00:01:00)"},
              {2, 5, "2:108730 3:108720 "},
              {2, 0, "1:108730 149647"}};
  for (const auto& c : free) {
    setState(c.state);
    Value(game.data["cities"]["77"]["data"]).set("resInitValue", c.left);
    EXPECT_EQ(open(), c.expected) << c.state << " " << c.left;
  }
  // The loop above ends with state 2 and nothing left, so a held tile keeps its buttons even when
  // it is empty.
  const std::pair<int, const char*> held[] = {
      {0, "2:115331 3:108725 "}, {1, "2:115331 3:108721 "}, {2, "1:108721 2:115331 3:108723 "}};
  for (const auto& [owner, expected] : held) {
    march(1, owner);
    EXPECT_EQ(open(), expected) << owner;
  }
  // Without an activity the tile reads as in state 0, with no time left.
  game.data.set("activities", {}).set("worldMarches", {});
  EXPECT_EQ(open(), "1:108730 149644(00:00:00)");
}

TEST_F(NewResBattleTileTest, ItIsOccupiedOnceByALargeEnoughCity) {
  open();
  player.tap("108720");
  EXPECT_EQ(game.hints, std::vector<std::string>{"153016(10)"});
  game.data.set("cityLevel", 10);
  // The player's own march is already on its way to the tile, so a second one is turned down
  // although the level is now enough.
  march(0, 0);
  open();
  player.tap("108720");
  EXPECT_EQ(game.hints, std::vector<std::string>{"153017"});
  // A march of somebody else that has not arrived doesn't stand in the way.
  march(0, 2);
  open();
  player.tap("108720");
  EXPECT_EQ(asked("WorldController", "openMarchDeploy"), json("[77, 0]"));
  EXPECT_EQ(game.data["world"]["m_alertStateFlag"], Value(1));
  EXPECT_FALSE(popup->isRunning());
}

TEST_F(NewResBattleTileTest, WhatAnotherPlayerHasTakenMeanwhileIsAttacked) {
  game.data.set("cityLevel", 10).set("protectWarning", "Your protection ends.");
  for (const int holder : {1, 2}) {
    game.data.set("worldMarches", {});
    open();
    // The tile was free when it was opened, so the button still says to occupy. The tap has to
    // look at the marches again and must not send troops at once.
    march(1, holder);
    player.tap("108720");
    EXPECT_FALSE(asked("WorldController", "openMarchDeploy")) << holder;
  }
  // Leaving protection needs a yes first. The flag is then 2, for an attack, where occupying a
  // free tile gives 1.
  game.dialogs.answer(true);
  EXPECT_TRUE(asked("WorldController", "openMarchDeploy"));
  EXPECT_EQ(game.data["world"]["m_alertStateFlag"], Value(2));
}

TEST_F(NewResBattleTileTest, TheHoldersProfileOpensOnceItIsKnown) {
  march(1, 2);
  open();
  EXPECT_EQ(lastSent(), json(R"({"point": 77, "serverId": 3})"));
  // Answers for other tiles come as the same news. Taking this one would open the profile of a
  // wrong player.
  game.notifications.post("GET_WORLD_DETAIL_CMD_BACK", {{"uid", "another tile's"}});
  player.tap("108721");
  EXPECT_FALSE(asked("LuaController", "openPopViewInLua"));
  reply("world.get.detail", {{"uid", "9"}});
  player.tap("108721");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "RoleInfoView", "uid": "9"}])"));
  EXPECT_FALSE(popup->isRunning());
}

TEST_F(NewResBattleTileTest, TheMapAndAWindowTellWhatItIs) {
  EXPECT_EQ(callGlobal("addLuaWorldUnderNode", Arguments::of(tile)).size(), 2u);
  // The name comes from row 501, which the tile names in t1.
  EXPECT_EQ(callGlobal("getFavoriteTileName", Arguments::of(Value{{"cityIndex", tile}})), Value("Silver vein"));
  march(1, 0);
  open();
  player.tap("115331");
  EXPECT_EQ(player.text("m_titleLabel"), "Silver vein 1,200");
  player.tick(1);
  EXPECT_TRUE(player.find("X300"));
}

class NewResBattleActivityViewTest : public NewResBattleTileTest {
 protected:
  NewResBattleActivityViewTest() {
    layouts["ActivityResBattleViewNew"].places["m_btn"] = {.position = Point{300, 300}};
    place("ActivityShowCellModel", "m_touchNode", {-40, -40}, {80, 80});
  }
  void openPage() {
    // Windows left from a page before would spoil the count of windows and take the taps.
    game.popups.removeAll();
    fire("open_ActivityViewPlus", {{"id", "57158"}});
  }
};

TEST_F(NewResBattleActivityViewTest, ShowsWhatIsLeftAndTheWay) {
  openPage();
  // Id 501 has quality 2, so its 7 are in the second line. Id 9 has no row and counts in the sum
  // alone, which makes 8.
  reply("newResourcebattle.activity.show", {{"remainResInfo", "501;7|9;1"}});
  EXPECT_TRUE(
      player.find("149603\n149604\n149650(149605, 0)\n149650(149606, 7)\n149650(149607, 0)\n"
                  "149650(149608, 0)\n149650(149609, 0)\n149650(149610, 0)\n"));
  EXPECT_EQ(player.text("m_numLabel"), "8");
  EXPECT_EQ(player.text("m_cutDownTipLabel"), "149649");
  player.tick(70);
  EXPECT_EQ(player.text("m_cutDownLabel"), "00:00:00");
  // The node reaches 40 to either side of its middle, so a finger moved by 45 ends outside and one
  // moved by 30 still inside.
  player.drag("m_touchNode#2", {45, 0});
  EXPECT_EQ(game.popups.size(), 1u) << "the finger has left it";
  player.drag("m_touchNode#2", {30, 0});
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint"), json("[[500, 0]]"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(NewResBattleActivityViewTest, TheButtonLeadsToTheBattleOrHome) {
  game.data.set("scene", 1);
  openPage();
  player.tap("m_btn");
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 500]"));
  // Without a centre the way leads to the player's own point, 12, instead of 500.
  Value(game.data["activities"]["57158"]).set("centerPoint", {});
  setState(1);
  openPage();
  EXPECT_TRUE(player.find("149602"));
  player.tap("m_btn");
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 12]"));
  setState(0);
  openPage();
  EXPECT_FALSE(player.front()->find("m_btn")->isVisible());
}

}  // namespace
}  // namespace kingdom
