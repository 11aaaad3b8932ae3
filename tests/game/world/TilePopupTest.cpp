/*
 * Checks the popup over a map tile, the search for marches and the warning before an attack. The
 * data holds three marches, two of them bound for tile 77, so a search has to tell apart tile,
 * state and owner.
 */
#include "game/world/TilePopup.h"

#include "GameFixture.h"
#include "game/world/marches.h"

namespace kingdom {
namespace {

class TilePopupTest : public GameTest {
 protected:
  TilePopupTest() {
    game.data = json(R"({"scene": 11, "cities": {"77": {}}, "worldMarches": [
      {"uuid": "far", "endPointIndex": 5, "stateType": 1, "ownerType": 0},
      {"uuid": "coming", "endPointIndex": 77, "stateType": 0, "ownerType": 2},
      {"uuid": "mine", "endPointIndex": 77, "stateType": 1, "ownerType": 0}]})");
  }
};

TEST_F(TilePopupTest, AButtonActsAndClosesThePopup) {
  // Tile 78 has no city, so init() refuses and the popup must not be shown.
  EXPECT_FALSE(make<TilePopup>(78)->init());
  const auto popup = make<TilePopup>(77);
  ASSERT_TRUE(popup->init());
  popup->show();
  int informed = 0;
  // The false keeps the popup open after a tap. The second button leaves it out and closes the
  // popup.
  popup->setButtons({{"115331", TileIcon::Information, [&] { ++informed; }, false},
                     {"108725", TileIcon::GoHome, [] { recallMarch(ownMarchAt(77)); }}});
  player.tap("115331");
  EXPECT_EQ(informed, 1);
  EXPECT_TRUE(popup->isRunning());
  player.tap("108725");
  EXPECT_FALSE(popup->isRunning());
  EXPECT_EQ(ownMarchAt(77), "");
}

TEST_F(TilePopupTest, TheFirstMarchOfAKindIsFound) {
  EXPECT_EQ(findMarch(77, MarchState::AtTheTile)->uuid, "mine");
  EXPECT_EQ(findMarch(77, MarchState::OnTheWay)->owner, MarchOwner::Other);
  EXPECT_FALSE(findMarch(5, MarchState::OnTheWay));
  // A march is on its way to 77, but it belongs to another player.
  EXPECT_EQ(ownMarchTo(77), "");
}

TEST_F(TilePopupTest, AProtectedPlayerIsWarnedBeforeAnAttack) {
  int attacks = 0;
  afterProtectWarning([&] { ++attacks; });
  EXPECT_EQ(attacks, 1);
  // With a warning set, the attack waits for the player's yes.
  game.data.set("protectWarning", "You will lose your shield");
  afterProtectWarning([&] { ++attacks; });
  EXPECT_EQ(attacks, 1);
  game.dialogs.answer(true);
  EXPECT_EQ(attacks, 2);
}

}  // namespace
}  // namespace kingdom
