/*
 * Tests the window in which the player types coordinates and a kingdom to jump to. Game state
 * decides what the fields show at first, which kingdoms are accepted and whether the kingdom field
 * is there at all. A jump that is accepted closes the window and stores the input in the world
 * data, where the next window finds it.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class MoveToViewTest : public GameTest {
 protected:
  MoveToViewTest() {
    game.data = json(R"({
      "scene": 11, "manyKingdoms": true, "player": {"currentServerId": 3, "isInSelfServer": true, "serverType": 0},
      "world": {"selfPoint": [12, 34], "m_serverListMap": {"5": {}}, "lastInputX": -1, "lastInputY": -1,
                "lastInputZ": -1}})");
  }
  // Without a mode the window comes through its event, with one it is opened by name with "from"
  // set. Older popups go first, because isOpen only counts them. The casts to void give both
  // branches of the conditional the same type.
  void open(const Value& mode = {}) {
    game.popups.removeAll();
    mode ? void(openWindow("game.WorldMapView.MoveToView", {{"from", mode}}))
         : void(fire("favoriteListMsg", {}, "MoveToViewcreate"));
  }
  std::string fields() {
    std::string texts;
    for (const char* place : {"m_xNode", "m_yNode", "m_zNode"})
      texts += textOf(*player.find(place)->getChildren().back()) + " ";
    return texts;
  }
  void type(const char* x, const char* y, const char* kingdom) {
    player.type("m_xNode", x);
    player.type("m_yNode", y);
    player.type("m_zNode", kingdom);
  }
  bool isOpen() { return game.popups.size() == 1; }
};

TEST_F(MoveToViewTest, ItRemembersWhereThePlayerWent) {
  open();
  // The last input is -1, so the fields fall back to selfPoint and the current server.
  EXPECT_EQ(fields(), "12 34 3 ");
  type("-5", "5000", "5");
  // With no mapSize set, coordinates are cut to the range 0 to 1200.
  EXPECT_EQ(fields(), "0 1200 5 ");
  type("100", "5000", "5");
  EXPECT_EQ(fields(), "100 1200 5 ");
  player.tap("m_GotoBtn");
  EXPECT_FALSE(isOpen());
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint1"), json("[[100, 1200], 5, false]"));
  open();
  EXPECT_EQ(fields(), "100 1200 5 ");
  // On a battlefield the remembered 5 gives way to the current server 3, while x and y are kept.
  Value(game.data["player"]).set("serverType", static_cast<int>(ServerType::BattleField));
  open();
  EXPECT_EQ(fields(), "100 1200 3 ");
}

TEST_F(MoveToViewTest, PlacesThatAreNotThereAreRefused) {
  Value(game.data["world"]).set("mapSize", {{"x", 1000}, {"y", 500}});
  const struct {
    // Each case breaks one rule: x is empty, x equals the width, y equals the height, or the
    // kingdom is neither the player's nor in m_serverListMap. Only the last one is told in words.
    const char *x, *y, *kingdom, *told;
  } cases[] = {{"", "1", "3", ""}, {"1000", "1", "3", ""}, {"1", "500", "3", ""}, {"1", "1", "4", "108757"}};
  for (const auto& c : cases) {
    open();
    type(c.x, c.y, c.kingdom);
    player.tap("m_GotoBtn");
    EXPECT_TRUE(isOpen());
    EXPECT_EQ(player.text("m_hintText"), c.told);
  }
  EXPECT_EQ(game.data["world"]["lastInputX"], Value(-1));
  // The window of the last case is still open. 999 and 499 are the highest coordinates of a map of
  // 1000 by 500.
  type("999", "499", "5");
  player.tap("m_GotoBtn");
  EXPECT_FALSE(isOpen());
}

TEST_F(MoveToViewTest, WhereThereIsOneKingdomOnlyNoneIsAskedFor) {
  const struct {
    ServerType server;
    bool isCross;
    Value mode;
    const char* caption;
  } cases[] = {{ServerType::Normal, false, {}, "108755"},       {ServerType::NeutralLand, true, {}, "165160"},
               {ServerType::DragonBattle, true, {}, "140001"},  {ServerType::BattleField, true, 1, "138038"},
               {ServerType::DragonBattle, false, {}, "108755"}, {ServerType::Normal, false, 1, "108528"}};
  for (const auto& c : cases) {
    Value(game.data["player"]).set("serverType", static_cast<int>(c.server));
    Value(game.data["world"]).set("isCrossMap", c.isCross);
    open(c.mode);
    EXPECT_EQ(player.text("m_kingdom1"), c.caption);
    // 108755 is the caption of the ordinary window, the one case in which a kingdom can be
    // entered.
    EXPECT_EQ(player.front()->find("m_zNode")->isVisible(), std::string(c.caption) == "108755");
  }
  // The last case was opened with mode 1, so the jump goes to LuaController as one tile index, 34
  // * 1201 + 12 = 40846.
  player.tap("m_GotoBtn");
  EXPECT_EQ(asked("LuaController", "gotoWorldTile"), Value::list({34 * 1201 + 12}));
}

TEST_F(MoveToViewTest, TheBookmarksTakeItsPlace) {
  open();
  player.tap("m_favoriteBtn");
  EXPECT_TRUE(isOpen());
  EXPECT_EQ(sent(), "world.favo.get");
}

}  // namespace
}  // namespace kingdom
