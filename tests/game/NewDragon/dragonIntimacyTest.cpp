/*
 * Checks which gifts a player can give to a dragon and how much intimacy each of them adds.
 */
#include "game/NewDragon/dragonIntimacy.h"

#include "DragonFixture.h"

namespace kingdom {
namespace {

using DragonIntimacyTest = DragonTest;

TEST_F(DragonIntimacyTest, GiftsGiveAnAmountOrAPartOfTheLimit) {
  change("d1", "itemId", "fire2");  // with a limit of 400
  for (const char* gift : {"501", "502", "503"}) setCount(gift, 2);
  // A gift that has run out must drop from the list, so two of three remain.
  setCount("503", 0);
  Value(game.data["items"]["501"]).set("para1", "30");
  const auto gifts = ownedGifts(*DragonController::getDragonInfoByUuid("d1"));
  ASSERT_EQ(gifts.size(), 2u);
  EXPECT_EQ(gifts[0].itemId + " " + numberText(gifts[0].add), "502 20");
  EXPECT_EQ(gifts[1].itemId + " " + numberText(gifts[1].add), "501 30");
}

}  // namespace
}  // namespace kingdom
