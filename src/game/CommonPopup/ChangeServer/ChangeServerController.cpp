/*
 * Asks the server for the terms of a transfer or for the transfer itself, and turns the reply into
 * either a Terms value for the caller or a move to the address that the reply names.
 */
#include "game/CommonPopup/ChangeServer/ChangeServerController.h"

#include "CommonLib/LuaCommand.h"
#include "host/Host.h"
#include "screen/game.h"

namespace kingdom::ChangeServerController {

namespace {

Terms readTerms(const Value& reply) {
  Terms terms{.cooldownEnd = reply["cd"].integer(),
              .isLimited = reply["limit"].flag(),
              .transfers = reply["times"].integer(),
              .cost = reply["cost"].integer()};
  for (const auto& server : reply["servers"].items())
    terms.servers.push_back({server["id"].integer(), server["name"].text()});
  return terms;
}

void moveTo(const Value& server) {
  closeAllPopups();
  const Value address{{"ip", server["ip"].text()}, {"zone", server["zone"].text()}, {"port", server["port"].integer()}};
  host("ActivityController").call("changeServerByInfo", Value{{"serverInfo", address}, {"showBG", false}});
}

}  // namespace

void getInfo(std::function<void(const Terms&)> told) {
  send(
      {.name = "transfer.info", .succeeded = [told = std::move(told)](const Value& reply) { told(readTerms(reply)); }});
}

void transfer(std::int64_t serverId, const std::string& itemUuid) {
  // The command's name is also given as paidFor; ChangeServerView passes the same name to
  // isAsked() to keep its button off while a transfer waits for its answer.
  send({.name = transferCommand,
        .params = {{"serverId", serverId}, {"itemUUid", itemUuid}},
        .succeeded = [](const Value& reply) { moveTo(reply["serverInfo"]); },
        .paidFor = transferCommand});
}

}  // namespace kingdom::ChangeServerController
