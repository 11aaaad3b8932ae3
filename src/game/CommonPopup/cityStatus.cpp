#include "game/CommonPopup/cityStatus.h"

#include "CommonLib/externPlus.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

CityStatus readCityStatus(const std::string& id) {
  const auto number = [&](const char* field) { return toInteger(atoi(CCCommonUtilsForLua::getPropById(id, field))); };
  return {id, number("type"), number("itemtype")};
}

StatusTime getStatusTime(const StatusKind& kind) {
  const Value tools = host("ToolController").call("getInstance");
  const std::string key = std::to_string(kind.number);
  if (kind.isOfServer) {
    const Value times = tools.getProperty("m_statusItems")[key];
    if (!times) return {};
    return {times["startTime"].integer(), times["endTime"].integer(),
            host("WorldController").call("getTime").integer()};
  }
  const Value times = tools.getProperty("m_durationItems")[key];
  if (times.size() != 2) return {};
  return {times[0].integer() * 1000, times[1].integer() * 1000, getTimeStamp() * 1000};
}

TimeLeft waitForStatus(const CityStatus& status) {
  if (status.type != protectionStatus || getStatusTime(status.kind()).left()) return {};
  auto& game = host("GlobalData");
  const std::int64_t now = game.call("renewTime", getWorldTime() * 1000).integer() / 1000;
  return game.call("getPlayerInfo").getProperty("protectCDTime").integer() - now;
}

}  // namespace kingdom
