/*
 * Checks the overview of troops, traps and marches, first the plain functions that sort and count,
 * then the window that shows their results. The fixture supplies the armies, limits and marches,
 * and gives the layouts positions so that taps and scrolling meet real places. The window asks the
 * server about the player's own marches when it opens; tests answer with tell, in whatever order
 * they need.
 */
#include "GameFixture.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "game/soldier/troopOverview.h"

namespace kingdom {
namespace {

TEST(TroopOverviewTest, UnitsStandByKind) {
  // The hundreds digit tells the kind: 0, 2 and 3 have groups of their own, 1 and 4 share one, and
  // 107508 is left out. Within a group 107009 comes before 107000. On a march 107408 drops out as
  // well, which leaves 107103 alone in the second group.
  const std::vector<std::string> ids = {"107408", "107000", "107103", "107009", "107300", "107508", "107200"};
  EXPECT_EQ(groupTroops(ids, TroopPlace::Home),
            (UnitGroups{{"107009", "107000"}, {"107408", "107103"}, {"107200"}, {"107300"}}));
  EXPECT_EQ(groupTroops(ids, TroopPlace::March)[1], std::vector<std::string>{"107103"});
  EXPECT_EQ(groupTraps({"107901", "107900", "107911"}), (UnitGroups{{"107900"}, {"107911", "107901"}}));
}

TEST(TroopOverviewTest, LevelsFormationsAndRoomAreHeldWithinTheirBounds) {
  const std::pair<int, const char*> levels[] = {{0, "I"}, {4, "IV"}, {10, "X"}, {29, "XXIX"}, {31, "XXX"}};
  for (const auto& [level, text] : levels) EXPECT_EQ(levelNumeral(level), text);
  // City level, SVIP level and the expected count. City level 15 gives two formations where 14
  // gives none, and an SVIP level of -1 counts like 0.
  const std::array<int, 3> formations[] = {{14, 0, 0}, {15, 0, 2}, {15, 4, 5}, {14, 4, 4}, {15, -1, 2}};
  for (const auto& [city, svip, count] : formations) EXPECT_EQ(formationCount(city, svip), count);
  // The percentage gives 1000 * 150 / 100 = 1500, and a percentage of 0 leaves the room at 1000.
  // The added 300 counts in the world cup alone, where the percentage is ignored: 1000 + 300 =
  // 1300.
  EXPECT_EQ(roomFor({.room = 1000, .percent = 150}), 1500);
  EXPECT_EQ(roomFor({.room = 1000, .percent = 0, .added = 300}), 1000);
  EXPECT_EQ(roomFor({.room = 1000, .percent = 150, .added = 300, .isWorldCup = true}), 1300);
}

class NewTroopsViewTest : public GameTest {
 protected:
  NewTroopsViewTest() {
    // Two of the three marches have ownerType 0 and are the player's; the one named foe must not
    // be asked about. They are listed with the later one first, so that an order by startStamp
    // shows.
    game.data = json(R"({
      "switches": {"p6_all": true}, "cityLevel": 15, "upkeep": 2500, "marches": 2, "mostMarches": 3,
      "armyLimits": {"1": 500, "2": 1000}, "player": {"march_formation_switch": 2},
      "worldMarches": [{"uuid": "late", "ownerType": 0}, {"uuid": "foe", "ownerType": 2}, {"uuid": "early", "ownerType": 0}],
      "rows": {"107408": {"new_arms": "1"}, "423000": {"open_arms": "1"}},
      "trainedArmies": {"1": ["107001", "107000"]},
      "buildings": {"423000001": {"level": 3}},
      "hospital": {"107000": {"dead": 25}},
      "traps": {"107904": {"armyId": "107904", "free": 1234}},
      "armies": {
        "107000": {"armyId": "107000", "free": 1200, "march": 300, "isArmy": true, "buildId": "423000"},
        "107001": {"armyId": "107001", "free": 0, "isArmy": true, "buildId": "423000"},
        "107408": {"armyId": "107408", "free": 44, "isArmy": true}}
    })");
    // The parts hang below their place.
    layouts["NewTroopsBtn_lua"].places["m_formation2"].position = Point{0, -30};
    place("NewTroopsCell_lua", "m_touchNode", {0, -270}, {150, 270});
    layouts["NewTroopsCell_lua"].places["m_numLabel"].position = Point{75, -230};
    place("NewTroopsMarchTitle_lua", "m_touchNode", {0, -52}, {640, 52});
    layouts["NewTroopsMarchTitle_lua"].places["m_trapLabel"].position = Point{200, -26};
  }
  void tell(const char* march) { reply("world.get.march", json(march)); }
  Ref<ScrollView> list() {
    return std::dynamic_pointer_cast<ScrollView>(player.find("m_listNode")->getChildren().front());
  }
  // The distance scrolled from the top of the list. The smallest offset falls when the content
  // grows, so the offset alone could not tell whether the view has stayed in place.
  double fromTop() { return list()->getContentOffset().y - list()->minContainerOffset().y; }
};

TEST_F(NewTroopsViewTest, EverythingUnderArms) {
  fire("onOpen_NewTroopsView");
  // The army number is 1200 + 44 at home and 300 on the march, without traps. The march number is
  // what is still free, 3 - 2 = 1. Limit 2 belongs to the wounded and limit 1 to the traps, which
  // may exceed it.
  const std::pair<const char*, const char*> shown[] = {
      {"m_armyNum", "1,544"}, {"m_marchNum", "1/3"},      {"m_foodSpd", "2.5K/h"},   {"m_woundedNum", "25/1,000"},
      {"m_numLabel", "1200"}, {"m_trapNum", "1,234/500"}, {"m_numLabel#2", "1,234"}, {"m_levelLabel#2", "V"}};
  for (const auto& [label, text] : shown) EXPECT_EQ(player.text(label), text) << label;
  player.tap("m_formation2");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "MarchFormationView", "index": "2"})"));
}

