/*
 * Plays the king's application for a server merge through its panel. The fixture posts login data
 * that puts the merge just ahead of the clock; a test then opens the panel with a server answer,
 * types and taps, and compares the hints and the requests that went out.
 */
#include "GameFixture.h"
#include "game/MergeServer/MergeServerManager.h"

namespace kingdom {
namespace {

class MergeServerTest : public GameTest {
 protected:
  MergeServerTest() {
    game.data = json(R"({"player": {"officer": "216000"}, "testFeatures": {"merge_open_server": true}})");
    // Two days after merge_time, 10500 milliseconds, is second 172810.5. The clock starts at
    // 172810, so the first tick crosses the opening.
    game.clocks.set(2 * 86400 + 10);
    fire("on_init_data",
         json(R"({"merge_time": "10500", "dataConfig": {"merge_server": {"k1": "48", "k2": "2", "k3": "90"}}})"));
  }
  void open(const char* application) {
    openPanel("game.MergeServer.MergeServerView");
    reply("mergeserver.info", json(application));
  }
  std::string lastHint() const { return game.hints.empty() ? "" : game.hints.back(); }
};

TEST_F(MergeServerTest, AMergeIsFollowedByABreak) {
  EXPECT_FALSE(MergeServerManager::getInstance().isOpen());
  player.tick(1);
  EXPECT_TRUE(MergeServerManager::getInstance().isOpen());
  game.data.set("testFeatures", Value::dictionary());
  EXPECT_FALSE(MergeServerManager::getInstance().isOpen());
}

TEST_F(MergeServerTest, TheKingAppliesWithAServerAndAReason) {
  open(R"({"state": "0"})");
  EXPECT_TRUE(player.sees("167064\n167052(90, 48, 167065)\n167053\n "));
  const auto apply = [&](std::string server, std::string reason) {
    player.type("m_serverNode", std::move(server));
    player.type("m_reasonNode", std::move(reason));
    player.tap("m_requestBtn");
    return lastHint();
  };
  // The reason is judged before the server: 91 is out of range as well, yet the empty reason is
  // what gets reported.
  EXPECT_EQ(apply("91", ""), "167057");
  EXPECT_EQ(apply("91", "We are few"), "167056(90)");
  EXPECT_EQ(apply("0", "We are few"), "167056(90)");
  std::string wide;
  // 151 letters make 302 bytes. Server 90 is in range, so this refusal comes from the length
  // alone.
  for (int i = 0; i < 151; ++i) wide += "é";
  EXPECT_EQ(apply("90", wide), "167058") << "of two bytes each";
  EXPECT_EQ(sent(), "mergeserver.info");
  // Letters are dropped from the server number, so 9x0 goes out as 90, which is still in range.
  apply("9x0", "We are few");
  EXPECT_EQ(lastSent(), json(R"({"dstServer": "90", "mergeReason": "We are few"})"));

  reply("mergeserver.apply", json(R"({"state": "1", "dstServer": "90", "mergeReason": "We are few"})"));
  EXPECT_TRUE(player.sees("167059"));
  player.tap("m_requestBtn");
  EXPECT_EQ(lastHint(), "167060");
  EXPECT_EQ(sent(), "mergeserver.info mergeserver.apply");
}

TEST_F(MergeServerTest, AnApplicationIsShownAgain) {
  open(R"({"state": 2, "dstServer": 12, "mergeReason": "Friends there"})");
  EXPECT_TRUE(player.sees("12") && player.sees("Friends there"));
  player.tap("167061");
  EXPECT_EQ(lastHint(), "167062");
  MergeServerManager::getData();
  refuse("mergeserver.info", "E3");
  EXPECT_EQ(lastHint(), "E3");
  EXPECT_TRUE(player.sees("167061"));
}

}  // namespace
}  // namespace kingdom
