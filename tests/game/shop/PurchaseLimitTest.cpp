/*
 * Works through a table of goods to check how many more can be bought, first by the limits alone
 * and then by the player's means as well.
 */
#include "game/shop/PurchaseLimit.h"

#include "game/controller/SellItemInfo.h"

namespace kingdom {
namespace {

TEST(PurchaseLimitTest, LimitsAndMeansTellHowManyMoreCanBeBought) {
  // With 3 of 5 bought, 2 are left; 100 owned at a price of 30 would pay for 3, so the smaller
  // number, 2, counts. Of two limits the tighter one wins: 3 of 3 today leaves none, though the
  // text shows 3/9.
  const struct {
    const char* entry;
    std::int64_t owned, price;
    const char* shown;
    // The first may fall below zero, as with 6 of 5, but the second ends at 0, also when the
    // player owns less than nothing. A price of 0 sets no bound.
    std::int64_t left, most;
  } cases[] = {
      {R"({})", 100, 30, "", PurchaseLimit::unlimited, 3},
      {R"({})", 100, 0, "", PurchaseLimit::unlimited, PurchaseLimit::unlimited},
      {R"({"buy_times": 5, "totalBuy": 3})", 100, 30, "3/5", 2, 2},
      {R"({"buy_times_daily": 3, "todayBuy": 1})", 20, 30, "1/3", 2, 0},
      {R"({"buy_times": 9, "totalBuy": 3, "buy_times_daily": 3, "todayBuy": 3})", 100, 10, "3/9", 0, 0},
      {R"({"buy_times": 5, "totalBuy": 6})", 100, 10, "6/5", -1, 0},
      {R"({"buy_times": 5})", -100, 10, "0/5", 5, 0},
  };
  for (const auto& c : cases) {
    const SellItemInfo goods(json(c.entry));
    EXPECT_EQ(goods.limit() ? goods.limit().text() : "", c.shown) << c.entry;
    EXPECT_EQ(goods.getBuyCount(), c.left) << c.entry;
    EXPECT_EQ(goods.getBuyCount(c.owned, c.price), c.most) << c.entry;
  }
}

}  // namespace
}  // namespace kingdom
