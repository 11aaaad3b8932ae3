/*
 * Reads configured territories in two ways: as the full list of their servers, or as a test
 * whether one server lies in them.
 */
#include "game/crossThrone/territory.h"

#include <algorithm>

#include "game/utility/tables.h"
#include "screen/fields.h"

namespace kingdom {

std::vector<std::string> serversOf(const std::string& territory) {
  constexpr std::size_t most = 99999;  // servers that there can be
  std::vector<std::string> servers;
  for (const auto& entry : splitString(territory, ";")) {
    const auto ends = splitString(entry, "-");
    if (ends.size() == 1) servers.push_back(ends[0]);
    if (ends.size() != 2) continue;
    // The cap counts the whole list, so a huge range ends early. A range that runs backwards, such
    // as 5-3, adds nothing.
    for (std::int64_t id = wholeNumber(ends[0]); id <= wholeNumber(ends[1]) && servers.size() < most; ++id)
      servers.push_back(std::to_string(id));
  }
  return servers;
}

bool isRuled(std::int64_t server, const std::string& territory) {
  return std::ranges::any_of(listOf(territory), [server](const std::string& entry) {
    const auto ends = splitString(entry, "-");
    // A single id is its own front and back, so "7" matches server 7 only.
    return ends.size() <= 2 && wholeNumber(ends.front()) <= server && server <= wholeNumber(ends.back());
  });
}

}  // namespace kingdom
