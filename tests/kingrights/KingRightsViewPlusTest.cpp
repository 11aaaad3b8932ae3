/*
 * Runs the hall's main screen through its history, visits to another kingdom, the king's message
 * and the release of its pictures. The hall is opened by the events the game fires, and its
 * questions are answered by hand, so a test decides when an answer comes or lets time pass without
 * one. Layouts and the player's office are set before a screen opens, because they decide what it
 * is built with.
 */
#include "HallFixture.h"
#include "engine/Control.h"
#include "engine/FrameCache.h"
#include "kingrights/KingRightsDataPlus.h"

namespace kingdom {
namespace {

class HallViewTest : public HallTest {
 protected:
  // Gives the list an area of its own before the layout is loaded, so that its rows have room.
  HallViewTest() { place("KingRightsLuaView", "m_listNode", {0, 100}, {640, 400}); }
  void open() { fire("open_act_popup", {{"path", ""}, {"actId", "kingrights"}}); }
};

TEST_F(HallViewTest, TheHallLeadsToItsSkillsAndTellsWhatHasHappened) {
  // The {0} in an event's text is filled from its params, so text 5 with "Cy" reads "Cy has come".
  game.data.set("texts", {{"5", "{0} has come"}, {"6", "{0} sings"}, {"108", "Harvest"}});
  enter({{"kingName", "Bo"}, {"kmsg", "Be kind"}});
  open();
  EXPECT_TRUE(player.sees("Bo"));
  EXPECT_TRUE(player.sees("Be kind"));
  EXPECT_TRUE(player.sees("Harvest"));
  player.tap("m_historyBtn");
  answer("skill.events", {{"khis", json(R"([
      {"time": 1700000000000, "diaId": 5, "params": ["Cy"]},
      {"time": 1700000100000, "diaId": 6, "params": ["Di"], "effType": 3, "data": 11}])")}});
  EXPECT_FALSE(player.sees("Harvest"));
  // A greater y is higher on the screen, so the later event stands above the earlier one. World
  // space makes rows with different parents comparable.
  EXPECT_GT(player.find("Di sings")->convertToWorldSpace({}).y, player.find("Cy has come")->convertToWorldSpace({}).y);
  answer("skill.state.get", {{"kingName", "Bo"}});
  // This event carries effType 3 and data 11, and a tap on it opens a second popup. It must still
  // be listed after the state has been answered.
  player.tap("Di sings");
  EXPECT_EQ(game.popups.size(), 2u);
  game.popups.removeLast();
  player.tap("146012");
  EXPECT_EQ(game.popups.size(), 2u);
  game.popups.removeLast();
  // Again two events, as before, but one of them is new. Comparing the counts alone would miss it.
  answer("skill.events", {{"khis", json(R"([{"diaId": 6, "params": ["Di"]}, {"diaId": 5, "params": ["Ed"]}])")}});
  EXPECT_TRUE(player.sees("Ed has come")) << "a server that keeps only so many events";
}

TEST_F(HallViewTest, TheHallOfAnotherKingdomFillsHoweverLateItsAnswerIs) {
  enter();
  const auto visit = [&] {
    fire("show_act_popup_with_config", {{"path", "x"}, {"actId", "kingrights"}, {"config", 9}});
  };
  visit();
  game.popups.removeAll();
  visit();
  // Closing the hall leaves the first question unanswered. After 40 seconds the reopened hall has
  // to ask again instead of waiting on for the old answer.
  player.tick(40);
  EXPECT_EQ(lastSent(), Value({{"serverid", "9"}})) << "the first question was lost";
  answer("skill.state.get", {{"kingName", "Cy"}});
  EXPECT_TRUE(player.sees("Cy"));
}

TEST_F(HallViewTest, AKingSpeaksToAll) {
  Value(game.data["player"]).set("officer", "216000");
  enter();
  open();
  player.type("m_msgNode", "Feast!");
  EXPECT_EQ(lastSent(), Value({{"msg", "Feast!"}}));
  // The box is found by its text, so this has to happen before the text is replaced.
  const auto field = std::dynamic_pointer_cast<EditBox>(player.find("Feast!"));
  field->setText("And");
  answer("king.msg.set", {{"msg", "Feast!"}});
  EXPECT_EQ(player.text("m_msgLabel"), "Feast!");
  EXPECT_EQ(field->getText(), "And") << "he is writing the next one";
}

TEST_F(HallViewTest, ItsPicturesStayUntilTheLastOfItsScreensCloses) {
  // Looks for the release in the printed output; the path "x" of the opened screens is part of the
  // name.
  const auto isThere = [&] {
    return printedText.find("release plist: x/resources/kingrights.plist") == std::string::npos;
  };
  enter();
  openPanel("kingrights.KingRightsSkillViewPlus", {{"path", "x"}, {"type", 1}});
  openWindow("kingrights.KingRightsIconTipViewPlus", {{"path", "x"}, {"id", "11"}});
  // The list below still uses the pictures, so closing the tip must not release them.
  game.popups.removeLast();
  EXPECT_TRUE(isThere());
  openPanel("kingrights.KingRightsRankViewPlus", {{"path", ""}});
  game.popups.removeAll();
  EXPECT_FALSE(isThere());
}

TEST_F(HallViewTest, ALayoutThatLacksANodeOpensNothing) {
  // Two ways to fail: one layout loads without a node it needs, the other doesn't load at all.
  // Neither may leave a popup behind.
  layouts["KingRightsNewTipLuaView"].places["m_barTxt"].missing = true;
  layouts["KingRightsRankLuaView"].fails = true;
  enter();
  for (const char* screen : {"NewTip", "Rank"}) {
    openWindow("kingrights.KingRights" + std::string(screen) + "ViewPlus", {{"path", ""}, {"id", "13"}});
    EXPECT_EQ(game.popups.size(), 0u) << screen;
  }
  // The failing layout is still set; the ranking opens because a tablet loads another one.
  game.data.set("tablet", true);
  openWindow("kingrights.KingRightsRankViewPlus", {{"path", ""}});
  EXPECT_EQ(game.popups.size(), 1u) << "tablets have files of their own";
}

}  // namespace
}  // namespace kingdom
