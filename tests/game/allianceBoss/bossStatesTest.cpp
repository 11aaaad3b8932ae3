/*
 * Checks which state a boss gets from stock, summons, levels and the player's rank, and during
 * which hours a group of bosses is open. Server data goes in through tell, and the parsed groups
 * are read back from AllianceBossController.
 */
#include "game/allianceBoss/bossStates.h"

#include "AllianceBossFixture.h"

namespace kingdom {
namespace {

using BossStatesTest = AllianceBossTest;

TEST_F(BossStatesTest, TheFirstReasonCounts) {
  struct Case {
    const char* told;
    std::int64_t rank;
    std::vector<BossState> states;
  };
  using enum BossState;
  // Where several reasons apply, a locked level wins over short stock, stock over rank, and rank
  // over used-up summons. In the second row both summons are gone, yet rank 2 gives RankTooLow. A
  // running fight replaces the third boss's StockShort.
  const Case cases[] = {
      {R"({"stock": 0, "summoned": 1, "levels": {"9": 1}})", 1, {StockShort, LevelLocked, LevelLocked}},
      {R"({"stock": 20, "summoned": 2, "levels": {"9": 3}})", 2, {RankTooLow, RankTooLow, StockShort}},
      {R"({"stock": 20, "summoned": 2})", 3, {UsedUp, UsedUp, StockShort}},
      {R"({"stock": 20, "summoned": 1})", 3, {Ready, Ready, StockShort}},
      {R"({"stock": 9, "summoned": 0})", 3, {Ready, StockShort, StockShort}},
      {R"({"alive": {"id": "b3", "endTime": 1700179260}})", 3, {Ready, StockShort, Fighting}},
  };
  for (const auto& [told, rank, states] : cases) {
    tell(told);
    const auto& bosses = AllianceBossController::bosses();
    const auto& ogres = bosses.groups.front();
    std::vector<BossState> found;
    for (const auto& boss : ogres.bosses) found.push_back(stateOf(bosses, ogres, boss, rank));
    EXPECT_EQ(found, states) << told;
  }
}

TEST_F(BossStatesTest, SomeComeOnCertainDaysOfTheServer) {
  const auto& witches = AllianceBossController::bosses().groups.back();
  // The time zone is added to the hours since Friday began: 23 + 1 and 18.5 + 5.5 both give 24,
  // the start of Saturday, while 72 is already Monday.
  const auto isOpen = [&](double hoursAfterFriday, double timeZone) {
    game.clocks.set(friday + hoursAfterFriday * 3600);
    game.data.set("timeZone", timeZone);
    return witches.isOpen();
  };
  EXPECT_FALSE(isOpen(23, 0));
  EXPECT_TRUE(isOpen(23, 1));
  EXPECT_TRUE(isOpen(18.5, 5.5)) << "half an hour counts";
  EXPECT_TRUE(isOpen(71, 0));
  EXPECT_FALSE(isOpen(72, 0));
}

}  // namespace
}  // namespace kingdom
