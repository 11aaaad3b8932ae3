/*
 * Plays through the windows for the accounts of a device: choosing another account, handing one
 * over by code, importing and hiding. A test opens a view, taps in it, and then gives the server's
 * answer with reply() or a notification, since the lists are filled from those answers. What was
 * chosen is checked in the stored defaults, in the last request sent and in the recorded calls to
 * the game. Account 7, Ann, is the player's own throughout.
 */
#include "GameFixture.h"
#include "engine/UserDefault.h"

namespace kingdom {
namespace {

// The level comes once as text and once as a number. Bo alone has the connection data that a
// change of account stores.
constexpr const char* twoAccounts = R"({"accounts": [
  {"gameUid": "7", "gameUserName": "Ann", "gameUserLevel": "12", "serverId": 3},
  {"gameUid": "8", "gameUserName": "Bo", "gameUserLevel": 5, "serverId": 4, "buildcode": "b8", "ip": "10.0.0.4",
   "port": 8088, "zone": "COK4", "uuid": "u8"}]})";

class DeviceAccountTest : public GameTest {
 protected:
  DeviceAccountTest() {
    game.data.set("player", {{"uid", "7"}});
    game.clocks.set(1000);
    layouts["DeviceAccountCell"].size = Size{640, 150};
    layouts["DeviceAccount_v2_Cell"].size = Size{600, 100};
    place("DeviceAccountView", "m_infoList", {0, 100}, {640, 600});
    place("DeviceAccount_v2_View", "m_pTableView1", {0, 100}, {640, 600});
    // The background ends at a height of 600, so a tap at 300 is inside the window with the code
    // and one at 700 is outside.
    place("DeviceAccountSwitch", "m_bg", {0, 0}, {640, 600});
  }
  void open() {
    // The view has to be up before the reply, which brings the rows that the tests tap.
    PopupViewController::addPopupInView(layer->call("DeviceAccountView.create").object<Node>());
    reply("device.bind.info", json(twoAccounts));
  }
  std::string stored(const char* key) const { return engine.defaults.getStringForKey(key); }
};

TEST_F(DeviceAccountTest, TheGameStartsAnewWithTheAccountThatWasAgreedToTwice) {
  game.data.set("hasEncryptedStore", true);
  open();
  player.tap("Ann (110023(3))");
  EXPECT_EQ(question(), "") << "the account in use";
  // A move of 30 is enough to make the touch a swipe instead of a choice.
  player.drag("Bo (110023(4))", {30, 0});
  EXPECT_EQ(question(), "") << "a finger that swipes";
  player.tap("Bo (110023(4))");
  EXPECT_EQ(question(), "105296\n          108755  4\n          105297  Bo\n          105298  5\n105286\n");
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "105294");
  // Refusing the second question leaves the defaults as they were, so nothing may be stored after
  // the first yes.
  game.dialogs.answer(false);
  EXPECT_EQ(stored("game_uid"), "");
  player.tap("Bo (110023(4))");
  game.dialogs.answer(true);
  game.dialogs.answer(true);
  // The values are joined in the order uid, build code, address, port, zone and uuid, so one
  // comparison covers all six.
  EXPECT_EQ(stored("game_uid") + stored("buildcode") + stored("account_ip") + stored("account_port") +
                stored("account_zone") + stored("account_uuid"),
            "8b810.0.0.48088COK4u8");
  // With the encrypted store at hand, three values are written there as well.
  EXPECT_EQ(game.callsOf("DESUserDefault", "setValueForKey").size(), 3u);
  EXPECT_EQ(game.callsOf("GameController", "ResetGame").size(), 1u);
}

