/*
 * Plays through the lord's talent trees: spending points, changing between two pages of skills,
 * resetting them and learning or giving up a line. Spent points show at once but are sent later,
 * when the player leaves the line or the view, so many tests count the saves and check which page
 * they name. Replies are given by hand, which lets a test change the view, wait or close it while
 * a request is on its way. Unless a test changes it, the lord has 12 points: 6 are spent on the
 * first page and 1 on the second.
 */
#include "CommonLib/global_func.h"
#include "LordFixture.h"
#include "engine/Control.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/general/flyingBalls.h"

namespace kingdom {
namespace {

class LordTalentsTest : public LordTest {
 protected:
  LordTalentsTest() {
    layouts["HeroTalentCellLua"].size = Size{164, 233};
    place("Generaltianfu_02_Lua", "m_container", {0, 100}, {640, 700});
  }
  void open(const char* line = "50000", const char* skill = "") {
    fire("open_GeneralSkillListPopUpView", {{"abilityId", line}, {"skillId", skill}});
  }
  /// Spends a point on the skill that shows those levels.
  void raise(std::string_view levels) {
    player.tap(levels);
    player.tap("m_raiseBtn");
    // The skill's popup stays open after a raise, so it is closed to let the next tap reach the
    // tree.
    game.popups.removeLast();
  }
  std::string points() const {
    return player.text("m_tabValue1") + " " + player.text("m_tabValue2") + " " + player.text("m_tabValue3") + " of " +
           player.text("m_expTxt");
  }
  // The cast is to a reference, so it throws at once if the container's first child is no scroll
  // view.
  ScrollView& tree() const { return dynamic_cast<ScrollView&>(*player.find("m_container")->getChildren().front()); }
  /// The middles of its pictures of that name, from the left.
  std::vector<Point> drawn(std::string_view picture) const {
    std::vector<Point> places;
    for (const auto& node : tree().getContainer()->getChildren().front()->getChildren()) {
      const auto sprite = std::dynamic_pointer_cast<Sprite>(node);
      if (sprite && sprite->getFrameName() == picture) places.push_back(sprite->getPosition());
    }
    // Sorting by x and then y makes the result independent of the order in which the ways were
    // drawn.
    std::ranges::sort(places, {}, [](Point place) { return std::pair(place.x, place.y); });
    return places;
  }
  // Repeats of the same save are listed as well, which is what the tests of lost replies count.
  std::vector<Value> saved() const {
    std::vector<Value> all;
    for (const auto& command : game.server.sent) {
      if (command.name == "skill.save") all.push_back(command.params);
    }
    return all;
  }
};

TEST_F(LordTalentsTest, ALineIsATreeWithItsWaysLit) {
  open();
  // The first line has skill 100 at 3/3 and 101 at 1/5, which makes 4; the second has 2/60. Of 12
  // points 6 are left.
  EXPECT_EQ(points(), "4 2 0 of 105032(6)");
  EXPECT_EQ(tree().getScrollSize().height, 520);
  const std::vector<Point> ways{{160, -310}, {200, -280}, {280, -280}, {320, -250},
                                {360, -280}, {440, -280}, {480, -310}};
  EXPECT_EQ(drawn("UI_Skill_line_01.png"), ways);
  // The lit pictures lie exactly on the unlit ones, so a way counts as lit when both lists agree.
  EXPECT_EQ(drawn("UI_Skill_line_03.png"), ways) << "the first skill has its highest level";
  EXPECT_EQ(drawn("UI_Skill_line_02.png"), (std::vector<Point>{{140, -280}, {297, -280}, {460, -280}}));
  const auto guide = getGuideNodeByKey("Skill_guide");
  ASSERT_TRUE(guide);
  EXPECT_TRUE(guide->isOnScreen());

  player.tap("m_tab3");
  EXPECT_EQ(drawn("UI_Skill_line_01.png").size(), 3u) << "a line that the lord has not learnt, from its table";
  EXPECT_EQ(drawn("UI_Skill_line_03.png").size(), 0u);
  player.tap("0/1");
  EXPECT_THROW(player.find("m_raiseBtn"), Error) << "not before he has learnt it";
}

TEST_F(LordTalentsTest, ThePatternBehindItCoversTheScreen) {
  open();
  double top = 0;
  // The pattern is found by its nesting: the first child whose own first child has children in
  // turn.
  const auto ground = std::ranges::find_if(game.popups.top()->getChildren(), [](const Ref<Node>& node) {
    return !node->getChildren().empty() && !node->getChildren().front()->getChildren().empty();
  });
  for (const auto& node : (*ground)->getChildren().front()->getChildren()) {
    EXPECT_EQ(node->getBoundingBox().left(), 0);
    // The tops are turned into world coordinates, since the screen's height can't be compared with
    // a position inside a node.
    top = std::max(top, node->getParent()->convertToWorldSpace({0, node->getBoundingBox().top()}).y);
  }
  EXPECT_GE(top, engine.getScreenSize().height);
}

TEST_F(LordTalentsTest, WhatChangedIsSavedOnceWhenThePlayerLeaves) {
  open();
  raise("1/5");
  player.tap("m_tab2");
  ASSERT_EQ(saved().size(), 1u);
  // A save holds the levels of the whole line, so skill 100 is in it though just 101 was raised.
  EXPECT_EQ(saved()[0], json(R"({"gUid": "l7", "abilityId": "50000", "skill": {"100": 3, "101": 2}, "page": 1})"));
  player.tap("m_tab1");
  EXPECT_EQ(saved().size(), 1u) << "nothing has changed since";

  raise("2/5");
  player.tap("m_skillChangeBtn2");
  raise("1/3");
  // The third point of skill 101 is still unsent, although another page shows. Both pages are kept
  // until the view closes, then each is saved under its own number.
  EXPECT_EQ(saved().size(), 1u) << "looking at a page saves nothing";
  game.popups.removeAll();
  ASSERT_EQ(saved().size(), 3u);
  EXPECT_EQ(saved()[1]["skill"], json(R"({"100": 3, "101": 3})"));
  EXPECT_EQ(saved()[2], json(R"({"gUid": "l7", "abilityId": "50000", "skill": {"100": 2}, "page": 2})"));
}

TEST_F(LordTalentsTest, PointsAreThoseThatThereAreWhenThePlayerComesBack) {
  open();
  openPanel("game.sample.SampleMainView");
  // The changes are made behind another panel, so it is the return to the view that must read
  // them: 13 - 6 = 7 points are free, and without the item the reset costs gold.
  lord().getRecord().setProperty("points", 13);
  Value(game.data["items"]["200040"]).set("count", 0);
  game.popups.removeLast();
  EXPECT_EQ(points(), "4 2 0 of 105032(7)");
  EXPECT_EQ(player.text("m_btnReseValue"), "300");
}

TEST_F(LordTalentsTest, AHighestLevelOpensWhatFollows) {
  // Pages are counted from 0 here, so this is the second one, while requests call it 2.
  lord().setPage(1);
  open();
  player.tap("0/5");
  EXPECT_FALSE(player.isEnabled("m_raiseBtn")) << "still locked";
  game.popups.removeLast();
  raise("1/3");
  raise("2/3");
  // The level changes at once, but the ways light up with a delay; checking both sides of the 0.8
  // seconds keeps the two apart.
  EXPECT_TRUE(player.find("3/3")) << "at once";
  EXPECT_TRUE(drawn("UI_Skill_line_03.png").empty());
  engine.run(0.8);
  EXPECT_EQ(drawn("UI_Skill_line_03.png").size(), 7u);
  raise("0/5");
  // Three points in the first skill and one in the next make 4, so 8 of 12 are left.
  EXPECT_EQ(points(), "4 0 0 of 105032(8)");
}

TEST_F(LordTalentsTest, AWantedSkillIsBroughtIntoView) {
  Value rows = game.data["rows"];
  rows.set("50001", json(R"({"skill": "200|201", "position": "1;4|9;4", "relation": "201|"})"));
  rows.set("201", json(R"({"max_lv": "9"})"));
  open("50001", "201");
  EXPECT_FALSE(player.isEnabled("m_tab2"));
  // The wanted skill stands in the last row, where the tree can't scroll any further, so it ends
  // at the bottom with offset 0.
  EXPECT_EQ(tree().getContentOffset().y, 0) << "as far as the tree goes";
  player.tap("m_tab1");
  player.tap("m_tab2");
  // Choosing the line by its tab forgets the wanted skill and shows the top: 700 is the view's
  // height, 2200 the tree's.
  EXPECT_EQ(tree().getContentOffset().y, 700 - 2200 + 70);
  open("50001", "200");
  // The skill's place, 280 below the top, is put near the middle of the view, 350: the sum is
  // -1500, which equals 700 - 2200, the very top.
  EXPECT_EQ(tree().getContentOffset().y, 350 + 70 - (2200 - 280));
}

TEST_F(LordTalentsTest, TheOtherPageTakesRankAndPoints) {
  open();
  game.data.set("olderThan", json(R"({"1.0": true})"));
  player.tap("m_skillChangeBtn2");
  EXPECT_EQ(question(), "138145");
  game.dialogs.answer(true);
  game.data.set("olderThan", {});
  // The Value refers to the stored player, so the ranks set through it count at the next tap.
  Value owner = game.data["player"];
  owner.set("SVIPLevel", 1);
  player.tap("m_skillChangeBtn2");
  EXPECT_EQ(question(), "137657(2)");
  game.dialogs.answer(true);
  owner.set("SVIPLevel", 2);
  // Neither question has let the player through, so the first page still shows.
  EXPECT_EQ(points(), "4 2 0 of 105032(6)");

  player.tap("m_skillChangeBtn2");
  EXPECT_EQ(points(), "1 0 0 of 105032(11)");
  player.tap("m_changeSkillBtn");
  EXPECT_EQ(question(), "137656(500)");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "page": 2})"));
  EXPECT_FALSE(player.isEnabled("m_changeSkillBtn"));
  refuse("skill.switch", "E1");
  EXPECT_TRUE(player.isEnabled("m_changeSkillBtn"));

