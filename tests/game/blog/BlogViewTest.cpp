/*
 * Checks the news page: how entries are split into pages, when the paging buttons appear, how a
 * corrected entry replaces the old one, and where links in the text lead. Entries arrive as the
 * reply to blog.info, which the fixture builds with a fixed time. Links are followed directly
 * through followNewsLink, and the calls it makes on other controllers are recorded and compared.
 */
#include "GameFixture.h"
#include "engine/ScrollView.h"
#include "game/blog/BlogManager.h"
#include "game/blog/newsLinks.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class BlogViewTest : public GameTest {
 protected:
  BlogViewTest() {
    place("BlogView", "m_listQuest", {0, 100}, {640, 600});
    place("BlogView", "node_button", {0, 0}, {640, 60});
  }
  /// So many entries, the third without a text.
  void open(int count) {
    // Removing what is open lets a test call this repeatedly and start each time with a single
    // window, which the popup count in the link test relies on.
    game.popups.removeAll();
    fire("onOpen_BlogView");
    Value news = Value::list();
    for (int i = 1; i <= count; ++i) {
      const std::string number = std::to_string(i);
      news.add({{"createTime", "Day " + number}, {"title", "T" + number}, {"content", i == 3 ? "" : "C" + number}});
    }
    reply("blog.info", {{"createTime", 500}, {"blogs", news}});
  }
  ScrollView& list() { return dynamic_cast<ScrollView&>(*player.find("m_listQuest")->getChildren().front()); }
};

TEST_F(BlogViewTest, SevenStandOnAPage) {
  open(15);
  EXPECT_TRUE(player.sees("T7") && player.sees("Day 1") && player.sees("168102(1)"));
  // T3 has no text and is not shown, yet it keeps its place among the seven; otherwise T8 would
  // move up to the first page.
  EXPECT_FALSE(player.sees("T8") || player.sees("T3"));
  EXPECT_EQ(engine.defaults.getStringForKey("blogPreTime"), "500");
  EXPECT_FALSE(player.isEnabled("btn_left"));

  EXPECT_FALSE(player.sees("node_button")) << "before the end of the page";
  // An offset of -40 is near enough to the end of the page for the buttons to appear.
  list().setContentOffset({0, -40});
  EXPECT_TRUE(player.sees("node_button"));
  player.tap("btn_right");
  EXPECT_TRUE(player.sees("T8"));
  list().setContentOffset({0, 0});
  player.tap("btn_right");
  // Fifteen entries make pages of 7, 7 and 1. The last is so short that its end is visible without
  // scrolling.
  EXPECT_TRUE(player.sees("T15") && player.sees("node_button"));
  EXPECT_FALSE(player.isEnabled("btn_right"));
  player.tap("btn_left");
  EXPECT_TRUE(player.sees("T8"));

  open(0);
  // An empty list still counts as page 1, with no way to turn in either direction.
  EXPECT_TRUE(player.sees("168102(1)"));
  EXPECT_FALSE(player.isEnabled("btn_left") || player.isEnabled("btn_right"));
}

TEST_F(BlogViewTest, ACorrectedEntryIsShown) {
  open(1);
  BlogManager::getBlogInfo();
  // Time, day and title are the same as before and only the content differs, so a comparison by
  // createTime alone would miss the correction.
  reply("blog.info",
        json(R"({"createTime": 500, "blogs": [{"createTime": "Day 1", "title": "T1", "content": "Sorry"}]})"));
  EXPECT_TRUE(player.sees("Sorry"));
}

TEST_F(BlogViewTest, LinksLeadToManyPlaces) {
  game.data.set("activities", {{"57160", {{"type", 39}}}});
  // A link is a kind, its arguments and the closing word hyperJump, separated by semicolons; a
  // bare https address works too. Unknown activities, coordinates that are not two numbers on the
  // map, other schemes and unknown kinds do nothing. An address may contain semicolons itself, so
  // "b=1;c=2" has to come through whole.
  const struct {
    const char* link;
    int scene;
    const char* object;  ///< of what is asked last; "" when the screen stays
    const char* operation;
    const char* given;
  } cases[] = {
      {"1;57160;hyperJump", SCENE_ID_MAIN, "ActivityController", "shouActUIById", R"(["57160"])"},
      {"1;99;hyperJump", SCENE_ID_MAIN, "", "", ""},
      {"2;400000;hyperJump", SCENE_ID_MAIN, "FunBuildController", "getMaxLvBuildByType", "[400000]"},
      {"2;400000;hyperJump", SCENE_ID_WORLD, "WorldMapView", "leaveWorld", "[]"},
      {"3;3,2;hyperJump", SCENE_ID_MAIN, "SceneController", "gotoScene", "[11, false, true, 2405]"},
      {"3;3,2,1;hyperJump", SCENE_ID_MAIN, "", "", ""},
      {"3;a,b;hyperJump", SCENE_ID_MAIN, "", "", ""},
      {"3;99999,2;hyperJump", SCENE_ID_MAIN, "", "", ""},
      {"4;hyperJump", SCENE_ID_MAIN, "LuaController", "openPopViewInLua", R"([{"name": "StoreView"}])"},
      {"4", SCENE_ID_MAIN, "", "", ""},
      {"7;https://a.example/?b=1;c=2;hyperJump", SCENE_ID_MAIN, "GameController", "goTurntoUrl",
       R"(["https://a.example/?b=1;c=2"])"},
      {"https://a.example", SCENE_ID_MAIN, "GameController", "goTurntoUrl", R"(["https://a.example"])"},
      {"7;ftp://a.example;hyperJump", SCENE_ID_MAIN, "", "", ""},
      {"8;x;hyperJump", SCENE_ID_MAIN, "", "", ""},
  };
  for (const auto& c : cases) {
    open(1);
    game.data.set("scene", c.scene);
    // Opening the page makes calls of its own; clearing them leaves only what the link causes.
    game.calls.clear();
    followNewsLink(c.link);
    if (*c.object) {
      EXPECT_EQ(asked(c.object, c.operation), json(c.given)) << c.link;
    } else {
      // The page is still open, so a link that leads nowhere does not close it.
      EXPECT_EQ(game.popups.size(), 1u) << c.link;
      EXPECT_EQ(game.callsOf("GameController", "goTurntoUrl").size(), 0u) << c.link;
    }
  }
}

}  // namespace
}  // namespace kingdom
