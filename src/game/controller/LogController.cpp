/*
 * Sends an event key to the game's log; when parameters come with it, they also go out as a
 * statistic.
 */
#include "game/controller/LogController.h"

#include "engine/Engine.h"
#include "game/utility/utilityFunc.h"
#include "host/Host.h"
#include "value/Json.h"

namespace kingdom {

namespace {

constexpr const char* statisticName = "ViewPackageInfo";

void post(const std::string& key, Value& params) {
  const Value log = host("LogController").call("getInstance");
  if (params.empty()) {
    log.call("postEventLog", key);
    return;
  }
  static Value buildCode;
  // Asked for on later calls too until it yields something, then kept.
  if (!buildCode) buildCode = host("CCCommonUtilsForLua").call("getVersionCode");
  params.set("buildCode", buildCode);
  log.call("postEventLogWithJstr", "postEventLog", key, toJson(params));
  // Added after toJson has run, so the log's JSON gets no "logKey" from here.
  params.set("logKey", key);
  sendAdjustStatistic(statisticName, params);
}

}  // namespace

void LogController::postEventLog(const std::string& key, Value params) {
  engine().guarded([&] { post(key, params); });
}

}  // namespace kingdom