  player.tap("m_changeSkillBtn");
  game.dialogs.answer(true);
  // The player looks at page 1 when the switch is answered; the view then has to go to page 2, as
  // that is the active one from now on.
  player.tap("m_skillChangeBtn1");
  reply("skill.switch", {{"gold", 400}});
  EXPECT_EQ(points(), "1 0 0 of 105032(11)") << "the page that is active now";
  EXPECT_FALSE(game.popups.top()->find("m_changeSkillNode")->isVisible());
  EXPECT_EQ(dynamic_cast<ControlButton&>(*player.find("m_skillChangeBtn2")).getTitle(), "137706");
}

TEST_F(LordTalentsTest, ALateAnswerStillShowsTheOtherPage) {
  open();
  player.tap("m_skillChangeBtn2");
  player.tap("m_changeSkillBtn");
  game.dialogs.answer(true);
  // After 20 seconds the view has stopped waiting, yet the answer must still be taken, since the
  // server has made the switch.
  engine.run(20);
  player.tap("m_skillChangeBtn1");
  reply("skill.switch", {{"gold", 400}});
  EXPECT_EQ(points(), "1 0 0 of 105032(11)");
  EXPECT_EQ(dynamic_cast<ControlButton&>(*player.find("m_skillChangeBtn2")).getTitle(), "137706");
}

