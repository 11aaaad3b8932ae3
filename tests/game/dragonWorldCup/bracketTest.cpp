/*
 * Checks the functions that read a group's bracket out of three results per alliance, where 1 is a
 * win, -1 a defeat and 0 a match without a result. From these come the lines to draw, the next
 * opponent, the number of matches to share and the pairs. The functions are called directly,
 * without a screen or a server.
 */
#include "game/dragonWorldCup/bracket.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

using Results = std::array<std::int64_t, 3>;

/// Alliances "1" to "8" of a group, with the results of some.
WorldCupGroup group(const std::map<std::size_t, Results>& results, std::size_t teams = 8) {
  WorldCupGroup group{.groupIndex = 1};
  for (std::size_t slot = 1; slot <= teams; ++slot) {
    // Slots that the map leaves out keep three zeros, as if they hadn't played.
    const auto known = results.find(slot);
    group.teamArr.push_back(
        {{.allianceId = std::to_string(slot)}, 1, known == results.end() ? Results{} : known->second});
  }
  return group;
}

TEST(BracketTest, LinesFollowAnAllianceUntilItLoses) {
  const struct {
    std::size_t slot;
    Results march;
    std::set<std::string> shown;
    std::set<std::string> grey;
  } cases[] = {
      {3, {0, 0, 0}, {}, {}},
      {3, {-1, 0, 0}, {}, {}},
      {3, {1, 0, 0}, {"m_line3", "m_point34"}, {}},
      {3, {1, 1, 0}, {"m_line3", "m_line34", "m_point1234"}, {}},
      {3, {1, -1, 0}, {"m_line3"}, {"m_line3"}},
      {3, {1, 1, -1}, {"m_line3", "m_line34"}, {"m_line34"}},
      {6, {1, 1, 1}, {"m_line6", "m_line56", "m_line5678", "m_point_final"}, {}},
  };
  for (const auto& each : cases) {
    // Grey marks are also among the shown ones: after 1, -1 the line of the won round stays but
    // turns grey, and its point goes.
    const auto marks = bracketMarks(group({{each.slot, each.march}}));
    EXPECT_EQ(marks.shown, each.shown);
    EXPECT_EQ(marks.grey, each.grey);
  }
  // Fourteen lines (8, 4 and 2) and seven points (4, 2 and 1).
  EXPECT_EQ(allBracketMarks().size(), 21u);
}

TEST(BracketTest, TheNextOpponentIsWhoIsLeftOnTheOtherSide) {
  const auto opponent = [](const WorldCupGroup& group, const char* id) {
    const auto* team = opponentOf(group, id);
    return team ? team->allianceId : "";
  };
  const auto after = group({{1, {1, 0, 0}}, {2, {-1, 0, 0}}, {3, {-1, 0, 0}}, {4, {1, 0, 0}}});
  EXPECT_EQ(opponent(group({}), "4"), "3");
  EXPECT_EQ(opponent(after, "1"), "4");
  EXPECT_EQ(opponent(after, "4"), "1");
  // Alliance 1 is out and 2, 3 and 4 are undecided, so the first one left is named.
  EXPECT_EQ(opponent(group({{5, {1, 1, 0}}, {1, {-1, 0, 0}}}), "5"), "2");
  EXPECT_EQ(opponent(group({{1, {1, 1, 1}}}), "1"), "");
  EXPECT_EQ(opponent(group({}, 3), "3"), "");
  EXPECT_EQ(opponent(group({}), "9"), "");
}

TEST(BracketTest, MatchesCanBeSharedFromTheBeginningOfTheirRound) {
  EXPECT_EQ(matchesToShare(group({})), 4u);
  EXPECT_EQ(matchesToShare(group({{2, {-1, 0, 0}}})), 6u);
  // The rounds add 4, 2 and 1 matches, and a defeat opens the next round just as a win does.
  EXPECT_EQ(matchesToShare(group({{2, {1, -1, 0}}})), 7u);
  EXPECT_EQ(matchesToShare(group({{2, {1, 1, 1}}})), 7u);
}

TEST(BracketTest, TeamsArePairedFromTheEnd) {
  std::string pairs;
  for (const auto& [left, right] : matchesOf({.groups = {group({}, 5), group({}, 2)}}))
    pairs += left.allianceId + right.allianceId + " ";
  // With five teams the first one is left without a partner.
  EXPECT_EQ(pairs, "45 23 12 ");
}

}  // namespace
}  // namespace kingdom
