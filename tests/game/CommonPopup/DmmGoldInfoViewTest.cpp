/*
 * Checks that gold amounts lose their fraction, get thousands separators, default to zero and show
 * the dmm share only when bound.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

using DmmGoldInfoViewTest = GameTest;

TEST_F(DmmGoldInfoViewTest, TheGoldBalanceIsToldBySource) {
  fire("open_DmmGoldInfoView", {{"freeGold", 1234.9}, {"dmmPaidGold", 7}});
  // The paid amount was not given.
  EXPECT_EQ(player.text("m_freeGoldAmount") + " " + player.text("m_paidGoldAmount"), "1,234 0");
  EXPECT_FALSE(player.sees("m_dmmPaidGoldNode"));
  fire("open_DmmGoldInfoView", {{"isDmmBinded", true}, {"dmmPaidGold", -7000}});
  EXPECT_EQ(player.text("m_dmmPaidGoldAmount"), "-7,000");
}

}  // namespace
}  // namespace kingdom