TEST_F(LordTalentsTest, PointsComeBackForAnItemOrGold) {
  open();
  player.tap("m_skillResetBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "itemUUid": "scroll", "page": 1})"));
  EXPECT_FALSE(player.isEnabled("m_skillResetBtn"));
  // The reply for page 1 arrives while page 2 shows, so it must not touch the points seen here.
  player.tap("m_skillChangeBtn2");
  reply("skill.clear");
  EXPECT_EQ(points(), "1 0 0 of 105032(11)") << "of the other page nothing is lost";
  EXPECT_EQ(player.text("m_btnReseValue"), "300");
  player.tap("m_skillChangeBtn1");
  std::string shown;
  // The six points come back one by one, 0.3 seconds apart, and the first has arrived after 0.95.
  // The count starts on the return to page 1 and runs from 7 to 12.
  engine.run(0.95);
  for (int step = 0; step < 6; ++step) {
    shown += player.text("m_expTxt") + " ";
    engine.run(0.3);
  }
  EXPECT_EQ(shown, "105032(7) 105032(8) 105032(9) 105032(10) 105032(11) 105032(12) ");

  player.tap("m_skillChangeBtn2");
  player.tap("m_skillResetBtn");
  // One gold less than the price of 300: the offer to buy gold comes up and no request goes out.
  Value(game.data["player"]).set("gold", 299);
  const auto before = game.server.sent.size();
  game.dialogs.answer(true);
  EXPECT_EQ(game.server.sent.size(), before);
  EXPECT_EQ(game.callsOf("YesNoDialog", "gotoPayTips").size(), 1u);
}

