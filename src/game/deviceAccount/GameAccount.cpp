/*
 * Reads game accounts from records, asks the player whether to switch to one, and stores what the
 * game logs in with. The steps don't call each other: askToSwitch() only reports the answer,
 * setNextLogIn() only writes the stored values, and restartGame() only resets the game. A caller
 * that wants a full switch has to store the account before it restarts, since the stored values
 * count at the next start.
 */
#include "game/deviceAccount/GameAccount.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/UserDefault.h"

namespace kingdom {

GameAccount readGameAccount(const Value& record) {
  // Level and server id stay text, as they are only displayed here. The port is read as a number,
  // because hasServer() compares it with 0.
  return {.uid = record["gameUid"].text(),
          .name = record["gameUserName"].text(),
          .level = record["gameUserLevel"].text(),
          .serverId = record["serverId"].text(),
          .buildCode = record["buildcode"].text(),
          .ip = record["ip"].text(),
          .port = record["port"].integer(),
          .zone = record["zone"].text(),
          .uuid = record["uuid"].text()};
}

std::string accountLines(const GameAccount& account) {
  // With a caption of "Level" and a value of "12", this gives ten spaces, "Level  12" and a line
  // break.
  const auto line = [](const char* caption, const std::string& value) {
    return std::string(10, ' ') + getLang(caption) + "  " + value + "\n";
  };
  return line("108755", account.serverId) + line("105297", account.name) + line("105298", account.level);
}

void askToSwitch(const GameAccount& account, std::function<void()> agreed, const std::function<void()>& declined,
                 double pause) {
  // With an empty ip or a port of 0 no question is asked: the player sees an error, `declined`
  // runs if there is one, and `agreed` never does.
  if (!account.hasServer()) {
    flyErrorText("E000000");
    if (declined) declined();
    return;
  }
  constexpr int withoutGold = 0;
  // An absent `declined` becomes an empty Value, so the dialogs aren't given a wrapped empty
  // function to call.
  const Value no = declined ? Value(declined) : Value();
  const auto askAgain = [agreed = std::move(agreed), no] {
    YesNoDialog::show(getLang("105294"), agreed, withoutGold, false, no);
  };
  const auto agreedOnce = [askAgain, pause] {
    // The cast to void gives both branches the same type. With a pause of 0 the second question
    // opens straight from the first one's callback.
    pause > 0 ? void(performWithDelay(engine().scene(), askAgain, pause)) : askAgain();
  };
  // Yes to both questions runs `agreed`; no to either one runs `declined`.
  YesNoDialog::show(getLang("105296") + "\n" + accountLines(account) + getLang("105286") + "\n", agreedOnce,
                    withoutGold, false, no);
}

void setNextLogIn(const GameAccount& account) {
  auto& defaults = engine().defaults;
  defaults.setStringForKey("game_uid", account.uid);
  defaults.setStringForKey("buildcode", account.buildCode);
  defaults.setStringForKey("account_ip", account.ip);
  defaults.setIntegerForKey("account_port", account.port);
  defaults.setStringForKey("account_zone", account.zone);
  defaults.setStringForKey("account_uuid", account.uuid);
  // These three values are written a second time, in addition to the plain ones above. Address,
  // port and zone are kept in the plain defaults only.
  if (host("CCCommonUtilsForLua").call("getIsUseDES").flag()) {
    auto& encrypted = host("DESUserDefault");
    encrypted.call("setValueForKey", "buildcode", account.buildCode);
    encrypted.call("setValueForKey", "game_uid", account.uid);
    encrypted.call("setValueForKey", "account_uuid", account.uuid);
  }
  // One save after all the setters covers the whole account.
  defaults.save();
}

void restartGame() { host("GameController").call("getInstance").call("ResetGame"); }

}  // namespace kingdom
