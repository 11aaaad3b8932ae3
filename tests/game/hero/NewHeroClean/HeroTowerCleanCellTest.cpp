/*
 * Fills one cell twice, since a cell is used again for other floors: whatever the second floor
 * lacks must vanish from the slots of the first.
 */
#include "game/hero/NewHeroClean/HeroTowerCleanCell.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

using HeroTowerCleanCellTest = GameTest;

TEST_F(HeroTowerCleanCellTest, ARowShowsOnlyWhatItsOwnFloorHeld) {
  game.data.set("rows", json(R"({"9": {"name": "Floor 9"}, "71": {"icon": "scroll"}})"));
  auto& layout = layouts["HeroTowerCleanCell"];
  // The numbers hang below their icon nodes, so a slot that is taken away takes its number along.
  for (const char* slot : {"1", "2", "3", "4"})
    layout.places[std::string("txt_rewardNum") + slot].parent = std::string("m_iconNode") + slot;
  const auto cell = engine.scene().add(make<HeroTowerCleanCell>());
  cell->build();
  // Five rewards meet four slots, and the surplus one must do no harm.
  const char* item = R"({"type": 7, "value": {"itemId": "71", "rewardAdd": 3}})";
  const std::string many =
      R"({"id": "9", "reward": [)" + std::string(item) + "," + item + "," + item + "," + item + "," + item + "]}";
  cell->refresh(readSweptFloor(json(many.c_str())));
  EXPECT_EQ(player.text("txt_title"), "Floor 9");
  EXPECT_EQ(player.text("txt_rewardNum4"), "x3");

  // Without rewardAdd the number is empty, and slots 2 to 4 have nothing to show.
  cell->refresh(readSweptFloor(json(R"({"id": "9", "reward": [{"type": 7, "value": {"itemId": "71"}}]})")));
  EXPECT_EQ(player.text("txt_rewardNum1"), "");
  EXPECT_ANY_THROW(player.find("txt_rewardNum2"));
}

}  // namespace
}  // namespace kingdom