TEST_F(LordTalentsTest, PointsThatComeBackAreCountedOnTheirPage) {
  open();
  player.tap("m_skillResetBtn");
  game.dialogs.answer(true);
  player.tap("m_skillChangeBtn2");
  reply("skill.clear");
  // The player stays on page 2 this time, so the counting up must not run on its label.
  engine.run(1);
  EXPECT_EQ(points(), "1 0 0 of 105032(11)");
}

TEST_F(LordTalentsTest, NoPointIsSpentWhileTheyComeBack) {
  open();
  player.tap("m_skillResetBtn");
  game.dialogs.answer(true);
  player.tap("1/5");
  // While the reset is on its way a raise is blocked, as the server would take the point from
  // levels that it is about to clear.
  EXPECT_FALSE(player.isEnabled("m_raiseBtn"));
  reply("skill.clear");
  player.tap("m_raiseBtn");
  // The popup was opened before the reset, so its button has to go by the new levels: skill 100 is
  // back at 0 and 101 is locked again.
  EXPECT_TRUE(player.find("0/5")) << "the skill before it has to be learnt anew";
  game.popups.removeAll();
  EXPECT_TRUE(saved().empty()) << "the server isn't told of the old levels again";
}

TEST_F(LordTalentsTest, APointIsSavedForThePageThatItWasSpentOn) {
  open();
  player.tap("m_skillChangeBtn2");
  player.tap("m_changeSkillBtn");
  game.dialogs.answer(true);
  game.popups.removeAll();
  open();
  player.tap("1/5");
  // The active page changes to 2 under the open popup, which belongs to page 1. The point has to
  // be saved for the page that the popup was opened on.
  reply("skill.switch", {{"gold", 400}});
  player.tap("m_raiseBtn");
  game.popups.removeAll();
  ASSERT_EQ(saved().size(), 1u);
  EXPECT_EQ(saved()[0], json(R"({"gUid": "l7", "abilityId": "50000", "skill": {"100": 3, "101": 2}, "page": 1})"));
  // A save without an answer is sent again within 16 seconds; once answered it is done, and 40
  // more seconds bring no third.
  player.tick(16);
  EXPECT_EQ(saved().size(), 2u) << "again, since the first one got lost";
  reply("skill.save");
  player.tick(40);
  EXPECT_EQ(saved().size(), 2u);
}

TEST_F(LordTalentsTest, ALostSaveIsRepeatedUnlessItsPointsHaveComeBack) {
  // The last 16 seconds are long enough for an unanswered save to be repeated.
  const auto reset = [this] {
    player.tap("m_skillResetBtn");
    game.dialogs.answer(true);
    reply("skill.clear");
    player.tick(16);
  };
  open();
  raise("1/5");
  player.tap("m_skillChangeBtn2");
  reset();
  // Clearing page 2 doesn't concern the save of page 1, so that one is repeated.
  EXPECT_EQ(saved().size(), 2u) << "those of the other page have";
  reply("skill.save");
  player.tap("m_skillChangeBtn1");
  raise("2/5");
  reset();
  // This save goes out once. Page 1 has been cleared since, and a repeat would bring the old
  // levels back.
  EXPECT_EQ(saved().size(), 3u);
}

