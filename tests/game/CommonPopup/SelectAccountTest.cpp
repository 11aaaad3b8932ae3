/*
 * Checks the windows for choosing an account, which ask before they connect, and the one for
 * choosing a server line, which stores the address and resets the game.
 */
#include "GameFixture.h"
#include "engine/UserDefault.h"

namespace kingdom {
namespace {

class SelectAccountTest : public GameTest {
 protected:
  SelectAccountTest() {
    for (const char* cell : {"Lua_AccountCell", "SelectNetCell"}) layouts[cell].size = Size{640, 100};
  }
};

TEST_F(SelectAccountTest, TheGameConnectsWithTheChosenAccount) {
  for (const char* event : {"onOpen_SelectAccountView", "onOpen_TamuSelectAccountView"}) {
    layer->call(event,
                json(R"({"count": 2, "name0": "Ann", "level0": 12, "gameid0": "g1", "name1": "", "gameid1": "g2"})"));
    EXPECT_TRUE(player.sees("Ann") && player.sees("12"));
    player.tap("m_btn#2");
    // A refusal leaves the window open, so the same row can be tapped again.
    game.dialogs.answer(false);
    player.tap("m_btn#2");
    EXPECT_EQ(game.callsOf("LogController", "beginConnect").size(), 0u);
    EXPECT_TRUE(player.sees("新建帐号"));
    game.dialogs.answer(true);
    EXPECT_EQ(asked("LogController", "beginConnect"), json(R"(["g2"])"));
    EXPECT_EQ(game.popups.size(), 0u);
    // Both windows share the record of calls, so it is emptied before the second has to show that
    // nothing is sent too early.
    game.calls.clear();
  }
}

TEST_F(SelectAccountTest, AnotherLineToTheServerIsChosenWhereThereAreSome) {
  const Value lines =
      json(R"({"lines": [{"name": "A", "ip": "10.0.0.1", "port": 80}, {"name": "B", "ip": "10.0.0.2", "port": 81}]})");
  // This is the address of line A, with the port as text although the list holds it as a number.
  engine.defaults.setStringForKey("account_ip", "10.0.0.1");
  engine.defaults.setStringForKey("account_port", "80");
  fire("open_SelectNetView", lines);
  // No window opens until server.hasLines is set.
  EXPECT_EQ(game.popups.size(), 0u);
  engine.defaults.setBoolForKey("server.hasLines", true);
  fire("open_SelectNetView", lines);
  player.tap("A");
  EXPECT_EQ(game.callsOf("GameController", "ResetGame").size(), 0u) << "it is in use";
  player.tap("B");
  EXPECT_EQ(engine.defaults.getStringForKey("account_ip"), "10.0.0.2");
  EXPECT_EQ(game.callsOf("GameController", "ResetGame").size(), 1u);
}

}  // namespace
}  // namespace kingdom
