#pragma once

#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// A fight in a dragon battle.
struct ObserverReport {
  std::int64_t id = 0;
  std::int64_t time = 0;  ///< in seconds
  bool isWin = false;     ///< of the attack
  std::int64_t killed = 0;
  std::int64_t lost = 0;
  std::string abbr;            ///< of the alliance that attacked
  std::int64_t pointType = 0;  ///< what it attacked
};

/// A place on the field. Castles move, so they are known by their owners.
struct ReportPlace {
  static constexpr std::int64_t castle = 1;

  Value cityType;
  Value playerUid;
  Value index;
};
/// From what the game opens the reports with; nothing for all of them.
std::optional<ReportPlace> readReportPlace(const Value& arguments);

/// Those of a place, the latest first. The server tells them from the first on, with times in milliseconds.
std::vector<ObserverReport> readObserverReports(const Value& told, const std::optional<ReportPlace>& place = {});

std::string reportTitle(const ObserverReport& report);

}  // namespace kingdom
