#include "game/command/mineCommands.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void showNothing(const std::string&) {}

class FBMineDigCmd : public LuaCommandBase {
 public:
  explicit FBMineDigCmd(std::function<void(const Value&)> won) : LuaCommandBase("mine.dig"), won(std::move(won)) {}
  std::string paidFor() const override { return getName(); }

 private:
  void succeeded(const Value& reply) override {
    if (const Value goods = reply["goods"]) host("ToolController").call("getInstance").call("pushAddTool", goods);
    if (const Value gold = reply["gold"]["gold"]) playerRecord().setProperty("gold", gold.integer());
    const Value mine = host("SocialController").call("getInstance");
    mine.setProperty("miner", 0);
    mine.call("parseCollect", reply);
    if (const Value state = reply["userMine"]) mine.call("parse", state);
    CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE);
    won(reply);
  }
  void showError(const std::string& code) override {
    if (isErrorShown(code)) flyErrorText(code);
  }

  std::function<void(const Value&)> won;
};

}  // namespace

void askForMineFriends(const std::string& ids, std::function<void(const Value&)> told, std::function<void()> ended) {
  send({.name = "mine.friend", .params = {{"ids", ids}}, .succeeded = std::move(told), .showError = flyErrorText},
       std::move(ended));
}

void callForMineHelp(const std::vector<MineAccount>& friends, const std::string& ownName) {
  std::string uids, servers;
  for (const auto& [server, uid] : friends) {
    const char* between = uids.empty() ? "" : "|";
    uids += between + uid;
    servers += between + std::to_string(server);
  }
  send({.name = "mine.callHelp",
        .params = {{"uid", uids}, {"servers", servers}, {"fbName", ownName}},
        .showError = showNothing});
}

void helpInMine(const MineAccount& account, const std::string& ownName, std::function<void()> helped) {
  send({.name = "mine.help",
        .params = {{"server", account.server}, {"gUid", account.uid}, {"fbName", ownName}},
        .succeeded = [helped = std::move(helped)](const Value&) { helped(); },
        .paidFor = account.uid,
        .showError = showNothing});
}

void askForMineHelps(std::function<void(const Value&)> told) {
  send({.name = "mine.help.info", .succeeded = std::move(told), .showError = flyErrorText});
}

bool isDigging() { return isAsked("mine.dig"); }

void digMine(std::function<void(const Value&)> won, std::function<void()> ended) {
  const auto command = make<FBMineDigCmd>(std::move(won));
  command->ended = std::move(ended);
  command->send();
}

}  // namespace kingdom
