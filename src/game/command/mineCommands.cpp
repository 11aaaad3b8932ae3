/*
 * Sends the requests about the mine that friends help to dig, and books what a dig brings. The two
 * questions about friends and helps hand the reply straight to the caller, while calling for help
 * and helping hide their errors. A dig is booked in full before listeners and the caller are told.
 */
#include "game/command/mineCommands.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"

namespace kingdom {

void askForMineFriends(const std::string& ids, std::function<void(const Value&)> told, std::function<void()> ended) {
  send({.name = "mine.friend", .params = {{"ids", ids}}, .succeeded = std::move(told), .showError = flyShownError},
       std::move(ended));
}

// The two lists run in parallel: accounts {1, "a"} and {2, "b"} give "a|b" and "1|2".
void callForMineHelp(const std::vector<MineAccount>& friends, const std::string& ownName) {
  std::string uids, servers;
  for (const auto& [server, uid] : friends) {
    // Chosen before `uids` grows, so that the first entry gets no separator in either list.
    const char* between = uids.empty() ? "" : "|";
    uids += between + uid;
    servers += between + std::to_string(server);
  }
  send({.name = "mine.callHelp",
        .params = {{"uid", uids}, {"servers", servers}, {"fbName", ownName}},
        .showError = hideError});
}

void helpInMine(const MineAccount& account, const std::string& ownName, std::function<void()> helped) {
  send({.name = "mine.help",
        .params = {{"server", account.server}, {"gUid", account.uid}, {"fbName", ownName}},
        .succeeded = [helped = std::move(helped)](const Value&) { helped(); },
        .paidFor = account.uid,
        .showError = hideError});
}

void askForMineHelps(std::function<void(const Value&)> told) {
  send({.name = "mine.help.info", .succeeded = std::move(told), .showError = flyShownError});
}

// Looks for the text that digMine gives as `paidFor`, so the two must stay the same.
bool isDigging() { return isAsked("mine.dig"); }

void digMine(std::function<void(const Value&)> won, std::function<void()> ended) {
  const auto take = [won = std::move(won)](const Value& reply) {
    if (const Value goods = reply["goods"]) host("ToolController").call("getInstance").call("pushAddTool", goods);
    if (const Value gold = reply["gold"]["gold"]) playerRecord().setProperty("gold", gold.integer());
    const Value mine = host("SocialController").call("getInstance");
    // Reset before the reply is parsed, so that whatever the reply says about the mine has the
    // last word.
    mine.setProperty("miner", 0);
    mine.call("parseCollect", reply);
    if (const Value state = reply["userMine"]) mine.call("parse", state);
    host("ActivityController").call("getInstance").getProperty("baozangHelpArr").clear();
    CCSafeNotificationCenter::postNotification(mineDugNews);
    CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE);
    won(reply);
  };
  send({.name = "mine.dig", .succeeded = take, .paidFor = "mine.dig", .showError = flyShownError}, std::move(ended));
}

}  // namespace kingdom
