/*
 * Checks which question refreshTip chooses for a price and a remembered day, and what it writes
 * into the RefreshMemory it is given, which carries over from one call to the next.
 */
#include "game/CommonPopup/Merchant/refreshTips.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

constexpr std::int64_t today = 1000000;
constexpr std::int64_t tomorrow = today + 500;

RefreshState costs(std::int64_t cost) {
  return {.cost = cost, .highCost = 100, .hasBest = false, .now = today, .tomorrow = tomorrow};
}

TEST(RefreshTipTest, WarnsOnceADayOfAnotherPriceAndOnceOfAHighOne) {
  // The day is kept as the text of its end, so this memory already belongs to the current day and
  // the question for its first refresh is out of the way.
  RefreshMemory memory{.day = std::to_string(tomorrow), .cost = 20};
  const struct {
    std::int64_t cost;
    RefreshTip tip;
    std::int64_t warnings;
  } clicks[] = {
      {20, RefreshTip::None, 1},           // the same price uses the warning up, too
      {40, RefreshTip::None, 1},           // changed, but told already
      {101, RefreshTip::PriceChanged, 2},  // high
      {400, RefreshTip::None, 2},
  };
  for (const auto& [cost, tip, warnings] : clicks) {
    EXPECT_EQ(refreshTip(costs(cost), memory), tip) << cost;
    EXPECT_EQ(memory.warnings, warnings) << cost;
  }
}

TEST(RefreshTipTest, TheFirstOfADayIsAskedFor) {
  // 999900 is not the 1000500 that the state names, so this memory belongs to another day.
  RefreshMemory yesterday{.day = std::to_string(today - 100), .cost = 20, .warnings = 2};
  EXPECT_EQ(refreshTip(costs(20), yesterday), RefreshTip::FirstOfDay);
  EXPECT_EQ(yesterday.warnings, 2) << "until it goes ahead";

  RefreshMemory never;
  // The first call notes the price, so the same call again gets on to the question of the day.
  EXPECT_EQ(refreshTip(costs(20), never), RefreshTip::PriceChanged);
  EXPECT_EQ(refreshTip(costs(20), never), RefreshTip::FirstOfDay);
}

TEST(RefreshTipTest, TheBestOfferComesBeforeEverything) {
  RefreshMemory memory;
  RefreshState state = costs(0);
  state.hasBest = true;
  EXPECT_EQ(refreshTip(state, memory), RefreshTip::BestIsThere);
  EXPECT_EQ(memory.warnings, 0);
}

}  // namespace
}  // namespace kingdom
