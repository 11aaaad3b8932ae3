/*
 * Tests two things on the world map: the merger button at a throne and the box with which the
 * player places an object. Buttons come and go with the events for created and released cities.
 * Placement needs its data set first and then the startPlaceData event; after that the box is
 * dragged and confirmed or cancelled. Tiles are numbered y * 1201 + x throughout, so the throne
 * 720600 is the point (0, 600).
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "game/WorldMapView/LuaWorldController.h"
#include "game/world/tiles.h"

namespace kingdom {
namespace {

class WorldMapViewTest : public GameTest {
 protected:
  WorldMapViewTest() {
    game.data = json(
        R"({"scene": 11, "testFeatures": {"merge_open_server": true}, "player": {"selfServerId": 4, "crossFightSrcServerId": -1, "officer": ""},
      "world": {"selfPoint": [600, 600]},
      "cities": {"720600": {"cityType": 10, "tileServerId": 4}, "5": {"cityType": 1, "tileServerId": 4}}})");
    throne = city(720600);
  }
  static Value city(int index) { return host("WorldController").call("getCityInfoByIndex", index); }
  static std::size_t buttons() {
    return host("WorldMapView").call("instance").call("getUnBatchLabelNode").object<Node>()->getChildren().size();
  }
  Value throne;
};

TEST_F(WorldMapViewTest, TheMinisterAppliesForAMergerAtTheThrone) {
  Value(game.data["world"]).set("selfPoint", json("[0, 600]"));
  // Announcing the throne twice must not give two buttons, and a city of type 1 gets none.
  fire("on_world_createCity", throne);
  fire("on_world_createCity", throne);
  fire("on_world_createCity", city(5));
  EXPECT_EQ(buttons(), 1u);
  player.tap("167051");
  EXPECT_EQ(game.hints, std::vector<std::string>{"167074"});
  // Without an office the tap only brings a hint; with this one it opens a window.
  Value(game.data["player"]).set("officer", "216000");
  player.tap("167051");
  EXPECT_EQ(game.popups.size(), 1u);
  game.popups.removeAll();
  fire("on_world_releaseCity", throne);
  EXPECT_EQ(buttons(), 0u);

  Value(game.data["player"]).set("crossFightSrcServerId", 5);
  fire("on_world_createCity", throne);
  EXPECT_EQ(buttons(), 0u) << "the throne of another kingdom";
  // Now the throne belongs to the kingdom the player counts as, 5, so the empty feature list is
  // the only reason left for having no button.
  throne.setProperty("tileServerId", 5);
  game.data.set("testFeatures", Value::dictionary());
  fire("on_world_createCity", throne);
  EXPECT_EQ(buttons(), 0u);
}

class PlacementTest : public WorldMapViewTest {
 protected:
  /// The game shows the map and lets the search begin.
  void start() {
    // The data must be there before the event, or the event opens nothing. The place callback
    // receives a tile index, which is kept as a point in placed.
    LuaWorldController::setPlaceData(
        {.createPicture = [] { return make<Node>(); }, .place = [this](std::int64_t tile) { placed = pointOf(tile); }});
    fire("onWorldControllerEvent", {}, "startPlaceData");
    player.tick(1);
  }
  bool canConfirm() { return std::dynamic_pointer_cast<ControlButton>(player.find("confirm"))->isEnabled(); }
  std::optional<TilePoint> placed;
};

TEST_F(PlacementTest, ThePlayerIsTakenHomeFirst) {
  fire("onWorldControllerEvent", {}, "startPlaceData");
  EXPECT_EQ(game.popups.size(), 0u) << "there is nothing to place";
  game.data.set("scene", 1);
  LuaWorldController::setPlaceData({});
  // The player is in another scene, so the game first goes to the map at home: 600 * 1201 + 600 =
  // 721200. The flag in the world data records that something waits to be placed.
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 721200]"));
  EXPECT_EQ(game.data["world"]["beHasPlaceData"], Value(true));
}

TEST_F(PlacementTest, AnObjectStandsWhereItsFourTilesAreFree) {
  start();
  EXPECT_TRUE(canConfirm());
  // The box is 512 wide, so this point lies in its middle, clear of the edges.
  const Point middle = player.find("confirm")->getParent()->convertToWorldSpace({256, 128});
  const auto drag = [&](Point way) {
    engine.touch(TouchPhase::Began, middle);
    engine.touch(TouchPhase::Moved, middle + way);
    engine.touch(TouchPhase::Ended, middle + way);
  };
  drag({19, 0});
  player.tap("confirm");
  EXPECT_EQ(game.popups.size(), 0u);
  // Stops the test here if nothing was placed, because reading an empty optional is undefined.
  ASSERT_TRUE(placed);
  const TilePoint free = *placed;

  // Occupies the diagonal neighbour of the tile that was reported, which is one of the four tiles
  // the object needs.
  Value(game.data["cities"]).set(std::to_string(tileAt(free + TilePoint{-1, -1})), Value::dictionary());
  start();
  EXPECT_FALSE(canConfirm());
  player.tap("confirm");
  EXPECT_EQ(game.popups.size(), 1u) << "a button that is off closes nothing";
  drag({0, -128});  // a tile down the screen
  EXPECT_TRUE(canConfirm());
  player.tap("cancel");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(PlacementTest, TheMapScrollsUnderABoxAtTheEdge) {
  start();
  const auto box = player.find("confirm")->getParent();
  const auto map = engine.scene().find("worldMap");
  const Point middle = box->convertToWorldSpace({256, 128});
  const double before = map->getPositionX();
  engine.touch(TouchPhase::Began, middle);
  // The box stops with its right side at the screen's edge, and the one move event shifts the map
  // by 15 the other way. Lifting the finger leaves the box open; a tap outside it closes it.
  engine.touch(TouchPhase::Moved, middle + Point{2000, 0});
  EXPECT_EQ(box->getPositionX(), engine.getScreenSize().width - 512);
  EXPECT_EQ(map->getPositionX(), before - 15);
  engine.touch(TouchPhase::Ended, middle + Point{2000, 0});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tapAt({1, 1});
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
