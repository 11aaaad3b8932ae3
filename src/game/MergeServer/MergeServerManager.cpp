/*
 * Keeps what the server has told of the merge application and sends the two commands about it.
 * Login data and the replies to both commands end in refreshData, which overwrites only what they
 * contain. Replies also post refreshNews, so that an open view redraws itself; login data post
 * nothing.
 */
#include "game/MergeServer/MergeServerManager.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

const HostFunction init{"MergeServerManager.initData",
                        [](const Value& login) { MergeServerManager::getInstance().refreshData(login); }};
const HostFunction purge{"MergeServerManager.purge", MergeServerManager::purge};

void take(const Value& reply) {
  MergeServerManager::getInstance().refreshData(reply);
  CCSafeNotificationCenter::postNotification(MergeServerManager::refreshNews, reply);
}

}  // namespace

bool MergeServerManager::isOpen() const {
  if (!isTestPlatformAndServer("merge_open_server")) return false;
  // With breakDays 3 the last merge must lie more than three days back. A server that never told a
  // merge time keeps lastMerge at -1, which lies long past.
  return lastMerge + static_cast<double>(breakDays) * SEC_OF_DAY < static_cast<double>(getTimeStamp());
}

void MergeServerManager::refreshData(const Value& params) {
  const auto number = [](const Value& told, std::int64_t otherwise) {
    return told ? wholeNumber(told.text()) : otherwise;
  };
  // Told in milliseconds but kept in seconds, to compare with the time stamp in isOpen:
  // 1500000000000 becomes 1500000000.
  if (params.has("merge_time")) lastMerge = toNumber(params["merge_time"].text()) / 1000;
  if (params.has("mergeReason")) reason = params["mergeReason"].text();
  targetServer = number(params["dstServer"], targetServer);
  // The numbers of State are those the server sends, so they must not be changed here alone.
  state = static_cast<State>(number(params["state"], static_cast<std::int64_t>(state)));
  if (const Value rules = params["dataConfig"]["merge_server"]) {
    matchHours = rules["k1"].integer();
    breakDays = rules["k2"].integer();
    highestServer = rules["k3"].integer();
  }
}

void MergeServerManager::getData() { send({.name = "mergeserver.info", .succeeded = take}); }

void MergeServerManager::requestMerge(std::int64_t server, const std::string& reason) {
  constexpr const char* command = "mergeserver.apply";
  send({.name = command,
        .params = {{"dstServer", std::to_string(server)}, {"mergeReason", reason}},
        .succeeded = take,
        .paidFor = command});
}

}  // namespace kingdom
