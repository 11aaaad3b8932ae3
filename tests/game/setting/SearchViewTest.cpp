/*
 * Searches for players and alliances and checks what is asked, when, and which answers reach the
 * screen. search() types a key and starts, pullUp() asks for the next page, and page() builds an
 * answer that repeats key and number, as the window compares them with what it wants. Requests of
 * one kind wait for each other, while the two kinds run side by side and keep their own lists. The
 * fixture opens the window after all places are set.
 */
#include "GameFixture.h"
#include "engine/ScrollView.h"
#include "game/setting/searchResults.h"

namespace kingdom {
namespace {

/// So many players or alliances, as the server lists them.
Value page(int number, int count, const char* key, Value extra = Value::dictionary()) {
  Value list = Value::list();
  for (int i = 0; i < count; ++i) {
    const std::string id = std::to_string(number) + "-" + std::to_string(i);
    list.add({{"uid", id}, {"name", "P" + id}});
  }
  return extra.set("page", number).set("key", key).set("list", list);
}

class SearchViewTest : public GameTest {
 protected:
  SearchViewTest() {
    place("SearchView_lua", "m_listNode", {0, 100}, {640, 700});
    place("SearchView_lua", "m_editNode", {20, 810}, {420, 40});
    // Two parts of 320 fill the list's width of 640, so results stand in pairs on one line.
    for (const char* part : {"m_playerNode", "m_allianceNode"}) place("SearchCell_lua", part, {0, 0}, {320, 220});
    for (const char* part : {"m_clickNode1", "m_clickNode2", "m_playerNameLabel", "m_kingdomLabel"})
      layouts["SearchCell_lua"].places[part].parent = "m_playerNode";
    for (const char* part : {"m_clickNode", "m_alliNameLabel"})
      layouts["SearchCell_lua"].places[part].parent = "m_allianceNode";
    fire("open_SearchView");
  }
  void search(const char* key) {
    player.type("m_editNode", key);
    player.tap("m_searchBtn");
  }
  void pullUp() {
    const auto list = std::dynamic_pointer_cast<ScrollView>(player.find("m_listNode")->getChildren().front());
    // Offset zero puts the end of the list in view; moving up by 40 from there pulls beyond it,
    // which asks for more.
    list->setContentOffset({0, 0});
    engine.touch(TouchPhase::Began, {300, 300});
    engine.touch(TouchPhase::Moved, {300, 340});
    engine.touch(TouchPhase::Ended, {300, 340});
  }
};

TEST_F(SearchViewTest, PlayersComePageByPage) {
  EXPECT_TRUE(player.sees("113909(3)"));
  search("Bo!");
  EXPECT_EQ(lastSent(), json(R"({"key": "Bo!", "page": 1})"));
  // There are 57 results but the server shows 40 at most, so two pages of 20 are the end and the
  // last pull sends nothing. The total comes as text and the maximum as a number.
  reply("search.player", page(1, 20, "Bo!", {{"total", "57"}, {"max", 40}}));
  EXPECT_TRUE(player.sees("P1-0") && player.sees("P1-1"));
  EXPECT_EQ(player.find("P1-0")->convertToWorldSpace({}).y, player.find("P1-1")->convertToWorldSpace({}).y);

  pullUp();
  pullUp();
  EXPECT_EQ(sent(), "search.player search.player") << "one page at a time";
  EXPECT_EQ(lastSent(), json(R"({"key": "Bo!", "page": 2})"));
  reply("search.player", page(2, 20, "Bo!"));
  pullUp();
  EXPECT_TRUE(player.sees("P2-19") && player.sees("113911"));
  EXPECT_EQ(sent(), "search.player search.player") << "the server shows no more";
}

TEST_F(SearchViewTest, AKeyIsAskedForOnce) {
  search("Bo");
  EXPECT_EQ(question(), "113909(3)");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "");
  // One character, but three bytes in UTF-8: it passes the least length of three that the two
  // letters before it missed.
  search("布");
  reply("search.player", page(1, 1, "布", {{"total", 1}}));
  EXPECT_TRUE(player.sees("P1-0") && player.sees("113912"));
  // The list for this key is already there, so no request follows.
  search("布");
  EXPECT_EQ(sent(), "search.player");

  search("Bob");
  EXPECT_TRUE(player.sees("113910"));
  // A refused search leaves no list behind, which is why the former key has to be asked for again
  // afterwards.
  refuse("search.player", "E7");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E7"});
  EXPECT_FALSE(player.sees("wait"));
  search("布");
  EXPECT_EQ(sent(), "search.player search.player search.player") << "its list has gone";
}

TEST_F(SearchViewTest, OnlyTheLastSearchCounts) {
  search("Ann");
  search("Bob");
  // The second key waits until the first request is answered.
  EXPECT_EQ(sent(), "search.player");
  // This answer belongs to a key that is no longer wanted: it is not shown, but it lets the
  // waiting search go out.
  reply("search.player", page(1, 1, "Ann", {{"total", 1}}));
  EXPECT_FALSE(player.sees("P1-0"));
  EXPECT_TRUE(player.sees("wait"));
  EXPECT_EQ(lastSent()["key"].text(), "Bob");
  reply("search.player", page(1, 1, "Bob", {{"total", 1}}));
  EXPECT_TRUE(player.sees("P1-0"));
}

TEST_F(SearchViewTest, ANewSearchDoesNotWaitForMoreOfTheFormer) {
  search("Ann");
  // One of 57 results is here, so the list could still grow; the new key must start with its own
  // first page at once.
  reply("search.player", page(1, 1, "Ann", {{"total", 57}}));
  search("Bob");
  EXPECT_EQ(lastSent(), json(R"({"key": "Bob", "page": 1})"));
}

TEST_F(SearchViewTest, PlayersAndAlliancesHaveListsOfTheirOwn) {
  search("Bob");
  player.tap("m_allianceBtn");
  EXPECT_TRUE(player.sees("113997(3)"));
  search("Bob");
  reply("search.alliance",
        json(R"({"page": 1, "key": "Bob", "total": 1, "list": [{"shortName": "BOB", "name": "Bobs"}]})"));
  EXPECT_TRUE(player.sees("(BOB) Bobs"));
  // The answer for players comes while alliances are shown. It goes into the players' list unseen
  // and appears when the player changes over, although both searches have the same key.
  reply("search.player", page(1, 1, "Bob", {{"total", 1}}));
  EXPECT_FALSE(player.sees("P1-0"));
  player.tap("m_playerBtn");
  EXPECT_TRUE(player.sees("P1-0"));
  EXPECT_FALSE(player.isEnabled("m_playerBtn"));
}

TEST_F(SearchViewTest, APlayerCanBeLookedAtAndWrittenTo) {
  search("Bob");
  reply("search.player", page(1, 1, "Bob", {{"total", 1}}));
  EXPECT_TRUE(player.sees("108755")) << "the server hasn't told the kingdom";
  // Must be placed before a result is tapped, since that opens this small window. It covers 100 to
  // 500 across and 0 to 200 upwards, so the later tap at 50, 500 falls outside and closes it.
  place("SearchPlayerInfoBtnView_lua", "m_bg", {100, 0}, {400, 200});
  player.tap("P1-0");
  player.tap("m_viewBtn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "RoleInfoView", "uid": "1-0"}])"));
  player.tap("P1-0");
  player.tap("m_mailBtn");
  EXPECT_EQ(asked("MailController", "openMailDialogViewFirst"), json(R"(["P1-0", "1-0"])"));
  player.tap("P1-0");
  player.tapAt({50, 500});
  // The one that is left is the search window.
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
