/*
 * Turns the server's list of fights into ObserverReport values, for one place or for all, and
 * composes their titles. readReportPlace decides whether there is a place to filter by;
 * readObserverReports applies it to the raw values, since uid and targetId are not carried over
 * into ObserverReport.
 */
#include "game/dragonBattle/observerReports.h"

#include <algorithm>
#include <map>

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

// The type has to match first. A castle is then compared by its owner's uid, anything else by its
// index: type 24 with index 5 takes only reports of pointType 24 and targetId 5.
bool isAt(const Value& report, const ReportPlace& place) {
  // A value that tests false matches nothing, not even another such value.
  const auto isSame = [](const Value& a, const Value& b) { return a && b && a.integer() == b.integer(); };
  if (!isSame(report["pointType"], place.cityType)) return false;
  if (place.cityType.integer() != ReportPlace::castle) return isSame(report["targetId"], place.index);
  return place.playerUid && report["uid"] && report["uid"].text() == place.playerUid.text();
}

ObserverReport readReport(const Value& told) {
  return {.id = told["id"].integer(),
          .time = told["createTime"].integer() / 1000,
          .isWin = told["win"].text() == "1",
          .killed = told["sumKill"].integer(),
          .lost = told["sumDead"].integer(),
          .abbr = told["atkAbbr"].text(),
          .pointType = told["pointType"].integer()};
}

}  // namespace

std::optional<ReportPlace> readReportPlace(const Value& arguments) {
  if (!arguments["isFromBuilding"].flag()) return std::nullopt;
  return ReportPlace{arguments["cityType"], arguments["playerUid"], arguments["index"]};
}

std::vector<ObserverReport> readObserverReports(const Value& told, const std::optional<ReportPlace>& place) {
  std::vector<ObserverReport> reports;
  for (const auto& report : told.items()) {
    if (!place || isAt(report, *place)) reports.push_back(readReport(report));
  }
  std::ranges::reverse(reports);
  return reports;
}

std::string reportTitle(const ObserverReport& report) {
  static const std::map<std::int64_t, const char*> places{
      {24, "140082"}, {26, "140083"}, {28, "140084"}, {30, "140086"}, {31, "140087"},
      {32, "140085"}, {33, "140090"}, {34, "140089"}, {36, "140088"},
  };
  const std::string end = getLang(report.isWin ? "115236" : "115237");
  if (report.pointType == ReportPlace::castle) return getLang("140377") + end;
  // A type that is not in the map just leaves the name of the place out of the title.
  const auto place = places.find(report.pointType);
  return report.abbr + getLang("103600") + (place == places.end() ? "" : getLang(place->second)) + end;
}

}  // namespace kingdom
