/*
 * Checks how effect values are written with sign and percent, and how timed effects are summed.
 */
#include "screen/effects.h"

#include <gtest/gtest.h>

#include "value/Json.h"

namespace kingdom {
namespace {

TEST(Effects, AreWrittenAsTheirRowsTell) {
  // Buff 1 adds the percent sign; show 1 gives a plus, and 0 or a missing show a minus.
  EXPECT_EQ(attributeFormat(json(R"({"buff": "1", "show": "0"})"))(effectNumber(12.5)), "-12.5%");
  EXPECT_EQ(attributeFormat(json(R"({"buff": 2, "show": "1"})"))(effectNumber(12)), "+12");
  EXPECT_EQ(attributeFormat(json(R"({"buff": "0"})"))("3"), "3");
  EXPECT_EQ(bonusFormat("1", "1")("7"), "+7%");
  EXPECT_EQ(bonusFormat("2", {})("7"), "-7");
}

TEST(Effects, OnlyThoseThatStillRunAddUp) {
  const std::vector<TimedEffect> effects{{"66", 1.5, 101}, {"66", 2, 100}, {"131", 4, 200}, {"5", 8, 200}};
  // An effect that ends at 100 no longer counts at 100, which leaves 1.5 + 4.
  EXPECT_DOUBLE_EQ(runningSum(effects, {"66", "131"}, 100), 5.5);
  // An id that is listed twice counts twice: 4 + 4.
  EXPECT_DOUBLE_EQ(runningSum(effects, {"131", "131"}, 100), 8);
}

}  // namespace
}  // namespace kingdom
