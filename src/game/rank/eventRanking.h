#pragma once

#include <cstdint>
#include <string>

namespace kingdom {

/// Opens the ranking of what the players of all servers pay or spend during an event, and what its places earn:
/// openEventRanking("9450310", "paytotal", endTime) asks the server with the commands "paytotal.ranking" and so on.
void openEventRanking(const std::string& title, const std::string& command, std::int64_t endTime);

}  // namespace kingdom
