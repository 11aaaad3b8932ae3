/*
 * Checks the bookmark window and the rules beneath it, which group the entries and choose their
 * pictures. The window asks the server for the list each time it is opened and shows the titles of
 * four groups with at most one unfolded. From there a bookmark leads to its tile, opens its editor
 * or is chosen for deletion. open() plays the request and its answer, and listed() tells what
 * stands on the screen.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "engine/Control.h"
#include "game/WorldMapView/favoriteRules.h"

namespace kingdom {
namespace {

TEST(FavoriteRules, GroupsShowTheNewestFirst) {
  std::map<std::int64_t, Favorite> favorites;
  // Groups 0 to 3 are kept even when empty; 4 and -1 fall away. Within group 1 the times 9, 5 and
  // none give the order 3, 1, 2.
  for (const Favorite& favorite : {Favorite{.tile = 1, .group = 1, .createTime = 5}, Favorite{.tile = 2, .group = 1},
                                   Favorite{.tile = 3, .group = 1, .createTime = 9}, Favorite{.tile = 4, .group = 4},
                                   Favorite{.tile = 5, .group = -1}, Favorite{.tile = 6, .group = 3}})
    favorites[favorite.key()] = favorite;
  std::string shown;
  for (const auto& group : groupFavorites(favorites)) {
    for (const auto& favorite : group) shown += std::to_string(favorite.tile);
    shown += ";";
  }
  EXPECT_EQ(shown, ";312;;6;");
}

TEST(FavoriteRules, PicturesShowTheKindOfTile) {
  // What a resource number means depends on the kind: 4 has a picture under kind 3 but falls back
  // to the general one under 18. Kinds and resources without a picture of their own get that same
  // fallback.
  const struct {
    int kind;
    std::int64_t resource;
    FavoritePicture expected;
  } cases[] = {{1, 9, {"quest_BigCastle_icon1.png"}},    {3, 5, {"world_gold.png", 0.75, -15}},
               {3, 4, {"quest_Mithril Mine_icon1.png"}}, {3, 6, {"orignal_tile_allpic.png"}},
               {12, 0, {"dj_7.png", 0.75, 25}},          {18, 3, {"territory_resource_food.png"}},
               {18, 4, {"orignal_tile_allpic.png"}},     {44, 0, {"barbarian_lv1.png", 1.2}},
               {45, 0, {"orignal_tile_allpic.png"}}};
  for (const auto& c : cases) {
    const Favorite favorite{.kind = static_cast<WorldCityType>(c.kind), .resource = c.resource};
    EXPECT_EQ(pictureOf(favorite), c.expected) << c.kind << " " << c.resource;
  }
}

class FavoriteListViewTest : public GameTest {
 protected:
  FavoriteListViewTest() {
    layouts["Lua_FavoriteList"].places = {{"m_listNode", {.size = Size{640, 800}}},
                                          {"m_bottomNode", {.size = Size{640, 80}}},
                                          {"m_select", {.parent = "m_bottomNode"}},
                                          {"m_unselect", {.parent = "m_bottomNode"}}};
    layouts["Lua_FavoriteGroup"].size = {640, 60};
    layouts["Lua_FavoriteCell"].size = {640, 170};
    place("Lua_FavoriteCell", "m_infoBtn", {560, 10}, {60, 60});
    place("Lua_FavoriteCell", "m_unselect", {20, 10}, {60, 60});
    place("Lua_FavoriteCell", "m_select", {20, 10}, {60, 60});
    game.data = json(R"({"scene": 11, "world": {"selfPoint": [0, 0]}, "player": {"selfServerId": 5}})");
  }
  void open() {
    // Closes what an earlier call has left, so that the names searched for belong to the new
    // window.
    game.popups.removeAll();
    fire("openFavoriteListView");
    // Mine and Foe share a tile number but not a kingdom, so they must stay two entries. Lost has
    // type 4, outside the groups, and must never be listed.
    reply("world.favo.get", json(R"({"favo": [
      {"point": 40826, "name": "Mine", "type": 0, "server": 5, "createTime": 2},
      {"point": 40826, "name": "Foe", "type": 0, "server": 6, "createTime": 1},
      {"point": 7, "name": "Friend", "type": 2, "server": 5}, {"point": 8, "name": "Lost", "type": 4}]})"));
  }
  /// What is listed: the titles of groups and the names below them.
  std::string listed() {
    std::string names;
    for (const char* name : {"108505", "Mine", "Foe", "108506", "108520", "Friend", "104738", "Lost"}) {
      // The quotes make it match a whole text, not a part of one. The result follows the order of
      // the names above, so it tells what is shown but not where.
      if (sceneText(*player.front()).find("\"" + std::string(name) + "\"") != std::string::npos)
        names += name + std::string(" ");
    }
    return names;
  }
};

TEST_F(FavoriteListViewTest, OneGroupIsOpenAndRemembered) {
  fire("openFavoriteListView");
  EXPECT_EQ(listed(), "");
  EXPECT_TRUE(player.tapAt({639, 851})) << "the map below must not hear it";
  open();
  EXPECT_EQ(listed(), "108505 Mine Foe 108506 108520 104738 ");
  EXPECT_EQ(player.text("m_floorLabel"), "2");
  // The tile number becomes coordinates in rows of 1201: 40826 = 33 * 1201 + 1193.
  EXPECT_EQ(player.text("m_coorLabel"), " X:1193 Y:33 K:5");
  EXPECT_EQ(player.text("m_coorLabel#2"), " X:1193 Y:33");
  player.tap("108520");
  EXPECT_EQ(listed(), "108505 108506 108520 Friend 104738 ");
  // A slight drag on a title is scrolling and must not fold the group.
  player.drag("108520", {0, 13});
  EXPECT_EQ(listed(), "108505 108506 108520 Friend 104738 ");
  player.tap("108520");
  EXPECT_EQ(listed(), "108505 108506 108520 104738 ");
  open();
  // Folding the group did not forget it: the new window opens with the last one that was unfolded.
  EXPECT_EQ(listed(), "108505 108506 108520 Friend 104738 ");
}

TEST_F(FavoriteListViewTest, AnAnswerThatNobodyHeardIsAskedForAgain) {
  fire("openFavoriteListView");
  openPanel("game.sample.SampleMainView");
  // The answer arrives while another panel covers the window, so the window has to ask again when
  // it comes back.
  reply("world.favo.get", json(R"({"favo": [{"point": 7, "name": "Friend", "type": 0, "server": 5}]})"));
  game.popups.removeLast();
  EXPECT_EQ(sent(), "world.favo.get world.favo.get");
}

TEST_F(FavoriteListViewTest, ABookmarkLeadsToItsTileInItsKingdom) {
  open();
  EXPECT_TRUE(player.find("m_newSprite#2"));
  // The touch begins just inside the row, and 5 to the left is already outside, so letting go
  // there must not count as a tap.
  const Point edge = player.find("m_touchNode#2")->convertToWorldSpace({1, 1});
  engine.touch(TouchPhase::Began, edge);
  engine.touch(TouchPhase::Ended, edge - Point{5, 0});
  EXPECT_EQ(game.popups.size(), 1u) << "the finger has left it";
  player.tap("Foe");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint"), json("[[1193, 33], 6]"));
  EXPECT_EQ(game.data["world"]["openTargetIndex"], Value(40826));
  // In another scene there is no map to move, so the kingdom is stored for the map that opens
  // next.
  game.data.set("scene", 1);
  open();
  player.tap("Foe");
  EXPECT_EQ(game.data["player"]["currentServerId"], Value(6)) << "the map opens in that kingdom";
  open();
  EXPECT_THROW(player.find("m_newSprite"), Error) << "both lie on tiles of that number";
  player.tap("m_infoBtn");
  EXPECT_EQ(asked("AddFavorite", "create"), json(R"([40826, "Mine", 0, false])"));
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(FavoriteListViewTest, ChosenBookmarksAreDeleted) {
  open();
  player.tap("m_checkbtn");
  // While choosing, a tap on the name neither leads to the map nor marks the row, as the hint
  // below shows.
  player.tap("Mine");
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_delBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"108906"});
  // The two rows of the open group hold the first two boxes, so the third is the one below the
  // list. It also takes Friend from a folded group, which makes 3.
  player.tap("m_unselect#3");  // below the list, for all
  EXPECT_EQ(player.text("m_delNum"), "(3)");
  player.tap("m_select");
  EXPECT_EQ(player.text("m_delNum"), "(2)");
  player.tap("m_delBtn");
  game.dialogs.answer(true);
  // Both arrays go by position. Friend comes before Foe because the entries run by key, with
  // kingdom 5 before 6.
  EXPECT_EQ(lastSent(), json(R"({"point": [7, 40826], "server": [5, 6]})"));
  reply("world.favo.delme", json(R"({"pointArray": [7, 40826], "serverArray": [5, 6]})"));
  // Foe is deleted by tile and kingdom together, so Mine on the same tile number stays.
  EXPECT_EQ(listed(), "108505 Mine 108506 108520 104738 ");
  EXPECT_EQ(player.text("m_delNum"), "(0)");
  player.tap("m_checkokbtn");
  EXPECT_THROW(player.find("m_unselect"), Error);
}

}  // namespace
}  // namespace kingdom
