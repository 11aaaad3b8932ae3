/*
 * Lists blocked players and unblocks them: a tap sends the command, and the rows follow the game's
 * data a little later.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class ShieldUnLockViewTest : public GameTest {
 protected:
  ShieldUnLockViewTest() {
    layouts["ShieldUnlockCellBG"].size = Size{365, 118};
    place("ShieldUnLockView", "m_container", {0, 0}, {365, 800});
    game.data.set("blockedPlayers", json(R"([
      {"uuid": "b1", "uid": "1", "name": "Bo", "abbr": "NOR", "power": 900, "pic": "g005"},
      {"uuid": "b2", "uid": "2", "name": "Cid", "abbr": "", "power": 700, "pic": ""}
    ])"));
  }
};

TEST_F(ShieldUnLockViewTest, ListsWhomTheChatHidesAndLetsThemSpeakAgain) {
  // No window is open yet, so this refresh has to pass without one.
  fire("onRefresh_ShieldUnLockPage");
  fire("open_ShieldUnLockPage");
  EXPECT_FALSE(player.sees("(NOR) Bo")) << "the game has still to ask for the list";
  player.tick(1);
  EXPECT_TRUE(player.sees("(NOR) Bo") && player.sees("900"));
  EXPECT_TRUE(player.sees("Cid"));

  player.tap("m_unBlockBtn#1");
  // The data changes before the window redraws, so its rows and the list disagree for a moment.
  game.data.set("blockedPlayers", json(R"([{"uuid": "b2", "name": "Cid"}])"));
  player.tap("m_unBlockBtn#1");
  EXPECT_EQ(game.callsOf("ChatController", "setdChatUnLockCommand"), std::vector<Value>{json(R"(["b1"])")})
      << "the second tap means the same player, who has left the list";
  player.tick(1);
  EXPECT_FALSE(player.sees("(NOR) Bo"));
  // One player is left, so the first button now belongs to b2.
  player.tap("m_unBlockBtn");
  EXPECT_EQ(asked("ChatController", "setdChatUnLockCommand"), json(R"(["b2"])"));
}

}  // namespace
}  // namespace kingdom
