/*
 * Checks how a server reply and the player's gold decide what a wheel offers, and how the reward
 * table is read. readGoldBoxState turns the reply into chances for three wheels, and offerOf
 * combines one of them with price, gold and time.
 */
#include "game/CommonPopup/goldBox.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

constexpr std::int64_t now = 1000;

TEST(GoldBoxTest, FreeSpinsAndEarnedChancesDecideWhatCanBeSpun) {
  const GoldBoxWheel wheel{.price = 20};
  struct Case {
    const char* reply;
    std::size_t wheel;
    std::int64_t gold;
    const char* expected;  ///< free, once, ten times, price of ten
  };
  // A free spin also counts among the ten, so these cost 9 x 20 = 180 instead of 200. normalTime
  // is free from that very second on, 1000 but not 1001. Wheels 1 and 2 need ten chances for ten
  // spins, free ones included: 9 + 1 is enough, 9 is not, however much gold there is.
  const Case cases[] = {
      {R"({})", 0, 200, "0 1 1 200"},
      {R"({})", 0, 199, "0 1 0 200"},
      {R"({"normalFree": 1})", 0, 0, "1 1 0 180"},
      {R"({"normalFree": 1})", 0, 180, "1 1 1 180"},
      {R"({"normalTime": 1000})", 0, 180, "1 1 1 180"},
      {R"({"normalTime": 1001})", 0, 180, "0 1 0 200"},
      {R"({"silverUsable": 9})", 1, 999, "0 1 0 200"},
      {R"({"silverUsable": 9, "silverUsableFree": 1})", 1, 180, "1 1 1 180"},
      {R"({"goldUsable": 9})", 2, 999, "0 1 0 200"},
      {R"({"goldUsable": 10})", 2, 200, "0 1 1 200"},
      {R"({})", 2, 999, "0 0 0 200"},
  };
  for (const auto& [reply, index, gold, expected] : cases) {
    const auto state = readGoldBoxState({}, json(reply));
    const auto offer = offerOf(wheel, state.chances[index], gold, now);
    EXPECT_EQ((std::to_string(offer.isFree) + " " + std::to_string(offer.canSpin) + " " +
               std::to_string(offer.canSpinTen) + " " + std::to_string(offer.priceOfTen)),
              expected)
        << reply << " with " << gold;
  }
  EXPECT_FALSE(offerOf(wheel, GoldBoxChances{}, 999, now).canSpin) << "before the server has told anything";
}

TEST(GoldBoxTest, TabsTellWhatWaitsThere) {
  // Writes one character for each wheel, with a dash for a missing badge, so that a badge of 0
  // would stand out. Silver adds both its counts, 2 + 1 = 3, but silverUsable alone gives no
  // badge.
  const auto badges = [](const char* reply) {
    std::string shown;
    for (const auto& wheel : readGoldBoxState({}, json(reply)).chances)
      shown += wheel.badge ? std::to_string(*wheel.badge) : "-";
    return shown;
  };
  EXPECT_EQ(badges(R"({"normalFree": 1, "silverUsable": 2, "silverUsableFree": 1, "goldUsable": 4})"), "134");
  EXPECT_EQ(badges(R"({"silverUsable": 2})"), "---");
  EXPECT_EQ(badges(R"({"silverUsable": 0, "silverUsableFree": 0, "goldUsable": 0})"), "---");
}

TEST(GoldBoxTest, OnlySensibleReductionsCount) {
  EXPECT_EQ(goldBoxPercent(80), 80);
  for (const double odd : {0.0, -5.0, 150.0}) EXPECT_EQ(goldBoxPercent(odd), 100);
}

using GoldBoxTableTest = GameTest;

TEST_F(GoldBoxTableTest, OfTwoRowsForAWheelTheLastCounts) {
  // Both rows claim index 1. The later one replaces all three rewards, and nothing of the first is
  // mixed in.
  game.data = json(R"({"groups": {"golden_roulette": {
    "11": {"index": "1", "rewardtype1": "71;3", "rewardtype2": "72;1", "rewardtype3": "73;1"},
    "12": {"index": "1", "rewardtype1": "74;1", "rewardtype2": "75;1", "rewardtype3": "76;1"}}}})");
  EXPECT_EQ(readGoldBoxTable().rewards, (std::vector<std::string>{"74;1", "75;1", "76;1"}));
}

}  // namespace
}  // namespace kingdom
