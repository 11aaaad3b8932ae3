/*
 * Drives the hall's skill lists with simulated taps, drags and server answers, then reads labels,
 * popups and sent commands. A test opens a list with open() and fills the hall through enter(), in
 * either order. Later changes reach the list through an answer, or by writing to the shared
 * KingRights data and posting hallNews. Windows opened by a tap lie above the list on the popup
 * stack, so a test must remove them before it works with the list again.
 */
#include "HallFixture.h"
#include "engine/Label.h"
#include "kingrights/skillUse.h"

namespace kingdom {
namespace {

class HallListTest : public HallTest {
 protected:
  // Passed to the panel as its type. Rows of the first type carry a button that uses the skill,
  // and a tap on them opens the IconTip window; rows of the second open NewTip.
  enum { UsedAtOnce = 1, Explained = 2 };
  void open(int type) { openPanel("kingrights.KingRightsSkillViewPlus", {{"path", ""}, {"type", type}}); }
  // Needs a PopupView on top of the stack: the cast gives null for another kind of popup, and the
  // result is dereferenced at once.
  std::string front() const { return std::dynamic_pointer_cast<PopupView>(game.popups.top())->getModulePath(); }
  double widthOf(const char* name) const { return player.find(name)->getContentSize().width; }
};

TEST_F(HallListTest, ATapSaysWhatASkillDoesOrOpensItsWindow) {
  enter();
  for (const auto& [type, skill, window] :
       {std::tuple{UsedAtOnce, "Sowing", "IconTip"}, {Explained, "Feast", "NewTip"}}) {
    open(type);
    EXPECT_EQ(player.sees("Sowing"), type == UsedAtOnce);
    EXPECT_EQ(player.sees("m_nodeBtns"), type == UsedAtOnce);
    // A slip of 51 is a drag and opens nothing, while 50 still counts as a tap, so the limit
    // itself is included.
    player.drag(skill, {0, 51});
    EXPECT_EQ(game.popups.size(), 1u);
    player.drag(skill, {0, 50});
    ASSERT_EQ(game.popups.size(), 2u);
    EXPECT_EQ(front(), "kingrights.KingRights" + std::string(window) + "ViewPlus");
    // Removes both the list and its window, otherwise the next pass would not find exactly one
    // popup.
    game.popups.removeAll();
  }
}

TEST_F(HallListTest, WhatHasChangedFadesBesideTheAmountsOnceAllHave) {
  // Opened before enter(), so the list has no data yet and shows 0.
  open(UsedAtOnce);
  EXPECT_EQ(player.text("m_lblRedDes1"), "0");
  enter({{"pm", 1500}, {"km", 10}, {"conVal", 5}});
  const auto tell = [] { CCSafeNotificationCenter::postNotification(hallNews); };
  // pm, km and conVal have all risen from 0, so the differences appear: 1500 - 0 gives "+1500".
  tell();
  EXPECT_EQ(player.text("m_lblRedDes1"), "1,500");
  EXPECT_TRUE(player.sees("+1500"));
  tell();
  EXPECT_TRUE(player.sees("+5")) << "news of other things leave it alone";
  player.tick(1.2);
  EXPECT_FALSE(player.sees("+5"));
  KingRightData& hall = *KingRights::getInstance().data();
  // pm falls by 500 and km rises by 500 but conVal stays 5. One unchanged amount is enough here to
  // keep the differences hidden.
  hall.pm = 1000;
  hall.km = 510;
  tell();
  EXPECT_FALSE(player.sees("-500"));
  game.popups.removeAll();
  open(Explained);
  // In this list pm and km suffice although conVal is still 5: 1000 to 500 gives a red "-500", 510
  // to 1010 gives "+500", both at the same x.
  hall.pm = 500;
  hall.km = 1010;
  tell();
  EXPECT_EQ(player.find("-500")->getColor(), (Color{255, 0, 0}));
  EXPECT_EQ(player.find("+500")->getPositionX(), player.find("-500")->getPositionX());
}

TEST_F(HallListTest, ASkillIsUsedFromItsRow) {
  enter({{"conVal", 1}});
  open(UsedAtOnce);
  player.tap("102137");
  EXPECT_EQ(game.popups.size(), 1u) << "a press on the button is no tap on the row";
  EXPECT_EQ(lastSent(), Value({{"skillId", "11"}}));
  // The cooldown ends 60 seconds from now, which the row shows as one minute.
  answer("skill.personal.use", {{"pm", 900}, {"kss", record("11", {{"cd", in(60)}})}});
  EXPECT_EQ(player.text("m_lblRedDes1"), "900");
  EXPECT_EQ(player.text("m_cdTxt"), "00:01:00");
  player.tap("119011");
  EXPECT_EQ(sentCount("skill.king.use"), 1u) << "the server decides about one that the hall only lists";
  answer("skill.king.use", {{"km", 1}});
  EXPECT_EQ(player.text("m_lblRedDes2"), "2,000");
  // Moves the view to another kingdom, where the same button gives a hint.
  KingRights::getInstance().viewKingdom(9);
  player.tap("119011");
  EXPECT_EQ(lastHint(), "146393") << "only a king acts in other kingdoms";
}

TEST_F(HallListTest, ARowShowsWhatAnyUseHasChanged) {
  // Must be set before the panel opens, so that skill 16 has a row there.
  Value(game.data["login"]["dataConfig"]["kingdomskill"]).set("k2", "16_1");
  enter();
  open(Explained);
  kingRightsSendUseSkillCMD("16", 0, "9|5");  // from a window that closes at once
  // Sixteen seconds are enough for the use to be taken as lost, which makes the hall ask for its
  // state. The answer to the use comes after that and must still be applied.
  player.tick(16);
  answer("skill.state.get", {{"km", 2000}});
  // The time is counted from before the 16 seconds passed: 76 - 16 leaves the 60 shown.
  answer("skill.king.use", {{"km", 1990}, {"kss", record("16", {{"cd", in(76)}})}});
  EXPECT_EQ(player.text("m_cdTxt"), "00:01:00") << "however late its answer comes";
  EXPECT_EQ(player.text("m_lblDes2"), "1,990");
}

TEST_F(HallListTest, ThePanelsAboveAreTheGamesExchangeAndTheRanking) {
  enter();
  open(UsedAtOnce);
  // Two versions the game counts as older than, and the fourth argument flyHint then gets: nothing
  // when older than both, 0.5 when older than 2.0.16 alone. The last case is older than neither,
  // so its call is not checked.
  const std::tuple<const char*, const char*, Value> cases[]{
      {"2.0.16", "2.0.12", {}}, {"2.0.16", "", 0.5}, {"", "", {}}};
  for (const auto& [old, older, height] : cases) {
    game.data.set("olderThan", {{old, true}, {older, true}});
    player.tap("146376");
    if (*old) EXPECT_EQ(asked("LuaController", "flyHint")[3], height);
  }
  EXPECT_EQ(lastHint(), "E100008");
  EXPECT_EQ(game.popups.top()->getName(), "KingRightsExchangeView");
  game.popups.removeLast();
  // No news is posted, so the list has to pick up the 5 by itself by the time the ranking closes.
  KingRights::getInstance().data()->pm = 5;
  player.tap("115823");
  EXPECT_EQ(front(), "kingrights.KingRightsRankViewPlus");
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_lblRedDes1"), "5");
}

TEST_F(HallListTest, PlayersGiveForASkillUntilItIsReleasedForAWhile) {
  Value(game.data["login"]["dataConfig"]["kingdomskill"]).set("k2", "15_1");
  enter({{"kss", record("15", {{"hdm", 333}})}});
  open(Explained);
  // Changes the shared record first and posts the news second, since the open list reads the
  // record when the news comes.
  const auto tell = [&](const Value& fields) {
    KingRights::getInstance().data()->update({{"kss", record("15", fields)}});
    CCSafeNotificationCenter::postNotification(hallNews);
  };
  // The percentages fit a goal of 1000 and are cut, not rounded: 333 gives 33%, 16 gives 1%. The
  // bar is 300 wide at most, so 1500 fills it without overflowing, and at 16 it is hidden.
  EXPECT_EQ(player.text("m_proTxt"), "33%");
  EXPECT_NEAR(widthOf("m_progress"), 100, 1);
  tell({{"hdm", 1500}});
  EXPECT_EQ(player.text("m_proTxt"), "150%");
  EXPECT_EQ(widthOf("m_progress"), 300);
  tell({{"hdm", 16}});
  EXPECT_EQ(player.text("m_proTxt"), "1%");
  EXPECT_FALSE(player.sees("m_progress"));
  // A release that runs for another 1800 seconds replaces the percentage with a countdown and
  // fills half of the 300 wide bar. Once it is over, the name and the 1% of the unchanged hdm come
  // back.
  tell({{"hdm", 16}, {"et", in(1800)}, {"cd", in(-5)}});
  EXPECT_EQ(player.text("m_lblNormal1Name"), "Wall146348");
  EXPECT_EQ(player.text("m_proTxt"), "00:30:00");
  EXPECT_NEAR(widthOf("m_progress1"), 150, 1);
  player.tick(1801);
  EXPECT_EQ(player.text("m_lblNormal1Name"), "Wall");
  EXPECT_EQ(player.text("m_proTxt"), "1%");
}

TEST_F(HallListTest, ATipGrowsWithItsTexts) {
  // Returns the window's height and the extra its texts need: what the title takes beyond 25 and
  // the message beyond 20. A text that fits adds zero, not a negative amount.
  const auto heightWith = [&](const char* title, const char* text) {
    game.data.set("texts", {{"101", title}, {"7", text}});
    Value(game.data["groups"]["kingdomskill"]["11"]).set("tip", "7");
    fire("purge_controller");
    enter();
    openWindow("kingrights.KingRightsIconTipViewPlus", {{"path", ""}, {"id", "11"}});
    const double height = player.find("m_buildBG")->getContentSize().height;
    const double extra = std::max(0.0, player.find("m_titleLabel")->getContentSize().height - 25) +
                         std::max(0.0, player.find("m_msgLabel")->getContentSize().height - 20);
    // The point lies outside the background, so the tap closes the window and the next call starts
    // with an empty stack.
    player.tapAt({600, 840});
    EXPECT_EQ(game.popups.size(), 0u);
    return std::pair(height, extra);
  };
  place("KingRightsIconTipLuaView", "m_buildBG", {100, 300}, {400, 160});
  place("KingRightsIconTipLuaView", "m_titleLabel", {100, 400}, {300, 0});
  place("KingRightsIconTipLuaView", "m_msgLabel", {100, 350}, {300, 0});
  // Short texts leave the layout's height of 160. Longer ones give 150 plus the extra, so an extra
  // of 60 would make 210.
  EXPECT_EQ(heightWith("a", "").first, 160);
  const auto [height, extra] = heightWith("a\nb", "a\nb\nc");
  EXPECT_GT(extra, 0);
  EXPECT_EQ(height, 150 + extra);
}

}  // namespace
}  // namespace kingdom
