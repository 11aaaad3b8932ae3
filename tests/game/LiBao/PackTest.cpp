/*
 * Checks the pack rules on plain values, with no screen or game running: how a record is read,
 * when a pack is on sale and how much time it shows, and how lists of show types are spelled out.
 * The record cases pin down which spellings count and which fields may be absent. The time cases
 * use a fixed end and move the present around it.
 */
#include "game/LiBao/Pack.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

TEST(PackTest, ARecordIsReadAsTheShopMeansIt) {
  const auto read = [](const char* record) { return readPack(json(record), 3600); };
  EXPECT_TRUE(read(R"({"bought": "1"})").isBought);
  // Only the text "1" means bought; the number 1 does not.
  for (const char* sent : {R"({"bought": "0"})", R"({"bought": "true"})", R"({"bought": 1})", "{}"})
    EXPECT_FALSE(read(sent).isBought) << sent;
  // Milliseconds become seconds and the offset of 3600 is added: 1700000000.5 + 3600 =
  // 1700003600.5. An end of 0 stays 0, without the offset.
  EXPECT_EQ(read(R"({"end": "1700000000500"})").end, 1700003600.5);
  EXPECT_EQ(read(R"({"end": "0"})").end, 0);
  EXPECT_EQ(read(R"({"type": "3", "time": "2"})").cycleHours, 2);
  EXPECT_EQ(read(R"({"type": "1", "time": "2"})").cycleHours, 0);
  EXPECT_TRUE(read(R"({"popup": "0"})").weight);
  EXPECT_FALSE(read("{}").weight);
  EXPECT_TRUE(read("{}").isOnce);
  EXPECT_EQ(read(R"({"para4": 2})").tab, 2);
  EXPECT_FALSE(read(R"({"para4": ""})").tab);
}

TEST(PackTest, ItsTimeRunsOutOrBeginsAgain) {
  constexpr double hour = 3600;
  const struct {
    double cycleHours;
    double untilEnd;
    double left;
    bool isOnSale;
  } cases[] = {
      {0, 3.5 * hour, 3.5 * hour, true}, {0, -1, 0, false}, {2, 3.5 * hour, 1.5 * hour, true}, {2, 4 * hour, 0, true},
      {2, -hour / 2, 1.5 * hour, true},
  };
  // With a cycle of 2 hours, 3.5 hours before the end leave 1.5 of the current round. Half an hour
  // after the end a new round has 1.5 left, and on the boundary 0 is shown though the pack is
  // still on sale.
  for (const auto& c : cases) {
    Pack pack;
    pack.type = PackType::Gift;
    pack.end = 1e9;
    pack.cycleHours = c.cycleHours;
    EXPECT_EQ(pack.timeLeft(1e9 - c.untilEnd), c.left) << c.untilEnd;
    EXPECT_EQ(pack.isOnSale(1e9 - c.untilEnd), c.isOnSale) << c.untilEnd;
  }
}

TEST(PackTest, OnlyOffersThatCanSellOutAreNoLongerOnSale) {
  for (const auto& [type, isOnSale] : {std::pair{PackType::Gift, false},
                                       {PackType::BonusGold, false},
                                       {PackType::Gold, true},
                                       {PackType::MonthCard, true}}) {
    Pack pack;
    pack.type = type;
    pack.isBought = true;
    EXPECT_EQ(pack.isOnSale(0), isOnSale) << type;
  }
}

TEST(PackTest, ShowTypesAreNamedSinglyAndInRanges) {
  using Texts = std::vector<std::string>;
  EXPECT_EQ(packOrder::readShowTypes("0;51-53;57"), (Texts{"0", "51", "52", "53", "57"}));
  EXPECT_EQ(packOrder::readShowTypes("5-3"), Texts{});
  // The cap keeps a huge range from filling the memory.
  EXPECT_LE(packOrder::readShowTypes("0-9000000000000000000").size(), 10'001u);
  EXPECT_EQ(packOrder::readShowTypes("1-1;"), (Texts{"1", ""}));
}

}  // namespace
}  // namespace kingdom
