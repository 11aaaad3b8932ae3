/*
 * Checks the list of bookmarks kept by FavoriteListController, through the messages the game sends
 * it and through the server's answers. An entry is found by one number made of kingdom and tile:
 * server * 10000000 + point.
 */
#include "game/WorldMapView/FavoriteListController.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class FavoriteListControllerTest : public GameTest {
 protected:
  Value isFavorite(const Value& key) {
    Value data = Value::dictionary();
    // An empty key is left out altogether, which tests a question that names no tile.
    if (key) data.set("FavoriteKey", key);
    return fire("favoriteListMsg", data, "isInFavorite")["flag"];
  }
  void add(const char* entry) { fire("favoriteListMsg", json(entry), "addFavorite"); }
};

TEST_F(FavoriteListControllerTest, TheGameAsksForATileOfAKingdom) {
  EXPECT_EQ(isFavorite(10000012), Value(false));
  EXPECT_FALSE(isFavorite({}));
  add(R"({"point": "12", "server": 1, "name": "Home"})");
  add(R"({"point": 12, "server": 215})");
  add(R"({"point": 12})");
  // Kingdom 215 gives 2150000012, more than a signed 32-bit number holds. Keys may come as number,
  // text or floating point; without a server the key is the bare tile, 12.
  for (const Value& key : {Value(10000012), Value("2150000012"), Value(2150000012.0), Value(12)})
    EXPECT_EQ(isFavorite(key), Value(true)) << key;
  EXPECT_EQ(isFavorite(20000012), Value(false));
  // The same tile and kingdom replace the entry, so the name changes and the size stays 3.
  add(R"({"point": 12, "server": 1, "name": "Castle"})");
  EXPECT_EQ(FavoriteListController::getInstance().getFavoriteList().size(), 3u);
  EXPECT_EQ(FavoriteListController::getInstance().getFavoriteList().at(10000012).name, "Castle");
}

TEST_F(FavoriteListControllerTest, TheServerSaysWhatThereIsAndWhatIsDeleted) {
  add(R"({"point": 99})");
  game.data.set("player", {{"currentServerId", 3}});
  fire("favoriteListMsg", {}, "initFavoriteInfo");
  EXPECT_EQ(lastSent(), json(R"({"server": 3})"));
  refuse("world.favo.get", "E1");
  EXPECT_EQ(isFavorite(99), Value(true)) << "a refusal changes nothing";
  FavoriteListController::getInfo();
  // The answer replaces the whole list, so the local entry 99 goes.
  reply("world.favo.get", json(R"({"favo": [{"point": 1, "server": 3}, {"point": 2, "server": 3}, {"point": 4}]})"));
  EXPECT_EQ(isFavorite(99), Value(false));
  EXPECT_EQ(posted(MSG_WORLD_FAVO_GET).size(), 2u);

  FavoriteListController::delItems({{.tile = 1, .server = 3}, {.tile = 2, .server = 3}});
  EXPECT_EQ(lastSent(), json(R"({"point": [1, 2], "server": [3, 3]})"));
  // Deletion follows the answer, not the request: 2 stays, the unknown 7 is passed over, and 4,
  // with no server beside it, is looked up without a kingdom.
  reply("world.favo.delme", json(R"({"pointArray": [1, 7, 4], "serverArray": [3, 3]})"));
  EXPECT_EQ(isFavorite(30000001), Value(false));
  EXPECT_EQ(isFavorite(30000002), Value(true)) << "the server has not deleted it";
  EXPECT_EQ(isFavorite(4), Value(false));
  EXPECT_EQ(posted(MSG_WORLD_FAVO_GET).size(), 3u);
  fire("purge_controller");
  EXPECT_EQ(isFavorite(30000002), Value(false));
}

}  // namespace
}  // namespace kingdom
