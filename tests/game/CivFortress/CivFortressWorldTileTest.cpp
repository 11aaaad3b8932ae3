/*
 * Checks the menu that opens on a fortress tile: which buttons it offers, what each one starts and
 * whether the menu closes. open() returns the buttons as place:label pairs, so one string fixes
 * both their choice and their position. The offer depends on the owner, the fortress's status and
 * the player's marches, which the tests change in the game data before opening the menu anew.
 */
#include "CivFortressFixture.h"

namespace kingdom {
namespace {

class CivFortressWorldTileTest : public CivFortressTest {
 protected:
  Value deployed() const { return asked("WorldController", "openMarchDeploy"); }
};

TEST_F(CivFortressWorldTileTest, ButtonsFollowTheOwner) {
  EXPECT_EQ(open(500), "1:102121 2:115331 3:115333 ");
  EXPECT_EQ(open(600), "2:115331 3:115333 ");
  EXPECT_EQ(open(700), "2:115331 3:108607 4:108722 5:108726 ");
  // A march of hers to the tile turns the third button from 115333 into 169780.
  march(500);
  EXPECT_EQ(open(500), "1:102121 2:115331 3:169780 ");
  // Status 1 goes before the march: the march is still there, yet the third button is now 104903.
  setStatus("500", "1");
  EXPECT_EQ(open(500), "1:102121 2:115331 3:104903 ");
  // Her allianceId is now empty like Cid's. Comparing the two alone would make them allies.
  Value(game.data["player"]).set("allianceId", "");
  Value(game.data["player"]).set("isInAlliance", false);
  EXPECT_EQ(open(700), "2:115331 3:108607 4:108722 5:108726 ") << "two players without an alliance are strangers";
  player.tap("108726");
  EXPECT_EQ(game.hints, std::vector<std::string>{"115218"});
  EXPECT_FALSE(isOpen());
}

TEST_F(CivFortressWorldTileTest, TroopsMarchOnceItIsBuilt) {
  open(600);
  player.tap("115333");
  EXPECT_EQ(deployed(), Value::list({600, 1, 0, int{CIVILIZATION_AID}}));
  open(500);
  player.tap("115333");
  EXPECT_EQ(deployed()[3], Value(int{CIVILIZATION_DEF}));
  // While the site is unfinished, the tap gives a hint and leaves the menu open.
  setStatus("700", "1");
  for (const char* button : {"108607", "108722"}) {
    open(700);
    player.tap(button);
    EXPECT_EQ(game.hints, std::vector<std::string>{"310008"});
    EXPECT_TRUE(isOpen());
  }
}

TEST_F(CivFortressWorldTileTest, WhoIsProtectedIsAskedFirst) {
  game.data.set("protectWarning", "Really?");
  open(700);
  player.tap("108607");
  // This button closes the menu before the question is answered, so a refusal leaves neither menu
  // nor march.
  EXPECT_FALSE(isOpen());
  game.dialogs.answer(false);
  EXPECT_FALSE(deployed());
  open(700);
  player.tap("108607");
  game.dialogs.answer(true);
  EXPECT_EQ(deployed()[3], Value(int{CIVILIZATION_ATTACK}));
  open(700);
  player.tap("108726");
  // The mass attack keeps the menu until the answer is yes, so she can try again after a no.
  EXPECT_TRUE(isOpen());
  game.dialogs.answer(false);
  EXPECT_TRUE(isOpen());
  player.tap("108726");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("AllianceManager", "openAllianceMassView"), json("[700]"));
  EXPECT_FALSE(isOpen());
}

TEST_F(CivFortressWorldTileTest, TroopsComeHome) {
  march(600);
  open(600);
  player.tap("169780");
  EXPECT_EQ(asked("WorldMapView", "afterMarchCancel"), json(R"([{"marchId": "m"}])"));
  game.data.set("worldMarches", json(R"([{"uuid": "n", "endPointIndex": 600, "stateType": 0, "ownerType": 0}])"));
  open(600);
  player.tap("169780");
  // The one call counted here is from the first march; the second march opened a popup instead.
  EXPECT_EQ(game.callsOf("WorldMapView", "afterMarchCancel").size(), 1u) << "an item calls them back";
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(CivFortressWorldTileTest, TheOwnerHurriesOrGivesUp) {
  setStatus("500", "1");
  // 12000000 milliseconds become the 12000 seconds in the last argument, and 3600 is the time of
  // the table row.
  Value(game.data["cities"]["500"]["data"]).set("buildTime", "12000000");
  open(500);
  player.tap("104903");
  EXPECT_EQ(asked("PropSpeedupView", "show"), json("[7, 0, 0, 4, -1, 3600, 12000]"));
  tellOwn("{}");
  open(500);
  player.tap("102121");
  EXPECT_EQ(question(), "310040");
  EXPECT_TRUE(isOpen());
  game.dialogs.answer(true);
  EXPECT_FALSE(isOpen());
  reply("civilizationCastle.remove");
  // After the removal the status falls back to None at once, and the server is asked again how
  // things stand.
  EXPECT_EQ(fortress().getCivFortressStatus(), CivFortress::None);
  EXPECT_EQ(sent(), "civilizationCastle.remove civilizationCastle.info");
}

}  // namespace
}  // namespace kingdom
