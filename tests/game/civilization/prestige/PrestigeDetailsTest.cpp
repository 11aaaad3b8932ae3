/*
 * Checks the numbers behind the prestige screens and the screens that show them: the details with
 * their three tabs, the window for a new level and the list of bonuses. The constructor provides
 * rules, limits, heroes and effects, and lays the tables of the tabs over one another. open()
 * shows the details and answers their request with a report that holds the action counts. The
 * tests of gainText, behaviorCap and readEarnings need no window and fix the arithmetic that the
 * tabs then display.
 */
#include "../CivilizationFixture.h"
#include "game/civilization/prestige/prestigeActions.h"

namespace kingdom {
namespace {

class PrestigeDetailsTest : public CivilizationTest {
 protected:
  PrestigeDetailsTest() {
    // The rules are out of order on purpose of the tests below: 9 has to come before 10, which a
    // comparison as text would reverse, and 8 is of another type and is left out of the list.
    Value(game.data["groups"])
        .set("reputation_rule", json(R"({
          "10": {"id": "10", "type": "2", "reputation_action_dialog": "Monsters", "current_reputation": "200",
                 "other_reputation": "100", "reputation_point": "0", "actionType": "1"},
          "9": {"id": "9", "type": "2", "reputation_action_dialog": "Soldiers", "current_reputation": "1000",
                "reputation_point": "-5", "actionType": "3"},
          "8": {"id": "8", "type": "1", "reputation_action_dialog": "Others"}})"))
        .set("reputation_classifylimit", json(R"({
          "1": {"id": "1", "type": "1", "dialog": "Monsters", "limitValue": "2;7|3;200", "condition": "60;1"}})"))
        .set("heroes", json(R"({"h1": {"name": "Wulf", "desc": "Brave", "pic": "wulf"}, "h2": {"name": "Ida"},
                                "d1": {"name": "Wave", "desc": "Wet", "head_icon": "wave"}})"));
    // Which effects count depends on the action: with these, killing monsters brings 50 percent
    // more, the soldiers' row 20 percent more, and a cap of 1000 becomes 1270.
    game.data.set("effects", json(R"({"2270": 20, "2272": 30, "2276": 25, "2275": 20, "2288": 50})"));
    place("CivilizationDetailView", "m_detailListNode", {0, 100}, {640, 600});
    place("CivilizationDetailView", "m_detailListTableView", {0, 100}, {640, 600});
    place("CivilizationDetailView", "m_ruleListTableView", {0, 100}, {640, 600});
    place("CivilizationDetailView", "m_earListTableView", {0, 100}, {640, 600});
    // The three tables share one place, so each hangs below the node of its tab and disappears
    // together with it.
    layouts["CivilizationDetailView"].places["m_detailListTableView"].parent = "m_detailListNode";
    layouts["CivilizationDetailView"].places["m_ruleListTableView"].parent = "m_ruleNode";
    layouts["CivilizationDetailView"].places["m_earListTableView"].parent = "m_earningsNode";
    layouts["CivilizationDetailIconCell"].size = Size{120, 160};
    place("CivilizationDetailIconCell", "spr_bg", {0, 0}, {120, 120});
    layouts["CivilizationDetailRuleCell"].size = Size{600, 60};
    layouts["CivilizationDetailEarningsCell"].size = Size{600, 80};
    place("CivilizationDetailEarningsCell", "m_touchNode", {0, 0}, {600, 80});
  }
  void open() {
    openPanel("game.civilization.prestige.CivilizationDetailView");
    // The report repeats the player's own prestige so that the answer does not change the level.
    // Entry 1 belongs to civilization 2, the player's own.
    Value told = report(0, static_cast<int>(own("civilizationPrestige").integer()), 0);
    Value(told["prestiges"][1]).set("actionLimits", "3;9|1;50");
    reply("civilization.prestige.info", told);
  }
};

TEST_F(PrestigeDetailsTest, ActionsBringMoreWithThePlayersEffects) {
  EXPECT_EQ(gainText(200, actionBonus(PrestigeAction::KillMonsters)), "+300");
  // In floating point 100 * 1.15 lies just below 115, and dropping the fraction leaves 114. Exact
  // integer arithmetic would give 115 and differ from the server.
  EXPECT_EQ(gainText(100, 15), "+114") << "as the server counts";
  EXPECT_EQ(gainText(1250, 0), "+1,250");
  EXPECT_EQ(gainText(0, 50), "0");
  EXPECT_EQ(gainText(-5, 0), "-5");
  EXPECT_EQ(behaviorCap(1000), 1270);
}

TEST_F(PrestigeDetailsTest, EarningsCountUpToACap) {
  const auto read = [](const char* condition, const char* counts, int level) {
    // The limit is a pair of level and cap, the counts are pairs of action type and count. At
    // level 2 the cap of 200 grows by 50 percent to 300, and a count of 50 is 16.7 percent of
    // that, shown as 17%. A count of 900 stops at 100%.
    return readEarnings({{"type", "1"}, {"limitValue", "2;200"}, {"condition", condition}}, counts, level);
  };
  const auto earnings = read("60;0", "1;50", 2);
  EXPECT_EQ(earnings.cap, 300);
  EXPECT_EQ(earnings.shareText(), "17%");
  EXPECT_EQ(earnings.decay, 60);
  EXPECT_EQ(read("60", "1;900", 2).shareText(), "100%");
  EXPECT_EQ(read("60", "", 2).decay, 0);
  EXPECT_EQ(read("60;0", "1;50", 9).shareText(), "0%") << "no cap at that level";
  // In floating point 7 / 100 * 100 comes out slightly above 7, so rounding that product up would
  // show 8%.
  EXPECT_EQ((ActionEarnings{.count = 7, .cap = 100}).shareText(), "7%");
}

TEST_F(PrestigeDetailsTest, EachTabShowsItsRows) {
  open();
  EXPECT_TRUE(player.sees("Wulf"));
  EXPECT_FALSE(player.sees("Soldiers"));
  player.tap("190371");
  EXPECT_EQ(player.text("m_Label1"), "Soldiers");
  EXPECT_EQ(player.text("m_Label2"), "+1,200");
  EXPECT_EQ(player.text("m_Label2#2"), "+300");
  player.tap("175650");
  // While the switch is off, a tap on this tab brings a hint and the former tab stays. The switch
  // is read at the tap, so the open window need not be built again.
  EXPECT_EQ(game.hints, std::vector<std::string>{"137782"});
  EXPECT_TRUE(player.sees("Soldiers"));
  game.data.set("switches", json(R"({"civilization_detai_limit": true})"));
  player.tap("175650");
  EXPECT_EQ(player.text("m_maxNumLabel"), "5530227(20, 1,270)");
  EXPECT_EQ(player.text("m_stateLabel"), "175651");
  EXPECT_EQ(player.text("m_numLabel"), "17%");
  const Point at = player.find("m_touchNode")->convertToWorldSpace({20, 20});
  engine.touch(TouchPhase::Began, at);
  EXPECT_EQ(player.text("m_numLabel"), "50/300");
  engine.touch(TouchPhase::Ended, at);
  EXPECT_EQ(player.text("m_numLabel"), "17%");
  // This report has no action counts, so the share falls from 17% to 0% while the tab is open.
  CCSafeNotificationCenter::postNotification(CivilizationController::infoNews, report(0, 4500, 0));
  EXPECT_EQ(player.text("m_numLabel"), "0%") << "a new period";
}

TEST_F(PrestigeDetailsTest, TheListOpensAtThePlayersLevel) {
  // A table of 240 holds one whole cell of 160 and half of another, so the row at which the list
  // opens decides who is visible.
  place("CivilizationDetailView", "m_detailListTableView", {0, 100}, {640, 240});
  open();
  EXPECT_TRUE(player.sees("Wave")) << "the row of level 3";
  EXPECT_FALSE(player.sees("Wulf"));
  game.popups.removeLast();
  setPlayer("civilizationPrestige", 0);
  open();
  EXPECT_TRUE(player.sees("Wulf"));
}

TEST_F(PrestigeDetailsTest, WhatIsUnlockedTellsWhatItDoes) {
  open();
  EXPECT_FALSE(player.sees("none"));
  // Several cells have a node named spr_bg, so the search starts from the parent of the label
  // Wave.
  const auto icon = player.find("Wave")->getParent()->find("spr_bg");
  const Point at = icon->convertToWorldSpace({20, 20});
  engine.touch(TouchPhase::Began, at);
  EXPECT_TRUE(player.sees("Wet"));
  engine.touch(TouchPhase::Ended, at);
  EXPECT_FALSE(player.sees("Wet"));
}

TEST_F(PrestigeDetailsTest, ANewLevelShowsAllThatThePlayerHas) {
  place("CivilizationUpgradeView", "node_bg", {100, 100}, {440, 700});
  place("CivilizationUpgradeView", "m_listNode", {120, 300}, {400, 160});
  fire("onCivilizationEvent", {}, "openCivilizationUpgradeView");
  EXPECT_EQ(player.text("m_numLabel"), "Knight II");
  EXPECT_EQ(player.text("m_nameLabel"), "Wulf");
  EXPECT_EQ(player.text("m_nameLabel#2"), "Wave");
  EXPECT_EQ(player.text("m_nameLabel#3"), "Steel") << "the bonus of level 1 no longer counts";
  EXPECT_FALSE(player.sees("Ida"));
  // This point is inside node_bg, which reaches up to y 800, but above the list. The window closes
  // for a tap outside the background.
  player.tapAt({300, 700});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tapAt({20, 20});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(PrestigeDetailsTest, BonusesAreListedByLevel) {
  place("CivilizationPrestigeBuffView", "m_touchNode", {40, 100}, {560, 500});
  place("CivilizationPrestigeBuffView", "m_listTableView", {50, 150}, {550, 400});
  place("CivilizationPrestigeBuffView", "m_listNode", {50, 150}, {550, 400});
  layouts["CivilizationPrestigeBuffCell"].size = Size{550, 40};
  place("CivilizationPrestigeBuffCell", "m_iconNode", {0, 20}, {1, 1});
  openWindow("game.civilization.prestige.CivilizationPrestigeBuffView", {{"type", 2}, {"prestige", 4500}});
  EXPECT_EQ(player.text("m_desLabel"), "Squire");
  EXPECT_EQ(player.text("m_desLabel#2"), "Knight II");
  EXPECT_TRUE(player.sees("m_curBgsprite"));
  // The background of a level spans its rows of 40, so two bonuses make 80, and both texts must
  // lie within it.
  EXPECT_DOUBLE_EQ(player.find("m_curBgsprite")->getContentSize().height, 80) << "two bonuses";
  for (const char* bonus : {"Attack(5)", "Attack(0.5)"})
    EXPECT_TRUE(player.find("m_curBgsprite")->containsWorldPoint(player.find(bonus)->convertToWorldSpace({}))) << bonus;
  EXPECT_DOUBLE_EQ(player.find("m_bgSprite")->getContentSize().height, 40) << "level 4";
  const auto touch = [this](Point from, Point to) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Ended, to);
  };
  // Lifting the finger inside m_touchNode keeps the window open although the touch began outside.
  // It closes when both ends are outside, as in the next call.
  touch({10, 10}, {300, 300});
  EXPECT_EQ(game.popups.size(), 1u);
  touch({10, 10}, {20, 10});
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_FALSE(openWindow("game.civilization.prestige.CivilizationPrestigeBuffView", {{"type", 3}}));
}

}  // namespace
}  // namespace kingdom
