/*
 * Checks two pieces of plain logic without a running game: which owned materials fill the slots of
 * a forge, and how a drawn trail follows the finger. A ForgeSelection takes the materials, the
 * rate and the owned counts; fill() chooses by itself, put() and putDrawings() change one slot,
 * and setOwned() drops what is no longer covered. What lies in a slot is taken off left() until
 * the slot changes.
 */
#include "game/equipment/NewEquip/ForgeSelection.h"

#include <gtest/gtest.h>

#include "game/equipment/NewEquip/drawTrail.h"

namespace kingdom {
namespace {

using Numbers = std::vector<std::int64_t>;

constexpr std::int64_t iron = 2000;  // in qualities up to 2005, the golden one
constexpr std::int64_t plan = 9001;

// At rate 2 the slot needs 3 * 2 = 6, so five golden pieces lose to ten plain ones. At rate 5 it
// needs 15, which 5 + 10 would make, but qualities are not mixed. In the fourth case the first
// slot leaves one golden piece, too few for the third. Drawings count as complete from one for
// each piece on.
TEST(ForgeSelectionTest, TheBestThatThereIsEnoughOfGoesIntoEachSlot) {
  const struct {
    std::vector<ForgeMaterial> materials;
    std::int64_t rate;
    ForgeSelection::Counts owned;
    Numbers contents;
    bool isComplete;
  } cases[] = {
      {{{iron, 3}}, 1, {{iron + 5, 5}, {iron, 10}}, {iron + 5, 0, 0, 0}, true},
      {{{iron, 3}}, 2, {{iron + 5, 5}, {iron, 10}}, {iron, 0, 0, 0}, true},
      {{{iron, 3}}, 5, {{iron + 5, 5}, {iron, 10}}, {0, 0, 0, 0}, false},
      {{{iron + 2, 3}, {iron, 2}, {iron, 2}}, 1, {{iron + 5, 4}, {iron + 1, 2}}, {iron + 5, iron + 1, 0, 0}, false},
      {{{plan, 2, true}}, 1, {{plan, 1}}, {1, 0, 0, 0}, true},
      {{{plan, 2, true}}, 2, {{plan, 9}}, {4, 0, 0, 0}, true},
      {{{plan, 2, true}}, 5, {{plan, 3}}, {0, 0, 0, 0}, false},
  };
  for (const auto& c : cases) {
    ForgeSelection selection(c.materials, c.rate, c.owned);
    selection.fill();
    EXPECT_EQ(selection.contents(), c.contents) << c.rate;
    EXPECT_EQ(selection.isComplete(), c.isComplete) << c.rate;
  }
}

TEST(ForgeSelectionTest, WhatLiesInASlotIsNotFree) {
  ForgeSelection selection({{iron, 3}, {plan, 3, true}}, 2, {{iron + 5, 7}, {iron + 1, 6}, {plan, 10}});
  selection.fill();
  EXPECT_EQ(selection.left(iron + 5), 1);
  EXPECT_EQ(selection.left(plan), 4);
  // The slot for iron has -1; the drawings need 3 * 2 = 6.
  EXPECT_EQ(selection.drawingNeeds(), (Numbers{-1, 6}));

  // The six golden pieces become free before the six others are taken.
  EXPECT_TRUE(selection.put(0, iron + 1));
  EXPECT_EQ(selection.left(iron + 5), 7);
  EXPECT_EQ(selection.left(iron + 1), 0);
  EXPECT_FALSE(selection.put(0, iron + 4)) << "there is none";
  EXPECT_FALSE(selection.put(0, plan));

  EXPECT_TRUE(selection.putDrawings(1, 2));
  EXPECT_EQ(selection.left(plan), 8);
  // At rate 2 the number must lie between 2 and 6. A refused one leaves the slot as it was.
  for (const int count : {1, 7}) EXPECT_FALSE(selection.putDrawings(1, count)) << count;
  EXPECT_EQ(selection.contents(), (Numbers{iron + 1, 2, 0, 0}));
}

TEST(ForgeSelectionTest, WhatIsSpentElsewhereLeavesItsSlot) {
  ForgeSelection selection({{iron, 3}, {iron, 2}}, 1, {{iron, 5}});
  selection.fill();
  selection.setOwned({{iron, 9}});
  EXPECT_EQ(selection.left(iron), 4);
  // The first slot keeps its three; the single piece left over does not cover the two of the
  // second.
  selection.setOwned({{iron, 4}});
  EXPECT_EQ(selection.contents(), (Numbers{iron, 0, 0, 0}));
  EXPECT_EQ(selection.left(iron), 1);
}

TEST(DrawTrailTest, TheHeadGoesOneStepTowardsAFastFinger) {
  const DrawTrail start{{100, 100}, {}};
  // The finger is 500 away, 300 across and 400 up, so a step of 50 moves the head by 30 and 40.
  // The points between divide that step into thirds.
  const DrawTrail fast = start.follow({400, 500}, 50);
  EXPECT_EQ(fast.head, (Point{130, 140}));
  ASSERT_TRUE(fast.between);
  EXPECT_NEAR((*fast.between)[0].x, 110, 1e-9);
  EXPECT_NEAR((*fast.between)[1].x, 120, 1e-9);
  // The first finger is exactly one step away, and the others move along one axis only. In these
  // cases the head jumps the whole way, without points between.
  for (const Point finger : {Point{130, 140}, Point{100, 500}, Point{400, 100}}) {
    const DrawTrail all = start.follow(finger, 50);
    EXPECT_EQ(all.head, finger);
    EXPECT_FALSE(all.between);
  }
}

}  // namespace
}  // namespace kingdom