TEST_F(LordTalentsTest, ASwitchThatHasHappenedIsNotPaidForAgain) {
  open();
  player.tap("m_skillChangeBtn2");
  player.tap("m_changeSkillBtn");
  game.dialogs.answer(true);
  player.tick(20);
  // The view lets the player ask again after 20 seconds. The late answer comes while the question
  // is open, so the yes must check once more whether page 2 is active already.
  player.tap("m_changeSkillBtn");
  reply("skill.switch", {{"gold", 400}});
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "skill.switch");
}

TEST_F(LordTalentsTest, ANewLevelBringsAPoint) {
  lord().getRecord().setProperty("points", 6);
  open();
  player.tap("1/5");
  EXPECT_FALSE(player.isEnabled("m_raiseBtn"));
  lord().getRecord().setProperty("points", 7);
  // The popup is still open, so its button has to follow the new points by the clock.
  player.tick(1);
  EXPECT_TRUE(player.isEnabled("m_raiseBtn"));
  game.popups.removeLast();
  EXPECT_EQ(points(), "4 2 0 of 105032(1)");
}

TEST_F(LordTalentsTest, NothingMovesWhileTheArmyIsKeptReady) {
  game.data.set("skillTimers", json(R"({"603100": {"stat": 1}})"));
  Value rows = game.data["rows"];
  rows.set("50001", json(R"({"skill": "603100", "position": "1;4", "relation": ""})"));
  rows.set("603100", json(R"({"max_lv": "1"})"));
  // The levels are listed by page from 0: the first page holds the skill that is running, the
  // second doesn't.
  Value(game.data["lord"]).set("levels", json(R"({"0": {"603100": 1}, "1": {"100": 1}})"));
  open();
  player.tap("m_skillResetBtn");
  player.tap("m_skillChangeBtn2");
  player.tap("m_changeSkillBtn");
  // The first hint is for the reset and the second for the switch; both stop before a question is
  // asked.
  EXPECT_EQ(game.hints, (std::vector<std::string>{"167019", "167018"}));
  EXPECT_FALSE(game.dialogs.waiting());
}

TEST_F(LordTalentsTest, LinesAreLearntAndDrawnAnew) {
  open("50002");
  // On a line that isn't learnt yet the same button learns it instead of resetting points.
  player.tap("m_skillResetBtn");
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "index": 1, "abilityId": "50002"})"));
  EXPECT_EQ(game.popups.size(), 0u);
  reply("ability.choose");

  open("50001");
  raise("2/60");
  player.tap("m_abilityResetBtn");
  EXPECT_EQ(game.dialogs.waiting()->yesTitle, "105448");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"gUid": "l7", "index": 1, "reset": "50001"})"));
  EXPECT_EQ(saved().size(), 1u) << "before, so that a refusal costs no point";
  EXPECT_EQ(game.popups.size(), 0u);
  open("50001");
  // The line keeps its levels until the server answers, as the request may still be refused.
  EXPECT_TRUE(player.find("3/60"));
  reply("ability.random");
  EXPECT_TRUE(player.find("0/60")) << "the line is given up";
}

TEST_F(LordTalentsTest, BallsArriveOneAfterAnother) {
  Node& layer = engine.scene();
  flyBalls(layer, {.from = {100, 100}, .to = {300, 500}, .count = 35, .interval = 0.07});
  EXPECT_EQ(layer.getChildren().size(), 35u);
  const auto last = layer.getChildren().back();
  // The last of 35 balls starts after 34 * 0.07 = 2.38 seconds, so at 3.57 it has been under way
  // for 1.19 and is about to arrive, while the others are gone.
  engine.run(3.57);
  EXPECT_EQ(layer.getChildren().size(), 1u);
  EXPECT_NEAR(last->getPositionY(), 500, 1);
  engine.run(0.1);
  EXPECT_TRUE(layer.getChildren().empty());
}

}  // namespace
}  // namespace kingdom
