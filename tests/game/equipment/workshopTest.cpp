/*
 * Checks the rules of the workshop: what finishing early costs, how bonuses shorten the work, what
 * a dropped material does to the queue and what an additional cell costs. The rules are mostly run
 * through tables of cases, and the game data that they read is set up in the test itself.
 */
#include "game/equipment/workshop.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

using WorkshopTest = GameTest;

TEST_F(WorkshopTest, GoldBuysTimeByItsShareOfTheWhole) {
  // The price is the share of the time that is left, rounded up: 25 * 58 / 100 = 14.5 costs 15.
  // With a whole of 0 seconds there is nothing to divide by, and the full price of 7 is due.
  const struct {
    double gold;
    double seconds;
    double left;
    std::int64_t price;
  } cases[] = {{100, 3600, 1800, 50}, {100, 3600, 1, 1}, {25, 100, 58, 15}, {3, 2, 1, 2}, {7, 0, 5, 7}};
  for (const auto& c : cases)
    EXPECT_EQ((WorkshopMaterial{.gold = c.gold, .seconds = c.seconds}).priceOf(c.left), c.price) << c.left;
}

TEST_F(WorkshopTest, BonusesShortenTheTimeButNeverBelowNothing) {
  game.data.set("effects", {{"248", 10}, {"204", 20}});
  // The 10 counts as minutes and the 20 as percent of speed: (3600 - 600) / 1.2 = 2500. With 300
  // seconds the minutes alone exceed the whole, so the result stops at 0.
  EXPECT_EQ(makingTime({.seconds = 3600}), 2500);
  EXPECT_EQ(makingTime({.seconds = 300}), 0);
}

TEST_F(WorkshopTest, ADropJoinsReplacesOrPushesOut) {
  using enum WorkshopDrop;
  const struct {
    const char* why;
    std::size_t materials;
    int places;
    bool isVip;
    std::optional<int> cell;
    WorkshopDrop drop;
    std::optional<int> preview;
  } cases[] = {
      {"the game tells of no material", 0, 3, true, {}, Ignored, 0},
      {"no waiting place is unlocked", 1, 1, true, {}, Refused, {}},
      {"there is room", 2, 3, true, {}, Joins, 1},
      {"on a free cell", 2, 4, true, 2, Joins, 1},
      {"on an occupied cell", 3, 4, true, 1, Replaces, 1},
      {"the same when the queue is full", 3, 3, true, 0, Replaces, 0},
      {"full", 3, 3, true, {}, PushesOut, {}},
      {"full at six without VIP", 6, 8, false, {}, PushesOut, 5},
      {"with VIP there is still room", 6, 8, true, {}, Joins, 5},
  };
  for (const auto& c : cases) {
    // A joining material is previewed at cell materials - 1, the first free one, even when it is
    // dropped further back: with two materials, a drop on cell 2 shows at cell 1.
    const WorkshopQueue queue{std::vector<std::string>(c.materials, "1"), c.places, c.isVip};
    EXPECT_EQ(queue.drop(c.cell), c.drop) << c.why;
    EXPECT_EQ(queue.previewCell(c.cell), c.preview) << c.why;
  }
}

TEST_F(WorkshopTest, CellsBeyondTheOrdinaryOnesNeedARank) {
  game.data = json(R"({"player": {}, "rows": {
      "100101": {"queue_unlock": "0|500"}, "100102": {"queue_unlock": "500"}, "7010": {"queue_num": "0"},
      "7011": {"queue_num": "2"}, "100151": {"queue_unlock": "2|70"}}})");
  const struct {
    int rank;
    int cell;
    const char* refusal;
    double price;  ///< 0 for none
  } cases[] = {{0, 0, "", 500}, {0, 1, "", 0},    {0, 5, "137603", 0}, {1, 5, "137603", 0},
               {2, 5, "", 70},  {2, 6, "", 2000}, {2, 7, "137601", 0}};
  for (const auto& c : cases) {
    // The temporary Value refers to the stored player, so the rank set here is what offerCell
    // reads.
    Value(game.data["player"]).set("SVIPLevel", c.rank);
    const CellOffer offer = offerCell(c.cell);
    EXPECT_EQ(offer.refusal, c.refusal) << c.cell;
    EXPECT_EQ(offer.price ? offer.price->amount : 0, c.price) << c.cell;
  }
}

}  // namespace
}  // namespace kingdom
