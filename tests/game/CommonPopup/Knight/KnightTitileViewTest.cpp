/*
 * Checks the page of a single title: where its badges stand, how its effects are told, and how it
 * is activated, worn, taken off and renewed. Two tests call the rules for slots and the arc
 * directly; the others open the page, tap badge slots, answer the questions that follow and tick
 * through the animations. Putting on and taking off go through the same controller call, whose
 * recorded arguments show what was asked for.
 */
#include "CommonLib/LuaCommandBase.h"
#include "KnightFixture.h"
#include "game/CommonPopup/Knight/BadgeArc.h"
#include "game/CommonPopup/Knight/BadgeSlots.h"
#include "game/CommonPopup/Knight/titleParts.h"

namespace kingdom {
namespace {

TEST_F(KnightTest, HowThePlacesForBadgesStand) {
  using enum BadgeSlotState;
  const KnightTitle normal{.kind = KnightTitle::Normal}, stone{.kind = KnightTitle::Stone};
  const KnightTitle activated{.kind = KnightTitle::Stone, .isUnlocked = true};
  const KnightTitle running{.kind = KnightTitle::Timed, .end = game.clocks.serverSeconds() + 1};
  // An end equal to the present second already counts as over; one second more is still running.
  const KnightTitle over{.kind = KnightTitle::Timed, .end = game.clocks.serverSeconds()};
  // A normal title merely needs the badge to be held, even if it is in use. A stone title, or a
  // timed one that has run out, needs a free badge: 1 held and 1 used is not enough, 2 held and 1
  // used is. An activated or running title keeps its places filled even when no badge is held.
  const struct {
    const KnightTitle& title;
    int held, used;
    BadgeSlotState state;
  } cases[] = {{normal, 0, 0, Missing},        {normal, 1, 1, Placed},   {stone, 0, 0, Missing},
               {stone, 1, 1, HeldByWornTitle}, {stone, 1, 0, Available}, {stone, 2, 1, Available},
               {over, 1, 1, HeldByWornTitle},  {over, 2, 0, Available},  {activated, 0, 0, Placed},
               {running, 0, 0, Placed}};
  for (const auto& c : cases)
    EXPECT_EQ(slotState(c.title, {.held = c.held, .used = c.used}), c.state) << c.held << " " << c.used;
}

TEST_F(KnightTest, TheOuterBadgesStandHigher) {
  const auto arc = make<BadgeArc>();
  // Each step away from the middle adds 30. An odd count has one badge at height 0, an even count
  // has two, so two badges alone stand level.
  const std::pair<int, std::vector<double>> heights[] = {
      {2, {0, 0}}, {3, {30, 0, 30}}, {4, {30, 0, 0, 30}}, {5, {60, 30, 0, 30, 60}}, {6, {60, 30, 0, 0, 30, 60}}};
  for (const auto& [count, expected] : heights) {
    arc->show(std::vector<std::string>(static_cast<std::size_t>(count), "1"), true);
    std::vector<double> found;
    for (const auto& badge : arc->getChildren()) found.push_back(badge->getPositionY());
    EXPECT_EQ(found, expected);
  }
}

class KnightPageTest : public KnightTest {
 protected:
  KnightPageTest() {
    place("KnightTitileView_lua", "m_mateNode", {320, 600}, {});
    place("KnightTitileView_lua", "m_infoList", {0, 0}, {640, 300});
  }
  void open(int title) { openPanel(titlePage, {{"titleId", title}}); }
  // Holds the requests for taking off as well: those carry -1 instead of a title's id.
  std::vector<Value> asksOfPutting() { return game.callsOf("KnightTitleController", "startPutOnKnightTitle"); }
};

TEST_F(KnightPageTest, EffectsAreToldWithTheirUnits) {
  open(602);
  // 12.5 with a percent sign gets two decimals, while 300 without a unit gets none. The sign comes
  // from the data, not from the value.
  for (const char* text : {"+12.50%", "-300", "Marches", "160489", "160330"}) EXPECT_TRUE(sees(text)) << text;
  open(603);
  // Before activation the whole period of 86400 seconds is shown; with an end set, the time that
  // is left.
  EXPECT_TRUE(sees("160521 24:00:00"));
  Value(game.data["knightTitles"]["603"]).set("end", game.clocks.serverSeconds() + 90);
  open(603);
  EXPECT_TRUE(sees("160515 00:01:30"));
}

TEST_F(KnightPageTest, EffectsStandTheOtherWayRoundWhereReadingBeginsOnTheRight) {
  // Compares where the texts begin on the screen, whatever nodes they hang in.
  const auto place = [&](const char* text) { return player.find(text)->convertToWorldSpace({}).x; };
  open(602);
  EXPECT_LT(place("Attack"), place("+12.50%"));
  EXPECT_LT(place("Rock"), place("160330"));
  game.data.set("mirrored", true);
  open(602);
  EXPECT_GT(place("Attack"), place("+12.50%"));
  EXPECT_GT(place("Rock"), place("160330"));
}

TEST_F(KnightPageTest, AStoneTitleIsActivatedOnceItsBadgesAreInPlace) {
  open(602);
  EXPECT_FALSE(player.isEnabled("160299"));
  // The slot around the picture takes the tap. Placing a badge asks a question first, so each one
  // has to be answered before the next tap.
  for (const char* badge : {"fox", "wolf"}) {
    player.tapAt(player.find(badge)->getParent()->convertToWorldSpace({}));
    game.dialogs.answer(true);
  }
  player.tick(1);
  player.tap("160299");
  EXPECT_EQ(question(), "160374");
  player.tap("160299");
  game.dialogs.answer(false);
  EXPECT_TRUE(player.isEnabled("160299")) << "who declines can try again";
  game.dialogs.answer(true);
  EXPECT_EQ(asksOfPutting(), std::vector<Value>{json("[602]")});
  // A tap while the activation is under way must not send a second request, which the count of one
  // below confirms.
  player.tap("160299");
  player.tick(1);
  EXPECT_TRUE(sees("160299")) << "the badges still fly";
  player.tick(1);
  EXPECT_TRUE(sees("160326"));
  EXPECT_EQ(asksOfPutting().size(), 1u);
  game.notifications.post(askedNews);
  EXPECT_TRUE(sees("DragLanAct_")) << "the badges that have landed still shine";
  player.tap("160326");
  player.tick(2);
  EXPECT_EQ(asksOfPutting().back(), json("[-1]"));
  // An activated stone title keeps its badges in place, so it can be worn again without putting
  // them there anew.
  EXPECT_TRUE(player.isEnabled("160299"));
}

TEST_F(KnightPageTest, ATitleForATimeRunsFromItsActivation) {
  game.data.set("knightTitle", 0);
  open(603);
  for (const char* badge : {"fox", "wolf"}) {
    player.tapAt(player.find(badge)->getParent()->convertToWorldSpace({}));
    game.dialogs.answer(true);
  }
  player.tap("160299");
  game.dialogs.answer(true);
  player.tick(2);
  // The seconds are left out, since a few of the 24 hours' seconds have already gone by when the
  // text is read.
  EXPECT_TRUE(sees("160515 23:59:"));
}

TEST_F(KnightPageTest, ATitleThatIsNotGrantedLeavesThePageAsItWas) {
  game.data.set("knightsAreRefused", true);
  // Already unlocked, so the button works without placing badges first.
  Value(game.data["knightTitles"]["602"]).set("unlocked", true);
  open(602);
  player.tap("160299");
  // No grant arrives. After 16 seconds the page has stopped waiting and the button offers the same
  // action as before, here putting on and further down taking off.
  player.tick(16);
  EXPECT_TRUE(sees("Rock"));
  EXPECT_TRUE(player.isEnabled("160299")) << "who tries again doesn't take off what he wears";
  open(601);
  player.tap("160326");
  player.tick(16);
  EXPECT_TRUE(player.isEnabled("160326"));
  EXPECT_EQ(asksOfPutting(), (std::vector<Value>{json("[602]"), json("[-1]")}));
}

TEST_F(KnightPageTest, ATitleThatHasRunOutIsTakenOffAndRenewed) {
  // One badge of each kind is just enough for this title, and it becomes free only when the title
  // is taken off.
  for (const char* badge : {"1", "2"}) setCount(badge, 1);
  game.data.set("knightTitle", 603);
  Value(game.data["knightTitles"]["603"]).set("end", game.clocks.serverSeconds() + 2);
  open(603);
  // Passes the end, set 2 seconds ahead, while the title is still worn; it can be taken off even
  // then.
  player.tick(3);
  player.tap("160326");
  player.tick(2);
  EXPECT_FALSE(player.isEnabled("160299")) << "its badges have to be put there again";
  for (const char* badge : {"fox", "wolf"}) {
    player.tapAt(player.find(badge)->getParent()->convertToWorldSpace({}));
    game.dialogs.answer(true);
  }
  player.tap("160299");
  game.dialogs.answer(true);
  player.tick(2);
  EXPECT_TRUE(sees("160515 23:59:"));
}

TEST_F(KnightPageTest, ABadgeThatIsMissingCanBeComposed) {
  setCount("2", 0);
  open(602);
  // With no wolf held, the guide is led to a slot, of 90 by 90.
  const auto guided = std::dynamic_pointer_cast<PopupView>(player.front())->getGuideNode("KnightT_G1");
  ASSERT_NE(guided, nullptr);
  EXPECT_EQ(guided->getContentSize(), (Size{90, 90}));
  player.tapAt(player.find("wolf")->getParent()->convertToWorldSpace({}));
  EXPECT_EQ(question(), "160325(Wolf)");
  game.dialogs.answer(true);
  EXPECT_EQ(game.popups.size(), 2u);
  // The wolf arrives while the other popup lies on top, so the page has to count again on its
  // return. The question then changes from a lack to a conflict with the worn title.
  setCount("2", 1);
  game.popups.removeLast();
  player.tapAt(player.find("wolf")->getParent()->convertToWorldSpace({}));
  EXPECT_EQ(question(), "160301(Wolf, Guardian)") << "the worn title needs the only one";
}

TEST_F(KnightPageTest, ATitleOfARankMayHaveToComeFirst) {
  Value(game.data["knightTitles"]["604"]).set("lacksRank", true).set("rankBefore", 1);
  open(604);
  player.tap("160299");
  EXPECT_EQ(question(), "160514(1)");
  game.dialogs.answer(true);
  EXPECT_TRUE(sees("Squire"));
  // The list takes the place of the page instead of lying on top of it, so going back doesn't lead
  // to the title that can't be had yet.
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_TRUE(asksOfPutting().empty());
}

TEST_F(KnightPageTest, ABadgeIsExplained) {
  open(602);
  // Stands in for a tap on a badge; the notification carries the badge's id.
  game.notifications.post("knight.bedge.click", "1");
  EXPECT_EQ(player.text("m_nameLabel"), "Fox   X5");
}

}  // namespace
}  // namespace kingdom
