/*
 * Reads an army, lays its units out in a grid and checks places and texts. One dragon, one general
 * and one group of soldiers fill two lines, from the top left.
 */
#include "game/world/TroopGrid.h"

#include "GameFixture.h"
#include "SceneText.h"

namespace kingdom {
namespace {

using TroopGridTest = GameTest;

TEST_F(TroopGridTest, TheUnitsOfAnArmyStandTwoALine) {
  game.data = json(R"({"rows": {"d1": {"base_id": "b1", "friendship": "200", "level": "4"}, "b1": {"name": "Smaug"},
                                "h1": {"title": "Sir", "name": "Wulf"}, "107004": {"name": "Archers"}}})");
  const Value army = json(R"({"petDragon": {"itemId": "d1", "friendShip": 51},
                              "newGeneral": {"generalId": "h1", "level": 9},
                              "soldiers": [{"armyId": "107004", "count": 1500, "star": 2}]})");
  const auto grid = engine.scene().add(make<TroopGrid>(
      readUnits(army), garrisonUnitSize(), [](const TroopUnit& unit) { return createGarrisonUnit(unit, false); }));
  // A unit is 320 x 120, so two lines of two take 640 x 240. The general stands right of the
  // dragon at the top, and the soldiers start the lower line at y = 0.
  EXPECT_EQ(grid->getContentSize(), (Size{640, 240}));
  EXPECT_EQ(grid->getChildren()[1]->getPosition(), (Point{320, 120}));
  EXPECT_EQ(grid->getChildren()[2]->getPosition(), Point{});
  const std::string text = sceneText(*grid);
  // 51 of 200 friendship is 25.5 percent and is cut to 25.
  for (const char* part : {"Smaug", "164330(25%)", "Lv.4", "Wulf", "Lv.9", "Archers", "1,500", "Roman_5.png"})
    EXPECT_NE(text.find(part), std::string::npos) << part << "\n" << text;
}

}  // namespace
}  // namespace kingdom
