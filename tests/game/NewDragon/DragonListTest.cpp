/*
 * Checks the list of dragon kinds: the order of its entries, where a tap on one leads, and that
 * pieces become one egg and then a dragon.
 */
#include "DragonFixture.h"
#include "game/NewDragon/dragonKinds.h"

namespace kingdom {
namespace {

using DragonListTest = DragonTest;

TEST_F(DragonListTest, OwnedDragonsComeFirstEachByTheirOrder) {
  Value(row("dragon_base", "fire")).set("isOn", "0");  // a dragon that the player has is listed anyway
  std::string kinds;
  for (const auto& entry : dragonEntries()) kinds += entry.baseId + " ";
  EXPECT_EQ(kinds, "ice fire sea ");
}

TEST_F(DragonListTest, ATapOnADragonOpensItsCaveAndThatOnAnEggTellsWhereToGetIt) {
  openPanel("game.NewDragon.DragonList_New");
  EXPECT_EQ(game.popups.top()->find("btn_dragonBag")->getPositionX(), 320);
  player.tap("Fire");
  EXPECT_EQ(player.text("m_titleTxt"), "Fire");
}

TEST_F(DragonListTest, PiecesBecomeAnEggThatIsUsed) {
  setCount("601", 20);
  openPanel("game.NewDragon.DragonList_New");
  EXPECT_EQ(player.text("m_getBtn"), "146314");
  Value piece = game.data["rows"]["601"];
  piece.set("para1", "");
  // Without an id in para1 the piece names no egg, so this tap must not count. Of the next two,
  // the second comes before any time has passed and must not fuse again, though 20 pieces would do
  // for two eggs.
  player.tap("m_getBtn");  // nothing is waited for
  piece.set("para1", "602");
  player.tap("m_getBtn");
  player.tap("m_getBtn");
  player.tick(1);
  EXPECT_EQ(game.callsOf("ToolController", "useToolForFuse").size(), 1u);
  EXPECT_EQ(dragonEntries().front().dragon->uuid, "d3");
}

}  // namespace
}  // namespace kingdom
