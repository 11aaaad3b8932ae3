/*
 * Checks the hall of the best alliances and the window in which their members leave a message. The
 * fixture opens the hall before each test, which sends worldcup.falloffame, and tellHall then
 * answers it. A tap on an alliance opens its window over the hall, and a message accepted there
 * must show in the hall once the window is closed. What the player may edit depends on the rank in
 * his own alliance and on the members told by the server.
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "engine/keyboard.h"
#include "game/alliance/membership.h"

namespace kingdom {
namespace {

class HallOfFameTest : public GameTest {
 protected:
  HallOfFameTest() {
    // Rank 5 makes the player the leader. It is separate from the rank in battleMembers, which
    // orders the list.
    game.data = json(R"({"player": {"uid": "u2", "name": "Bo", "isInAlliance": true, "allianceId": "a1",
      "allianceInfo": {"rank": 5}}})");
    const char* hall = "DragonWorldCupHallOfFameView";
    place(hall, "m_red1Node", {0, 0}, {300, 300});
    place(hall, "m_red2Node", {320, 0}, {300, 300});
    const char* alliance = "DragonWorldCupHallOfFamePopupView";
    place(alliance, "m_listNode", {0, 0}, {640, 500});
    place(alliance, "m_kingTalkLabel", {0, 700}, {300, 40});
    layouts[alliance].places["m_kingEditButton"] = {Point{400, 600}, Size{100, 40}, "m_kingNode"};
    layouts[alliance].places["m_kingSendButton"] = {Point{400, 600}, Size{100, 40}, "m_kingNode"};
    for (const char* part : {"m_myTalkLabel", "m_myEditButton", "m_mySendButton", "m_myNameLabel"})
      layouts[alliance].places[part] = {Point{part == std::string("m_myTalkLabel") ? 0.0 : 400.0, 20}, Size{100, 40},
                                        "m_myEditNode"};
    fire("openDragonWorldCupHallOfFameView");
  }
  void tellHall(const char* alliances) { reply("worldcup.falloffame", {{"alliance", json(alliances)}}); }
};

TEST_F(HallOfFameTest, TheLeaderSpeaksForTheChampion) {
  tellHall(R"([{"allianceId": "a1", "abbr": "A", "name": "Ash", "battleMembers": [
      {"uid": "u1", "name": "Ann", "rank": 3}, {"uid": "u2", "name": "Bo", "rank": 2},
      {"uid": "u3", "name": "Cleo", "rank": 4, "announcement": "Hail"}]}])");
  EXPECT_EQ(player.text("m_state1Label"), "(A) Ash");
  player.tap("m_red2Node");
  EXPECT_EQ(game.popups.size(), 1u) << "there is no runner-up";
  player.tap("m_red1Node");
  EXPECT_TRUE(player.sees("5200147"));
  const auto height = [&](const char* name) { return player.find(name)->convertToWorldSpace({}).y; };
  // The player's own entry leads although its rank 2 is the lowest; the others follow by falling
  // rank, 4 before 3.
  EXPECT_GT(height("Bo"), height("Cleo"));
  EXPECT_GT(height("Cleo"), height("Ann"));

  bool isKeyboardOpen = false;
  openKeyboard = [&](EditBox&) { isKeyboardOpen = true; };
  player.tap("m_kingEditButton");
  // The hook captures a local variable by reference, so it must be gone before the test ends.
  openKeyboard = nullptr;
  EXPECT_TRUE(isKeyboardOpen);
  EXPECT_EQ(player.text("m_kingTalkLabel"), "") << "the old text makes room for the new one";
  player.tap("m_kingSendButton");
  EXPECT_EQ(sent(), "worldcup.falloffame") << "while it is written";
  player.type("m_kingNode", "We came");
  player.tap("m_kingSendButton");
  EXPECT_EQ(lastSent(), json(R"({"season": 0, "alliance": true, "announcement": "We came"})"));
  refuse("worldcup.announce", "E1");
  // The text has to outlive the refusal, since it is sent again without being typed anew.
  player.tap("m_kingSendButton");
  reply("worldcup.announce", json(R"({"infoDic": {"announcement": "We came"}})"));
  EXPECT_EQ(game.hints.back(), "5200150");
  EXPECT_TRUE(player.sees("m_kingEditButton"));
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_des2Label"), "We came");

  game.popups.removeAll();
  fire("openDragonWorldCupHallOfFameView");
  // The new request hasn't been answered yet, and the former answer isn't shown in the meantime.
  EXPECT_EQ(player.text("m_state1Label"), "") << "by now there may be others";
}

TEST_F(HallOfFameTest, OthersRead) {
  allianceInfo().setProperty("rank", 4);
  // The second alliance is the player's own, but u2 isn't among its members, so he may not write a
  // message of his own either.
  tellHall(R"([{"allianceId": "b1"}, {"allianceId": "a1", "battleMembers": [{"uid": "u1", "name": "Ann"}]}])");
  player.tap("m_red2Node");
  EXPECT_TRUE(player.sees("5200152"));
  EXPECT_TRUE(player.sees("5200153"));
  for (const char* hidden : {"m_kingNode", "m_myEditNode"}) EXPECT_FALSE(player.sees(hidden)) << hidden;
}

}  // namespace
}  // namespace kingdom
