#pragma once

#include <string>

namespace kingdom {

// Parts of the names by which players and alliances are shown. Each is "" for who has none, with its blank:
//
//     allianceTag(abbr) + name                            (ABC)Name
//     serverTag(kingdom) + allianceTag(abbr) + name       #12(ABC)Name
//     allianceTag(abbr, " ") + name + serverTag(id, " ")  (ABC) Name #12

inline std::string allianceTag(const std::string& abbr, const std::string& behind = {}) {
  return abbr.empty() ? "" : "(" + abbr + ")" + behind;
}

inline std::string serverTag(const std::string& server, const std::string& before = {}) {
  return server.empty() ? "" : before + "#" + server;
}

/// What the game calls a configured thing, such as a hero, a building, an army or an effect.
std::string nameById(const std::string& id);
/// And its picture.
std::string iconById(const std::string& id);

}  // namespace kingdom
