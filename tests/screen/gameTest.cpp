/*
 * Checks helpers that screens use to reach the game: jumps to a tile, the player's office and the
 * flag of an alliance. Their effects are read from the recorded calls and from game.data.
 */
#include "screen/game.h"

#include "GameFixture.h"
#include "game/utility/gameConst.h"
#include "screen/allianceFlag.h"
#include "screen/kingdomOffice.h"

namespace kingdom {
namespace {

using ScreenGameTest = GameTest;

TEST_F(ScreenGameTest, ATileIsOfTheOwnKingdomUnlessToldOtherwise) {
  game.data = json(R"({"player": {"selfServerId": 7, "currentServerId": 9}, "scene": 11})");
  const auto kingdomShown = [this] { return game.data["player"]["currentServerId"].integer(); };
  goToTile(500);
  // The player is looking at kingdom 9 but belongs to 7, and without a kingdom given the jump goes
  // to 7.
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint")[1], 7);
  goToTile(500, 8);
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint")[1], 8);

  // Away from scene 11 the tile is handed to the change of scene, and the kingdom is passed on
  // through currentServerId, which therefore must be set back to 7 by the next plain jump.
  game.data.set("scene", 1);
  goToTile(500, 8);
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 500]"));
  EXPECT_EQ(kingdomShown(), 8);
  goToTile(500);
  EXPECT_EQ(kingdomShown(), 7);
}

TEST_F(ScreenGameTest, OfficesOfTheKingdomAreKnownByTheirNumbers) {
  const struct {
    const char* officer;
    bool isKing;
    bool hasAny;
  } cases[] = {{"", false, false}, {"216000", true, true}, {"216008", false, true}, {"216009", false, false}};
  for (const auto& c : cases) {
    game.data.set("player", {{"officer", c.officer}});
    EXPECT_EQ(KingdomOffice::isKing(), c.isKing) << c.officer;
    EXPECT_EQ(KingdomOffice::hasAny(), c.hasAny) << c.officer;
  }
}

TEST_F(ScreenGameTest, AnAllianceWithoutAFlagOfItsOwnHasTheUsualOne) {
  const auto place = make<Node>();
  for (const auto& [icon, file] :
       {std::pair("al_7", "al_7.png"), {"", "Allance_flay.png"}, {"../x", "Allance_flay.png"}}) {
    // The place is used again for each icon, so a single child shows that the former flag was
    // removed.
    showAllianceFlag(*place, icon);
    EXPECT_EQ(asked("AllianceFlagPar", "create")[0], file);
    EXPECT_EQ(place->getChildren().size(), 1u);
  }
}

}  // namespace
}  // namespace kingdom
