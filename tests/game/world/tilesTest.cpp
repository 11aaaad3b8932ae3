/*
 * Registers a kind of tile and checks that the global functions open, draw and name tiles through
 * what is registered. The city data mixes known, locked and unknown kinds, so each way of finding
 * nothing has a tile of its own.
 */
#include "game/world/tiles.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

// Registration happens when this constant is built, before any test runs. A locked tile has no
// popup, while drawing always gives two nodes.
const RegisterTile tower{
    WorldCityType::AllianceTower,
    {.open = [](const WorldTile& tile) { return tile.data["locked"].flag() ? nullptr : make<Node>(); },
     .draw =
         [](const WorldTile&) {
           return std::vector<Ref<Node>>{make<Node>(), make<Node>()};
         }}};

class TilesTest : public GameTest {
 protected:
  TilesTest() {
    game.data = json(R"({"scene": 11,
      "texts": {"165009": "Miracle", "5001": "Old mine"},
      "rows": {"7001": {"level": "3", "name": "5001"}, "200101": {"name": "Bread"}},
      "cities": {
        "1": {"cityType": 20}, "2": {"cityType": 20, "luaType": 101, "data": {"locked": true}}, "3": {"cityType": 10},
        "4": {"cityType": 100}, "5": {"cityType": 100, "luaType": 101},
        "6": {"cityType": 100, "luaType": 104, "data": {"id": 7001}}, "7": {"cityType": 104},
        "8": {"cityType": 105, "data": {"itemid": 200101}}}})");
  }
};

TEST_F(TilesTest, AKindThatTheLayerKnowsIsOpenedAndDrawn) {
  EXPECT_TRUE(callGlobal("createLuaTile", Arguments::of(1)).object<Node>());
  EXPECT_EQ(callGlobal("addLuaWorldUnderNode", Arguments::of(1)).size(), 2u);
  // Tile 2 is locked, 3, 4 and 5 are of kinds that were not registered, and 99 has no city at all.
  for (const int none : {2, 3, 4, 5, 99}) EXPECT_FALSE(callGlobal("createLuaTile", Arguments::of(none))) << none;
  game.data.set("scene", 1);
  EXPECT_FALSE(callGlobal("addLuaWorldUnderNode", Arguments::of(1)));
}

TEST_F(TilesTest, BookmarksAreCalledWhatStandsThere) {
  // Tile 6 joins the level from its row with the text behind the name 5001, while tile 8 uses the
  // name in the item's row as it stands. An empty value means that the tile gets no name from
  // here.
  const std::pair<int, Value> cases[] = {{1, {}}, {3, {}},      {4, {}}, {5, "Miracle"}, {6, "Lv.3 Old mine"},
                                         {7, {}}, {8, "Bread"}, {99, {}}};
  for (const auto& [tile, name] : cases)
    EXPECT_EQ(callGlobal("getFavoriteTileName", Arguments::of(Value{{"cityIndex", tile}})), name) << tile;
}

}  // namespace
}  // namespace kingdom
