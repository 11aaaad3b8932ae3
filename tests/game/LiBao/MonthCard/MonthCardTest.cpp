/*
 * Exercises the month card rules without a window: how a term is bought, claimed day by day and
 * used up, and how cards are arranged in rows. addTime counts a claim and resetCard begins a new
 * day, so the tests alternate them to let days pass. The arranging functions take cards and packs
 * together and join them by id.
 */
#include "game/LiBao/MonthCard/MonthCard.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

MonthCardInfo running(std::int64_t times, std::int64_t count, bool isAccepted = false) {
  return {.times = times, .count = count, .isBought = true, .isAccepted = isAccepted};
}

TEST(MonthCardTest, ATermLastsUntilItsLastRewardIsClaimed) {
  MonthCardInfo card = running(3, 5);
  card.addTime();
  EXPECT_TRUE(card.isAccepted && card.canReward());
  card.buyCard(1);
  EXPECT_EQ(card.times, 4) << "the running term goes on";
  card.resetCard();
  EXPECT_FALSE(card.isAccepted);
  // This is the fifth claim of five, which ends the term: times falls back to 0 and the card no
  // longer counts as bought.
  card.addTime();
  EXPECT_FALSE(card.isBought || card.isAccepted);
  EXPECT_EQ(card.times, 0);
  card.resetCard();
  EXPECT_FALSE(card.canReward());
}

TEST(MonthCardTest, AUsedUpCardThatTheGameStillListsAsBoughtCanBeBoughtAgain) {
  MonthCardInfo card = readMonthCard(json(R"({"times": "7", "count": "7", "available": "1", "accepted": "1",
                                              "options": [[1], [2]], "index": "0"})"));
  EXPECT_FALSE(card.canReward());
  // Options are counted from 1 here, so 2 selects the reward [2].
  card.buyCard(2);
  EXPECT_TRUE(card.canReward());
  EXPECT_EQ(card.daily(), json("[2]"));
}

/// "first|second" for each row.
std::string order(const std::vector<MonthCardGroup>& rows) {
  std::string text;
  for (const auto& row : rows) {
    for (const auto& pack : row.cards) text += pack->id + " ";
    text += "| ";
  }
  return text;
}

TEST(MonthCardTest, AlternativesShareARowUntilOneIsBought) {
  Packs packs;
  const auto sell = [&](const char* id, const char* group, const char* dollars, double sortOrder) {
    Pack pack;
    pack.id = id;
    pack.type = PackType::MonthCard;
    pack.group = group;
    pack.dollars = dollars;
    pack.sortOrder = sortOrder;
    packs.push_back(make<Pack>(pack));
  };
  sell("cheap", "w", "0.99", 1);
  sell("dear", "w", "10.99", 5);
  sell("fair", "w", "2.99", 1);
  sell("claimed", "c", "1", 9);
  sell("due", "d", "1", 0);
  sell("other", "o", "1", 7);
  MonthCards cards{{"cheap", {}},           {"dear", {}}, {"fair", {}}, {"claimed", running(1, 30, true)},
                   {"due", running(1, 30)}, {"other", {}}};
  // fair and cheap share the sort order 1, yet the common row puts 2.99 ahead of 0.99, while
  // separate rows put cheap first.
  EXPECT_EQ(order(groupMonthCards(cards, packs)), "due | other | dear fair cheap | claimed | ");
  EXPECT_EQ(order(listMonthCards(cards, packs)), "due | other | dear | cheap | fair | claimed | ");
  // A bought card takes over its row, so dear and cheap disappear. other disappears for another
  // reason: it still has a pack but no card.
  cards["fair"] = running(0, 7);
  cards.erase("other");
  EXPECT_EQ(order(groupMonthCards(cards, packs)), "fair | due | claimed | ");
  cards["cheap"] = running(1, 7, true);
  EXPECT_EQ(order(groupMonthCards(cards, packs)), "fair | due | claimed | ") << "the next to claim";
}

}  // namespace
}  // namespace kingdom
