/*
 * Checks the move to another server, from the page with the rules and the pack on sale to the
 * choice of a server and the account's transfer. The terms arrive as the answer to transfer.info,
 * so openTransfer() opens the page, taps through and only then replies. The clock stands at 1000,
 * and the countdowns are measured against it.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class ChangeServerTest : public GameTest {
 protected:
  ChangeServerTest() {
    game.data = json(R"({"player": {"uid": "7", "tomorrow_time": 1060}, "rows": {"6700001": {"k1": "30", "k2": "15"}},
      "items": {"211094": {"count": 1, "uuid": "i1"}}})");
    game.clocks.set(1000);
    layouts["Lua_ChangeServerCell"].size = Size{640, 100};
    place("Lua_ChangeServerView", "m_serverList", {0, 300}, {640, 500});
    place("Lua_ChangeServerDescView", "m_ruleList", {0, 300}, {640, 300});
  }
  void sellPack() {
    fire("onPush_insertNewLibao", json(R"([{"id": "p1", "type": "3", "show_type": "3", "dollar": "4.99"}])"));
  }
  void openTransfer(const char* terms) {
    layer->call("onOpen_ChangeServerPage");
    player.tap("153554");
    reply("transfer.info", json(terms));
  }
};

TEST_F(ChangeServerTest, ThePageTellsTheRulesAndSellsThePack) {
  fire("open_ChangeServerPage");
  EXPECT_TRUE(player.sees("153552(15, 30)"));
  EXPECT_EQ(player.text("m_itemNum"), "1");
  EXPECT_TRUE(player.sees("00:01:00")) << "no pack is sold today";
  EXPECT_FALSE(player.isEnabled("m_confirmBtn1"));
  // The day's end at 1060 repeats daily: after the tick it is 1062 plus three days, and the next
  // end is 1060 plus four days, leaving 86398 seconds.
  game.clocks.set(1061 + 3 * 86400);
  player.tick(1);
  EXPECT_TRUE(player.sees("23:59:58")) << "days after the last log-in";
  sellPack();
  player.tick(1);
  EXPECT_TRUE(player.sees("$4.99"));
  player.tap("m_confirmBtn1");
  // The second tap must not pay again; one call is expected.
  player.tap("m_confirmBtn1");
  EXPECT_EQ(game.callsOf("LuaController", "callPayment"), std::vector<Value>{json(R"(["p1"])")});
}

TEST_F(ChangeServerTest, OnlyThePackThatIsShownIsPaidFor) {
  sellPack();
  fire("open_ChangeServerPage");
  player.tick(1);
  ASSERT_TRUE(player.sees("$4.99"));
  // The offer changes before the page has ticked, so $4.99 is still shown while the pack now costs
  // 99.99. The first tap must not pay; after a tick the new pack is shown and can be bought.
  fire("onPush_insertNewLibao", json(R"([{"id": "p0", "type": "3", "show_type": "3", "dollar": "99.99"}])"));
  player.tap("m_confirmBtn1");
  EXPECT_TRUE(game.callsOf("LuaController", "callPayment").empty());
  player.tick(1);
  player.tap("m_confirmBtn1");
  EXPECT_EQ(game.callsOf("LuaController", "callPayment"), std::vector<Value>{json(R"(["p0"])")});
}

TEST_F(ChangeServerTest, ThePlayerMovesToTheChosenServer) {
  openTransfer(R"({"cd": 0, "limit": 0, "times": 0, "cost": 2, "servers": [{"id": 1, "name": "Oak"},
    {"id": 2, "name": "Elm"}, {"id": 3, "name": "Fir"}, {"id": 4, "name": "Yew"}]})");
  // One item is owned and two are needed.
  EXPECT_EQ(player.text("m_itemNum"), "1/2");
  EXPECT_FALSE(player.sees("m_cdLabel"));
  EXPECT_FALSE(player.isEnabled("m_serverBtn1")) << "the first is chosen";
  // Servers stand three to a row, so the second row holds just the fourth, and its second node
  // doesn't exist.
  EXPECT_THROW(player.find("m_serverNode2#2"), Error) << "there is no fifth server";
  player.tap("m_serverBtn1#2");
  EXPECT_TRUE(player.isEnabled("m_serverBtn1"));
  player.tap("153560");
  EXPECT_EQ(question(), "153561");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"serverId": 4, "itemUUid": "i1"})"));
  // Disabled while the request is under way; the refusal below makes it usable again.
  EXPECT_FALSE(player.isEnabled("m_confirmBtn2"));
  refuse("transfer.go", "E7");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E7"});
  player.tap("153560");
  game.dialogs.answer(true);
  game.popups.removeAll();
  reply("transfer.go", json(R"({"serverInfo": {"ip": "10.0.0.4", "zone": "COK4", "port": "8088", "uid": "70"}})"));
  EXPECT_EQ(asked("ActivityController", "changeServerByInfo"),
            json(R"([{"serverInfo": {"ip": "10.0.0.4", "zone": "COK4", "port": 8088}, "showBG": false}])"))
      << "the account has moved, whatever screen is open";
}

TEST_F(ChangeServerTest, TheCooldownEndsWhileThePlayerLooks) {
  openTransfer(R"({"cd": 1002, "limit": 1, "times": 1, "cost": 5})");
  EXPECT_EQ(player.text("m_cdLabel"), "00:00:02");
  EXPECT_EQ(player.text("m_itemNum"), "1/5");
  // The cooldown ends at 1002, so its label goes and the count changes from 1/5 to 1/1 without a
  // new answer from the server.
  player.tick(2.5);
  EXPECT_FALSE(player.sees("m_cdLabel"));
  EXPECT_EQ(player.text("m_itemNum"), "1/1");
  player.tap("153560");
  // The terms name no servers, so no question is asked.
  EXPECT_EQ(question(), "") << "there is nowhere to go";
}

}  // namespace
}  // namespace kingdom
