#pragma once

#include <set>
#include <string>
#include <utility>
#include <vector>

#include "game/dragonWorldCup/season.h"

/// The knockout rounds: eight alliances of a group, of which one is left after three rounds.
namespace kingdom {

/// Which of a layout's lines and points trace the ways of the alliances through the rounds, by their names.
struct BracketMarks {
  std::set<std::string> shown;
  std::set<std::string> grey;  ///< the last lines of those that have lost since
};
BracketMarks bracketMarks(const WorldCupGroup& group);
/// All that a layout has.
const std::vector<std::string>& allBracketMarks();

/// Who has won all rounds, or null.
const WorldCupTeam* championOf(const WorldCupGroup& group);
/// Against whom an alliance fights next, or null while that is open.
const WorldCupTeam* opponentOf(const WorldCupGroup& group, const std::string& allianceId);
/// How many of the group's seven matches can be shared: those of the rounds that have begun.
std::size_t matchesToShare(const WorldCupGroup& group);

/// All teams in pairs, the last pair of the first group first. Who has no opponent is left out.
std::vector<std::pair<WorldCupTeam, WorldCupTeam>> matchesOf(const WorldCupData& season);

}  // namespace kingdom
