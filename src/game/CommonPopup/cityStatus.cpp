/*
 * Reads which states a city can carry and how long they last. A configured status yields a kind,
 * by which getStatusTime chooses between the server's records in milliseconds and the game's
 * records of items in seconds, each compared with its own clock. Lengths come out in seconds
 * either way, while the end keeps the unit of its clock.
 */
#include "game/CommonPopup/cityStatus.h"

#include "CommonLib/externPlus.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

namespace {

/// Of a status that lasts from a start to an end, on a clock with so many units in a second.
StatusTime timeAt(double now, double start, double end, double second) {
  // With 1000 units in a second, a status from 10000 to 70000 has 30 of 60 seconds left at 40000.
  // The length is at least 1, even when start and end are the same.
  return {{(end - now) / second, std::max((end - start) / second, 1.0)}, end};
}

}  // namespace

CityStatus readCityStatus(const std::string& id) {
  // A text without a number gives 0, so a status without an item type is timed by the server.
  const auto number = [&](const char* field) { return toInteger(atoi(CCCommonUtilsForLua::getPropById(id, field))); };
  return {id, number("type"), number("itemtype")};
}

std::vector<CityStatus> cityStatuses() {
  std::vector<CityStatus> all;
  for (const auto& id : host("FunBuildController").call("getCityItemStatus").items())
    all.push_back(readCityStatus(id.text()));
  return all;
}

std::string statusText(const CityStatus& status, const char* field) {
  return getLang(CCCommonUtilsForLua::getPropById(status.id, field));
}

Value statusItemsArguments(const CityStatus& status) {
  return {{"type", status.kind().number},
          {"title", statusText(status, "name")},
          {"description", statusText(status, "tips")},
          {"statusFlag", status.kind().isOfServer}};
}

StatusTime getStatusTime(const StatusKind& kind) {
  const Value tools = host("ToolController").call("getInstance");
  const std::string key = std::to_string(kind.number);
  if (kind.isOfServer) {
    const Value times = tools.getProperty("m_statusItems")[key];
    if (!times) return {};
    return timeAt(host("WorldController").call("getTime").number(), times["startTime"].number(),
                  times["endTime"].number(), 1000);
  }
  const Value times = tools.getProperty("m_durationItems")[key];
  if (times.size() != 2) return {};
  return timeAt(static_cast<double>(getTimeStamp()), times[0].number(), times[1].number(), 1);
}

TimeLeft waitForStatus(const CityStatus& status) {
  if (status.type != protectionStatus || getStatusTime(status.kind()).left) return {};
  auto& game = host("GlobalData");
  const std::int64_t now = game.call("renewTime", getWorldTime() * 1000).integer() / 1000;
  // The cooldown's end is in seconds, hence the division above: an end of 5000 at 4400 leaves 600.
  return game.call("getPlayerInfo").getProperty("protectCDTime").integer() - now;
}

}  // namespace kingdom
