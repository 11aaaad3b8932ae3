#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// The home servers that a castle rules, as they are configured: "1-3;7" are 1, 2, 3 and 7.
namespace kingdom {

/// Each of them. An empty territory has one without a number.
std::vector<std::string> serversOf(const std::string& territory);
bool isRuled(std::int64_t server, const std::string& territory);

}  // namespace kingdom
