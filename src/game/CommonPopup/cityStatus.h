#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "screen/Countdown.h"

/// What the city can carry for a time: protection and other states that items switch on.
namespace kingdom {

/// The kind of status that keeps attackers away.
inline constexpr std::int64_t protectionStatus = 1;
/// The kind that gives the city another look.
inline constexpr std::int64_t skinStatus = 3;

/// What a status is timed by: the server's record of its kind, or the game's record of a type of items.
struct StatusKind {
  std::int64_t number = 0;
  bool isOfServer = true;
};

/// A status as it is configured.
struct CityStatus {
  std::string id;
  std::int64_t type = 0;      ///< its kind; 0 for one that no item sets
  std::int64_t itemType = 0;  ///< the type of the items whose record times it; 0 when the server does

  StatusKind kind() const { return itemType == 0 ? StatusKind{type, true} : StatusKind{itemType, false}; }
};
CityStatus readCityStatus(const std::string& id);
/// All that the city can carry, in the order in which they are listed.
std::vector<CityStatus> cityStatuses();
/// A text of its row: "name", "description" or "tips".
std::string statusText(const CityStatus& status, const char* field);
/// What the screen with the items that set a status wants to know.
Value statusItemsArguments(const CityStatus& status);

struct StatusTime {
  TimeLeft left;
  double end = 0;  ///< on the clock that times it
};
/// All 0 while the status does not run.
StatusTime getStatusTime(const StatusKind& kind);

/// How long the city has to wait for its next protection. Other statuses can be set at any time.
TimeLeft waitForStatus(const CityStatus& status);

}  // namespace kingdom
