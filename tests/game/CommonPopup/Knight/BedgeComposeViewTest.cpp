/*
 * Checks the rules for composing and decomposing badges, first as plain functions on a badge's
 * numbers, then through the panel. There a test opens the view in one of two modes, picks a badge
 * by tapping it and posts the number that a selection popup would report. The work starts with a
 * call to KnightTitleController, and the items change while its animation runs, so the order of
 * picks, choices and ticks matters.
 */
#include "KnightFixture.h"
#include "game/CommonPopup/Knight/badges.h"

namespace kingdom {
namespace {

TEST_F(KnightTest, WhatKeepsBadgesFromBeingWorkedOn) {
  using enum BadgeWork;
  // A badge in use by the worn title doesn't count as free. Composing needs two free ones: 2 held
  // with 1 used names the worn title as the obstacle, 1 held with 0 used is a plain lack, 3 held
  // with 1 used will do. Decomposing needs one free badge and a lower one to turn into.
  const struct {
    BadgeWork work;
    int held, used;
    const char *next, *lower, *obstacle;
  } cases[] = {{Compose, 0, 0, "2", "", "160325"},          {Compose, 2, 1, "2", "", "160301(, 601)"},
               {Compose, 1, 0, "2", "", "160325"},          {Compose, 3, 1, "2", "", ""},
               {Compose, 2, 0, "", "1", "160329"},          {Compose, 2, 0, "3", "1", "160329"},
               {Decompose, 1, 1, "", "1", "160301(, 601)"}, {Decompose, 2, 1, "", "1", ""},
               {Decompose, 1, 0, "", "", "160328"}};
  for (const auto& c : cases)
    EXPECT_EQ(badgeObstacle({.held = c.held, .used = c.used, .next = c.next, .lower = c.lower}, c.work), c.obstacle)
        << c.held << " " << c.used;
}

TEST_F(KnightTest, HowManyBadgesAreWorkedOn) {
  const Badge badge{.held = 8, .used = 1};
  // Of 8 badges 7 are free, which makes three pairs. The wanted number is rounded down to pairs
  // and kept between 2 and 6, so 5 gives 4 and 8 gives 6. Decomposing works on single badges, from
  // 1 up to 7.
  const std::pair<int, int> composed[] = {{0, 2}, {1, 2}, {5, 4}, {8, 6}};
  for (const auto& [wanted, count] : composed) EXPECT_EQ(badgesToWorkOn(badge, BadgeWork::Compose, wanted), count);
  EXPECT_EQ(badgesToWorkOn(badge, BadgeWork::Decompose, 0), 1);
  EXPECT_EQ(badgesToWorkOn(badge, BadgeWork::Decompose, 8), 7);
}

class BadgePanelTest : public KnightTest {
 protected:
  BadgePanelTest() {
    // With no title worn, all 5 foxes and 2 wolves are free; title 601 would hold one of each.
    game.data.set("knightTitle", 0);
    place("BedgeComposeView_lua", "m_bagNode", {0, 0}, {640, 260});
    layouts["BedgeBag_lua"].size = Size{640, 260};
    place("BedgeBag_lua", "m_infoList", {0, 0}, {640, 260});
    layouts["BedgeCell_lua"].size = Size{120, 130};
    place("BedgeCell_lua", "m_touchNode", {0, 0}, {120, 130});
    layouts["BedgeComposeView_lua"].sequences = {{"compose", 1}, {"uncompose", 1}};
  }
  void open(int type) { fire("open_BedgeComposeView", {{"type", type}}); }
  void pick(const char* badge) { player.tap(badge); }
  /// Behind the badges of the bag.
  std::string count() { return player.text("m_numLabel#3"); }
  // Posts the result of the number selection directly, so a test needn't operate that popup.
  void choose(const char* count) { game.notifications.post("MAG_TOOLNUMSELVIEW_CALLBACK", count); }
};

TEST_F(BadgePanelTest, TwoBecomeOne) {
  open(1);
  EXPECT_FALSE(player.isEnabled("m_composeBtn"));
  pick("fox");
  EXPECT_EQ(count(), "1") << "the first time";
  pick("fox");
  EXPECT_EQ(count(), "2");
  player.tap("m_composeBtn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0],
            json(R"({"name": "ToolNumSelectView", "itemId": "1", "opFrom": "21", "targetId": ""})"));
  // 5 is rounded down to 4 foxes. The second choice comes while the work is going on and is
  // dropped, so just one call is recorded.
  choose("5");
  choose("2");
  EXPECT_EQ(game.callsOf("KnightTitleController", "startComposeBedge"), std::vector<Value>{json("[1, 4]")});
  player.tick(0.5);
  EXPECT_TRUE(sees("Crown_4"));
  pick("wolf");
  EXPECT_EQ(player.text("m_s1TitleLabel"), "fox") << "the work goes on";
  player.tick(1);
  EXPECT_EQ(game.hints, std::vector<std::string>{"111663(Wolf)"});
  // 4 foxes became 2 wolves on top of the 2 held. One fox is left, too few for the next attempt.
  EXPECT_EQ(game.data["items"]["2"]["count"], Value(4));
  EXPECT_EQ(count(), "0");
  player.tap("m_composeBtn");
  EXPECT_EQ(game.hints.back(), "160325");
}

TEST_F(BadgePanelTest, OneBecomesTwo) {
  open(2);
  pick("wolf");
  EXPECT_EQ(player.text("m_composeBtn"), "160304");
  choose("1");
  EXPECT_EQ(asked("KnightTitleController", "startDecBedge"), json("[2, 1]"));
  player.tick(0.5);
  // Unlike a choice that follows at once, one made after half a second is accepted. Two wolves
  // give 2 foxes each: 5 + 2 + 2 = 9.
  choose("1");
  player.tick(2);
  EXPECT_EQ(game.data["items"]["1"]["count"], Value(9)) << "the second one while the first was still shown";
  player.tap("m_tab1");
  EXPECT_EQ(player.text("m_composeBtn"), "160303");
  EXPECT_FALSE(player.isEnabled("m_composeBtn"));
}

TEST_F(BadgePanelTest, TheGuideComposesAtOnce) {
  open(1);
  const auto view = std::dynamic_pointer_cast<PopupView>(player.front());
  EXPECT_TRUE(layer->call("isCurrentViewIsSpecified", "BedgeComposeView").flag());
  EXPECT_NE(view->getGuideNode("Bedge_Sel"), nullptr);
  pick("fox");
  EXPECT_NE(view->getGuideNode("Bedge_Compose"), nullptr);
  // After the guide has asked for this button, the tap starts with one pair and no number has to
  // be chosen.
  player.tap("m_composeBtn");
  EXPECT_EQ(asked("KnightTitleController", "startComposeBedge"), json("[1, 2]"));
  EXPECT_EQ(posted("guide_index_change"), json(R"(["Bedge_Compose"])"));
}

}  // namespace
}  // namespace kingdom