TEST_F(NewTroopsViewTest, AUnitOpensTheTroopsOfItsBuilding) {
  fire("onOpen_NewTroopsView");
  player.tap("1200");
  EXPECT_EQ(player.text("m_curnum"), "1,200");
  // The count changes while the second window is open, so the overview has to read it again when
  // that one closes.
  Value(game.data["armies"]["107000"]).set("free", 700);
  player.tap("m_closeBtn");
  EXPECT_EQ(player.text("m_numLabel"), "700");
}

TEST_F(NewTroopsViewTest, MarchesOpenAndCloseWhereTheyAre) {
  fire("onOpen_NewTroopsView");
  EXPECT_EQ(sent(), "world.get.march world.get.march");
  // The later march is told first, and its total is text while the other's is a number; both must
  // add up to 50 + 250 = 300.
  tell(R"({"uuid": "late", "totalTroops": "50", "startStamp": 20, "soldiers": [{"armyId": "107000", "count": 50}]})");
  tell(R"({"uuid": "early", "totalTroops": 250, "startStamp": 10,
           "soldiers": [{"armyId": "107000", "count": 240}, {"armyId": "107001", "count": "10"}]})");
  EXPECT_NE(player.find("103656 300"), nullptr);
  // Scrolls to the bottom, where lines that open would push the view if the offset were not
  // corrected.
  list()->setContentOffset({0, 0});
  const double before = fromTop();
  // Number 1 is the march with the lower startStamp, as its 240 soldiers show, although it was
  // told last.
  player.tap("103657(1)");
  EXPECT_NE(player.find("240"), nullptr);
  EXPECT_DOUBLE_EQ(fromTop(), before);
  player.tap("103657(1)");
  EXPECT_THROW(player.find("240"), Error);
}

TEST_F(NewTroopsViewTest, AMarchThatIsToldUnderAPanelIsListed) {
  fire("onOpen_NewTroopsView");
  openPanel("game.sample.SampleMainView");
  // The answer comes while another panel lies on top; the march must be there once that panel is
  // gone.
  tell(R"({"uuid": "late", "totalTroops": "50", "startStamp": 20, "soldiers": [{"armyId": "107000", "count": 50}]})");
  game.popups.removeLast();
  EXPECT_NE(player.find("103657(1)"), nullptr);
}

TEST_F(NewTroopsViewTest, TheGuideLeadsToTheFirstUnit) {
  fire("onOpen_NewTroopsView");
  const auto view = std::dynamic_pointer_cast<PopupView>(player.front());
  EXPECT_EQ(view->getGuideNode("SO_train"), nullptr);
  ASSERT_NE(view->getGuideNode("TrainField_2"), nullptr);
  // While the guide points at the unit, the first tap is reported as guide_index_change and opens
  // nothing; the second one works as usual.
  player.tap("1200");
  EXPECT_EQ(posted("guide_index_change"), json(R"(["TrainField_2"])"));
  EXPECT_EQ(game.popups.size(), 1u) << "the tap was for the guide";
  player.tap("1200");
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
