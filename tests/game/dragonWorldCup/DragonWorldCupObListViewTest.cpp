/*
 * Drives the screen that lists battles to watch: searching by a word, the countdown on a battle,
 * and entering it with a ticket. Opening the screen sends the first worldcup.obList by itself, so
 * a test can answer with list at once. While a request is unanswered, further searches send
 * nothing.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

// Opens the screen in its constructor, with watching switched on and two tickets in the bag.
class DragonWorldCupObListViewTest : public GameTest {
 protected:
  DragonWorldCupObListViewTest() {
    game.data = json(R"({"switches": {"wag_ob": true}, "items": {"211428": {"name": "Ticket", "count": 2}}})");
    place("DragonWorldCupObListView", "m_searchNode", {0, 800}, {500, 40});
    layouts["DragonBattlePVPCell"].size = Size{640, 175};
    openPanel("game.dragonWorldCup.DragonWorldCupObListView");
  }
  void list(Value matches) { reply("worldcup.obList", {{"list", std::move(matches)}}); }
  void search(const std::string& word) {
    player.type("m_searchNode", word);
    player.tap("m_btnSearch");
  }
};

TEST_F(DragonWorldCupObListViewTest, ThePlayerLooksForABattle) {
  // The request of the opening is still unanswered, so this search adds none. An empty word also
  // leaves the keyword out of the request.
  search("");
  EXPECT_EQ(sent(), "worldcup.obList");
  EXPECT_TRUE(lastSent().empty());
  list(Value::list());
  EXPECT_TRUE(player.sees("132493"));

  search("abc");
  search("abc");
  EXPECT_EQ(lastSent(), json(R"({"keyword": "abc"})"));
  EXPECT_TRUE(player.sees("wait"));
  refuse("worldcup.obList", "E1");
  EXPECT_FALSE(player.sees("wait"));
  search("abc");
  list(json(R"([{"team1": {"abbr": "NOR", "name": "Northern", "kingdomName": "Kingdom of 15b"}}])"));
  search("");
  // Four requests: the opening, "abc" once for its two taps, "abc" again after the refusal, and
  // the empty search, which is still unanswered while the earlier result stays on screen.
  EXPECT_EQ(sent(), "worldcup.obList worldcup.obList worldcup.obList worldcup.obList");
  // A name is cut after five letters, so "Northern" becomes "North...".
  EXPECT_TRUE(player.sees("(NOR)North..."));
  EXPECT_TRUE(player.sees("Kingdom of 15b"));
  EXPECT_FALSE(player.sees("132493"));
}

TEST_F(DragonWorldCupObListViewTest, ABattleIsWatchedWhileItRuns) {
  list(json(R"([{"team1": {"allianceId": "a1"}, "battleStartTime": "1700000090", "battleEndTime": 1700000200}])"));
  EXPECT_EQ(player.text("m_liveTime"), "00:01:30");
  player.tap("m_btnLiveRed");
  // Ninety seconds before the start the button tells the time that is left, and agreeing sends no
  // request.
  EXPECT_EQ(question(), "140365(00:01:30)");
  game.dialogs.answer(true);
  player.tick(90);
  EXPECT_EQ(player.text("m_liveTime"), "140364");
  EXPECT_FALSE(player.sees("m_iconTime"));
  player.tap("m_btnLiveRed");
  EXPECT_EQ(question(), "140366(Ticket, 2)");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"allianceId": "a1", "isOb": true})"));
  EXPECT_TRUE(player.sees("wait"));
  refuse("worldcup.enter", "E1");
  EXPECT_FALSE(player.sees("wait"));

  const auto watch = [&] {
    player.tap("m_btnLiveRed");
    game.dialogs.answer(true);
  };
  // After the refusal entering can be tried again. This attempt gets no answer; sixteen seconds
  // later another one adds no third worldcup.enter, and a worldcup.info has been sent instead.
  watch();
  player.tick(16);
  watch();
  EXPECT_EQ(sent(), "worldcup.obList worldcup.enter worldcup.enter worldcup.info");
  EXPECT_FALSE(player.sees("wait")) << "nobody sets out before the server has told whether the ticket is paid";
  // 90 + 16 + 94 seconds reach battleEndTime exactly, and at that second the battle already counts
  // as over.
  player.tick(94);
  EXPECT_EQ(player.text("m_liveTime"), "5200048");
  EXPECT_FALSE(player.sees("m_btnLiveRed"));
}

}  // namespace
}  // namespace kingdom
