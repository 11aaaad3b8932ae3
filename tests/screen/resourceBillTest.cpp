/*
 * Compares costs with what the player owns and lets gold pay for the rest.
 */
#include "screen/resourceBill.h"

#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

using namespace WorldResourceType;
using ResourceBillTest = GameTest;

TEST_F(ResourceBillTest, GoldBuysWhatIsMissing) {
  game.data = json(R"({"player": {"resourceInfo": {"lWood": 900, "lWood_bind": 100, "lIron": 500, "lFood": 0}}})");
  // Wood is the sum of free and bound stock, 900 + 100, and the fraction of the cost is not held
  // against the player.
  EXPECT_TRUE(makeBill({{Wood, 1000.4}, {Iron, 20}}).isCovered()) << "the player sees 1,000";
  game.data.set("resources", json(R"({"31": 7})"));
  EXPECT_TRUE(makeBill({{31, 7}}).isCovered());

  const ResourceBill bill = makeBill({{Wood, 1250}, {Iron, 500}, {Food, 40}});
  EXPECT_FALSE(bill.isCovered());
  // 1250 - 1000 = 250 wood and 40 food are missing, which the 4 gold pay for together.
  EXPECT_EQ(bill.lackOf(Wood), 250);
  EXPECT_EQ(bill.lackOf(Iron), 0);
  EXPECT_EQ(bill.gold, 4);

  int paid = 0;
  for (const bool isYes : {false, true}) {
    askToCover(bill, "Buy?", "Pay", [&] { ++paid; });
    EXPECT_EQ(game.popups.size(), 1u);
    game.dialogs.answer(isYes);
    EXPECT_EQ(game.popups.size(), 0u);
    EXPECT_EQ(paid, isYes ? 1 : 0);
  }
  EXPECT_EQ(asked("ConfirmDialogView", "createForLua")[5], 4);
}

}  // namespace
}  // namespace kingdom
