/*
 * Checks the path of lines between starts and ends by drawing it as text, with a bar after each
 * step, so that a whole path compares as one string. An empty path draws as an empty string.
 */
#include "game/general/LinePath.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

/// "4v*" is a way down in column 4, "4>3" one to the side; a star marks those that are lit.
std::string drawn(const std::vector<std::vector<PathLine>>& steps) {
  std::string text;
  for (const auto& step : steps) {
    for (const auto& [start, end, isOpen] : step) {
      text += std::to_string(start.column) + (start.tier != end.tier ? "v" : ">" + std::to_string(end.column));
      text += isOpen ? "* " : " ";
    }
    text += "| ";
  }
  return text;
}

// An end 2'000'000'000 columns away changes nothing beside an end at 4, and two starts with two
// ends give no path at all.
TEST(LinePathTest, ReachesOutFromTheStart) {
  const struct {
    std::vector<int> starts;
    std::vector<PathEnd> ends;
    const char* lines;
  } cases[] = {
      {{4}, {{4, true}, {2'000'000'000, true}}, "4v* | 4v* | "},
      {{4}, {{4, true}}, "4v* | 4v* | "},
      {{4}, {{2, true}, {4}, {6, true}}, "4v* | 4>3* 4v 4>5* | 3>2* 5>6* | 2v* 6v* | "},
      {{4}, {{2, false}, {6, true}}, "4v | 4>3 4>5* | 3>2 5>6* | 2v 6v* | "},
      {{3, 5}, {{4, true}}, "3v* 5v* | 3>4* 5>4* | 4v* 4v* | "},
      {{3, 5}, {{4}, {5}}, ""},
      {{4}, {}, ""},
      {{}, {{4}}, ""},
  };
  for (const auto& [starts, ends, lines] : cases) EXPECT_EQ(drawn(linePath(starts, ends)), lines);
}

}  // namespace
}  // namespace kingdom
