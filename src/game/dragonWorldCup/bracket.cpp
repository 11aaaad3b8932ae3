/*
 * Works out the knockout tree from the order of the teams and their results. A team's index in its
 * group is its slot, and neighbouring slots meet in blocks that double with each round: 2, 4, then
 * 8. The names of layout nodes, the next opponent and the pairs on the cards all rest on that
 * order, so teams must not be sorted before they come here.
 */
#include "game/dragonWorldCup/bracket.h"

#include <algorithm>

namespace kingdom {

namespace {

constexpr std::size_t slots = 8;

/// The slots that meet until a round, as they stand in the names of nodes: "34" for the third one in the second round.
std::string slotsAround(std::size_t slot, std::size_t round) {
  // Slot 2 in round 1 has count 2 and first 2, which gives "34"; in round 2 it has count 4 and
  // first 0, which gives "1234".
  const std::size_t count = std::size_t{1} << round;
  const std::size_t first = slot / count * count;
  std::string digits;
  for (std::size_t i = first; i < first + count; ++i) digits += std::to_string(i + 1);
  return digits;
}

void markWay(BracketMarks& marks, const WorldCupTeam& team, std::size_t slot) {
  const std::size_t wins = team.wins();
  // Each win lights the line that led to it. What follows marks where the team stands now: the
  // final point, a grey last line after a loss, or the point where it waits.
  for (std::size_t round = 0; round < wins; ++round) marks.shown.insert("m_line" + slotsAround(slot, round));
  if (wins == 0) return;
  if (wins == WorldCupTeam::rounds) {
    marks.shown.insert("m_point_final");
  } else if (team.march[wins] == -1) {
    // This name is in shown as well, so whoever applies the marks has to let grey prevail.
    marks.grey.insert("m_line" + slotsAround(slot, wins - 1));
  } else {
    marks.shown.insert("m_point" + slotsAround(slot, wins));
  }
}

}  // namespace

BracketMarks bracketMarks(const WorldCupGroup& group) {
  BracketMarks marks;
  for (std::size_t slot = 0; slot < std::min(group.teamArr.size(), slots); ++slot)
    markWay(marks, group.teamArr[slot], slot);
  return marks;
}

const std::vector<std::string>& allBracketMarks() {
  static const auto all = [] {
    // Slots of one block yield the same name, such as "m_point12" for slots 0 and 1; the set keeps
    // it once.
    std::set<std::string> names{"m_point_final"};
    for (std::size_t slot = 0; slot < slots; ++slot) {
      for (std::size_t round = 0; round < WorldCupTeam::rounds; ++round) {
        names.insert("m_line" + slotsAround(slot, round));
        if (round > 0) names.insert("m_point" + slotsAround(slot, round));
      }
    }
    return std::vector<std::string>(names.begin(), names.end());
  }();
  return all;
}

// The result points into the group and is valid only as long as its teams stay in place. The same
// holds for opponentOf.
const WorldCupTeam* championOf(const WorldCupGroup& group) {
  const WorldCupTeam* champion = nullptr;
  for (const auto& team : group.teamArr) {
    if (team.wins() == WorldCupTeam::rounds) champion = &team;
  }
  return champion;
}

const WorldCupTeam* opponentOf(const WorldCupGroup& group, const std::string& allianceId) {
  const auto& teams = group.teamArr;
  const auto own = std::ranges::find(teams, allianceId, &WorldCupTeam::allianceId);
  if (own == teams.end() || own->wins() == WorldCupTeam::rounds) return nullptr;
  const auto slot = static_cast<std::size_t>(own - teams.begin());
  // The block of the next round: with one win, slot 5 has count 4 and first 4, so the search
  // covers slots 4 to 7.
  const std::size_t count = std::size_t{2} << own->wins();
  const std::size_t first = slot / count * count;
  for (std::size_t i = first; i < first + count && i < teams.size(); ++i) {
    if (i != slot && (own->wins() == 0 || !teams[i].isOut())) return &teams[i];
  }
  return nullptr;
}

std::size_t matchesToShare(const WorldCupGroup& group) {
  // Four matches in the first round, then two more, then the final. One decided result anywhere in
  // the group opens the second round and gives 6; three are capped to the last entry, 7.
  constexpr std::array<std::size_t, WorldCupTeam::rounds> begun{4, 6, 7};
  std::size_t decided = 0;
  for (const auto& team : group.teamArr) {
    const auto open = static_cast<std::size_t>(std::ranges::count(team.march, 0));
    decided = std::max(decided, WorldCupTeam::rounds - open);
  }
  return begun[std::min(decided, begun.size() - 1)];
}

std::vector<std::pair<WorldCupTeam, WorldCupTeam>> matchesOf(const WorldCupData& season) {
  std::vector<std::pair<WorldCupTeam, WorldCupTeam>> matches;
  for (const auto& [index, teams] : season.groups) {
    // Eight teams give the pairs 6-7, 4-5, 2-3 and 0-1. The test against 2 also keeps the unsigned
    // end from passing below zero.
    for (std::size_t end = teams.size(); end >= 2; end -= 2) matches.emplace_back(teams[end - 2], teams[end - 1]);
  }
  return matches;
}

}  // namespace kingdom
