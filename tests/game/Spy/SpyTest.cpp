/*
 * Plays the two items that spy on a player: 212054 finds a home and 212055 tells how long a
 * protection lasts. Each test searches by name, picks somebody from the list and confirms, which
 * spends the item with player.spy. Taps and closed popups while that request is open must neither
 * spend a second item nor mix up whose answer it is.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class SpyTest : public GameTest {
 protected:
  SpyTest() {
    layouts["PlayerSearchListCell"].size = Size{600, 80};
    place("PlayerSearchListView", "m_listTableView", {0, 200}, {600, 400});
    for (const char* result : {"LocationSpyView", "ProtectionSpyView"}) place(result, "m_bg", {0, 0}, {640, 600});
    // The clock is in seconds, while the server's times are in milliseconds.
    game.clocks.set(1000);
  }
  /// Two players are called Bo.
  void search(int itemId) {
    fire("on_toolUseBtnClick", {{"itemId", itemId}});
    player.type("m_editNode", "Bo");
    player.tap("m_okBtn");
    // The second tap must not search again; the tests that follow count a single player.search.
    player.tap("m_okBtn");
    EXPECT_EQ(lastSent(), Value({{"userName", "Bo"}, {"item", std::to_string(itemId)}}));
    reply("player.search", json(R"({"list": [{"name": "Bo", "uid": "8"}, {"name": "Bob", "uid": "9"}]})"));
  }
};

TEST_F(SpyTest, TheChosenPlayersHomeIsFound) {
  search(212054);
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "player.search") << "nobody is chosen";
  player.tap("Bo");
  player.tap("Bob");
  EXPECT_THROW(player.find("m_yesSprite#2"), Error);
  player.tap("m_okBtn");
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "player.search player.spy") << "one tap too many spends no second item";
  EXPECT_EQ(lastSent(), json(R"({"uid": "9", "item": "212054", "name": "Bob"})"));
  // Choosing somebody else while the answer is open must not change whom it is about. The same tap
  // before the next reply shows it, as the result still names Bob.
  player.tap("Bo");
  // A time of 0 means that there is nothing to tell, so a hint comes instead of a result, and the
  // list stays for another try.
  reply("player.spy", json(R"({"time": 0})"));
  EXPECT_EQ(game.hints, std::vector<std::string>{"9440162"});

  player.tap("Bob");
  player.tap("m_okBtn");
  player.tap("Bo");
  reply("player.spy", json(R"({"location": 2405})"));
  EXPECT_EQ(player.text("m_pLabel1"), "9440154(Bob)");
  EXPECT_EQ(player.text("m_pLabel2"), "9440155(3, 2)");
  player.tap("106228");
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 2405]"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SpyTest, ProtectionRunsOut) {
  for (int i = 0; i < 2; ++i) {
    search(212055);
    player.tap("Bo");
    player.tap("m_okBtn");
    // Closes the view with player.spy unanswered. The second round then picks the same player, and
    // the open request must stand for both.
    game.popups.removeAll();
  }
  EXPECT_EQ(sent(), "player.search player.spy player.search") << "who comes back spends no second item";
  // 1002000 milliseconds are second 1002, two after the clock's 1000.
  reply("player.spy", json(R"({"time": 1002000})"));
  EXPECT_EQ(player.text("m_pLabel2"), "9440156(00:00:02)") << "the item is spent, so its result shows in any case";
  player.tick(2);
  EXPECT_EQ(player.text("m_pLabel2"), "9440175");
  // The result's background ends at height 600, so this tap falls outside and closes it.
  player.tapAt({300, 700});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SpyTest, EachSecretBelongsToItsPlayer) {
  for (const char* name : {"Bo", "Bob"}) {
    search(212054);
    player.tap(name);
    player.tap("m_okBtn");
    // Unlike the same player twice, two different players may both have a request open. The
    // answers come in the order of the requests, and each has to keep its own name.
    game.popups.removeAll();
  }
  reply("player.spy", json(R"({"location": 2405})"));
  EXPECT_EQ(player.text("m_pLabel1"), "9440154(Bo)");
  reply("player.spy", json(R"({"location": 2406})"));
  EXPECT_EQ(player.text("m_pLabel1"), "9440154(Bob)");
}

TEST_F(SpyTest, ASearchNeedsANameThatSomebodyHas) {
  fire("on_toolUseBtnClick", {{"itemId", 212054}});
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "");
  player.type("m_editNode", "Nobody");
  player.tap("m_okBtn");
  reply("player.search");
  // The first hint is for the empty name, which is never sent; the second is for a reply without a
  // list. The search stays open so that the player can type another name.
  EXPECT_EQ(game.hints, (std::vector<std::string>{"113909(1)", "113910"}));
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