TEST_F(DeviceAccountTest, ATransferCodeIsShownUntilItExpires) {
  open();
  player.tap("m_exportBtn#2");
  EXPECT_EQ(lastSent(), Value({{"opUid", "8"}}));
  // The expiry is in milliseconds: 1002999 is 2.999 seconds after 1000, shown as two whole
  // seconds. Two ticks later less than one second is left and the window closes.
  reply("device.bind.export", json(R"({"code": "XK42", "expireTime": 1002999})"));
  EXPECT_EQ(player.text("m_codeLabel"), "XK42");
  EXPECT_EQ(player.text("m_timeLabel"), "149507(00:00:02)");
  player.tick(2);
  EXPECT_EQ(game.popups.size(), 1u);

  player.tap("m_exportBtn#2");
  reply("device.bind.export", json(R"({"code": "XK43"})"));
  player.tick(100);
  EXPECT_TRUE(player.sees("XK43")) << "a code without an end";
  player.tapAt({300, 300});
  EXPECT_EQ(game.popups.size(), 2u);
  player.tapAt({300, 700});
  EXPECT_EQ(game.popups.size(), 1u);

  player.tap("m_exportBtn");
  // By now the clock is past 1100 seconds and the code ended at 900, so no window may open.
  reply("device.bind.export", json(R"({"code": "XK44", "expireTime": 900000})"));
  EXPECT_EQ(game.popups.size(), 1u) << "it had expired before it came";
}

TEST_F(DeviceAccountTest, AccountsAreImportedAndHidden) {
  open();
  player.tap("149502");
  player.tap("m_okBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"149511"});
  player.type("m_editNode", "XK42");
  player.tap("m_okBtn");
  EXPECT_EQ(lastSent(), Value({{"code", "XK42"}}));
  // The import window closes when the code is sent, without waiting for the reply.
  EXPECT_EQ(game.popups.size(), 1u);
  // The reply replaces the whole list: Bo is not in it and disappears.
  reply("device.bind.import", json(R"({"accounts": [{"gameUid": "9", "gameUserName": "Cy", "serverId": 5},
                                                      {"gameUid": "7", "gameUserName": "Ann", "serverId": 3}]})"));
  EXPECT_TRUE(player.sees("Cy (110023(5))"));
  EXPECT_FALSE(player.sees("Bo (110023(4))"));

  player.tap("m_hideBtn");
  EXPECT_EQ(question(), "149504");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), Value({{"opUid", "9"}}));
  // The code is empty but present, and that is enough to keep the account in the list.
  reply("device.bind.hide", json(R"({"errorCode": ""})"));
  EXPECT_TRUE(player.sees("Cy (110023(5))")) << "any error code refuses";
  player.tap("m_hideBtn");
  game.dialogs.answer(true);
  reply("device.bind.hide");
  EXPECT_FALSE(player.sees("Cy (110023(5))"));
  EXPECT_TRUE(player.sees("Ann (110023(3))"));
}

TEST_F(DeviceAccountTest, TheGameChangesToAnAccountThatItKnows) {
  fire("open_DeviceAccountView");
  EXPECT_EQ(game.callsOf("CCCommonUtilsForLua", "requestDeviceAccount").size(), 1u);
  // An empty notification must do no harm; the list that follows it is shown as usual.
  game.notifications.post("device_userlist", Value());
  game.notifications.post("device_userlist", json(R"([{"gameUid": "7", "gameUserName": "Ann", "zone": "COK3"},
    {"gameUid": "8", "gameUserName": "Bo", "gameUserLevel": 5, "zone": "COK4"}])"));
  EXPECT_EQ(player.text("m_serverTxt#2"), "COK4");
  EXPECT_FALSE(player.isEnabled("m_changeBtn"));
  player.tap("m_changeBtn#2");
  // The second tap must not ask again: one call is expected below.
  player.tap("m_changeBtn#2");
  EXPECT_EQ(
      game.callsOf("CCCommonUtilsForLua", "changeDeviceUser"),
      (std::vector<Value>{json(R"([{"gameUid": "8", "gameUserName": "Bo", "gameUserLevel": 5.0, "zone": "COK4"}])")}));
  game.notifications.post("device_userlist", Value::list());
  EXPECT_FALSE(player.sees("Bo"));
}

}  // namespace
}  // namespace kingdom
