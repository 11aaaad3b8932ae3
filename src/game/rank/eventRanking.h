#pragma once

#include <cstdint>
#include <string>

namespace kingdom {

/// Opens the ranking of what the players of all servers pay or spend during an event, and what its places earn:
/// openEventRanking("9450310", "paytotal", endTime) asks the server with the commands "paytotal.ranking" and so on.
/// Without an end the ranking is that of all time.
void openEventRanking(const std::string& title, const std::string& command, std::int64_t endTime = 0);

}  // namespace kingdom
