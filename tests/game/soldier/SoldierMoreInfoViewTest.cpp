/*
 * Checks the window in which the player swipes through the units of one building, reads their
 * abilities and dismisses some of them. It opens with one unit and a numbered list of ids, and the
 * swipes move along that list. The cards, the ability lines and the dismissal panel have to follow
 * the unit that is in view. Movements take time, so tests let the clock run before they look.
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "game/city/buildings.h"

namespace kingdom {
namespace {

/// A barracks of level 20 that makes three kinds of troops.
class SoldierMoreInfoViewTest : public GameTest {
 protected:
  SoldierMoreInfoViewTest() {
    game.data = json(R"({
      "armies": {
        "107000": {"armyId": "107000", "name": "Spears", "free": 50, "isArmy": true, "buildId": "423000", "abilities": [
          {"icon": "a", "title": "Wall", "text": "Holds."}, {"title": "March", "text": "Runs."}, {},
          {"title": "Glory", "text": "Shines."}]},
        "107001": {"armyId": "107001", "name": "Swords", "free": 9, "isArmy": true, "buildId": "423000", "abilities": [
          {"title": "Edge", "text": "Cuts."}]},
        "107002": {"armyId": "107002", "name": "Axes", "free": 700, "isArmy": true, "buildId": "423000"}},
      "buildings": {"423000001": {"level": 20, "starNum": 2}},
      "player": {"soldierskillStar": 21}
    })");
    auto& places = layouts["SoldierMoreInfoview_lua"].places;
    places["m_soldierHNode"] = {Point{0, 650}, Size{580, 300}};
    places["m_infoList"] = {Point{0, -160}, Size{640, 660}};
    places["m_jieguSp"] = {Point{600, 600}, Size{30, 30}};
    // Between the cards and the list
    double x = 0;
    // The parts stand at x = 60, 120, 180, 240 and 300; being 50 wide, they do not overlap and a
    // tap meets one of them.
    for (const char* part : {"m_subBtn", "m_addBtn", "m_okBtn", "m_editBoxNode", "m_sliderContainer"})
      places[part] = {Point{x += 60, 520}, Size{50, 50}, "m_jieguNode"};
    place("TipsNewView02_lua", "m_buildBG", {100, 400}, {400, 100});
    layouts["SoldierSkillCell_lua"].size = Size{640, 120};
    place("SoldierSkillCell_lua", "m_infoBtn", {0, 0}, {60, 60});
  }
  void open(const char* id) {
    fire("onOpen_SoldierMoreInfoView", {{"m_info", host("GlobalData").call("getArmyInfoById", id)},
                                        {"m_buildingId", 423000001},
                                        {"m_armyIds", {{"2", "107001"}, {"10", "107000"}, {"1", "107002"}}}});
  }
  // Waits a second after the drag, so that the cards and lines have come to rest.
  void swipe(double way) {
    player.drag("m_soldierHNode", {way, 0});
    player.tick(1);
  }
  /// Of the first ability.
  double lineX() { return player.find("m_lvname")->ancestor<Node>()->getParent()->getPositionX(); }
};

TEST_F(SoldierMoreInfoViewTest, ASwipeTurnsToTheNextUnit) {
  open("107000");
  EXPECT_EQ(player.text("m_curnum"), "50");
  const struct {
    double way;
    const char* free;
  } swipes[] = {{100, "50"}, {-20, "50"}, {-21, "9"}, {-600, "700"}, {-600, "700"}, {30, "9"}};
  // A drag of 20 leaves the card and one of 21 turns it. Swipes past either end change nothing:
  // 100 at the first unit and the second -600 at the last.
  for (const auto& [way, free] : swipes) {
    swipe(way);
    EXPECT_EQ(player.text("m_curnum"), free) << way;
  }
  EXPECT_EQ(player.text("m_soldierName"), "Swords");
  EXPECT_EQ(player.text("m_lvname"), "Edge Lv.2");
  EXPECT_EQ(lineX(), 0);
}

TEST_F(SoldierMoreInfoViewTest, AUnitThatTheGameDoesNotKnowHasNoAbilities) {
  // The id stays in the building's list though its army is empty, so the swipe stops there with a
  // count of 0 and can go on to the next unit.
  Value(game.data["armies"]).set("107001", {});
  open("107000");
  swipe(-100);
  EXPECT_THROW(player.find("m_lvname"), Error);
  EXPECT_EQ(player.text("m_curnum"), "0");
  swipe(-100);
  EXPECT_EQ(player.text("m_curnum"), "700");
}

TEST_F(SoldierMoreInfoViewTest, AfterTwoQuickSwipesTheAbilitiesComeInOnce) {
  open("107000");
  // Drags directly and not through swipe, whose wait of a second would let the first movement end
  // before the second drag.
  player.drag("m_soldierHNode", {-100, 0});
  player.tick(0.1);
  player.drag("m_soldierHNode", {-100, 0});
  player.tick(0.2);
  EXPECT_EQ(player.text("m_curnum"), "700");
  EXPECT_GT(lineX(), 0) << "from the side of the new card";
}

TEST_F(SoldierMoreInfoViewTest, AnAbilityTellsOfItsNextLevel) {
  Value(game.data["player"]).set("soldierskillStar", 20);
  open("107000");
  player.tap("Holds.");
  EXPECT_EQ(player.text("m_titleLabel"), "Wall");
  EXPECT_EQ(game.popups.size(), 2u);
  // This point lies outside m_buildBG, which begins at 100, 400, so the tip closes.
  player.tapAt({1, 1});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("Glory Lv.2");
  EXPECT_EQ(game.hints, std::vector<std::string>{"160114(1)"}) << "its building lacks stars";
}

TEST_F(SoldierMoreInfoViewTest, WhoIsShownIsDismissedAndNeverMoreThanThereAre) {
  open("107000");
  player.tap("m_jieguSp");
  player.type("m_editBoxNode", "40");
  // 40 were chosen from the 50 of 107000, but the swipe brings up 107001 with 9, so 9 of the new
  // unit are sent.
  swipe(-100);
  player.tap("m_okBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "107001", "num": 9})"));
  player.tap("m_closeBtn");
  EXPECT_EQ(posted("msg_troop_nums_refresh").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SoldierMoreInfoViewTest, AUnitOfAnotherBuildingIsNotShown) {
  // The game knows this army, but it is missing from the list of ids that open passes, so there is
  // no place to start from and no window appears.
  Value(game.data["armies"]).set("107100", {{"armyId", "107100"}});
  open("107100");
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
