/*
 * Checks a window in which a character speaks line by line. A test hands over the lines, runs the
 * engine for fractions of a second and taps between the movements. The bubble's size is compared
 * with its first state, since it has to fit each text, and the end is seen by the popup being
 * gone.
 */
#include "GameFixture.h"
#include "engine/Label.h"

namespace kingdom {
namespace {

constexpr const char* path = "game.CommonPopup.LuaNpcTalkView";

class NpcTalkTest : public GameTest {
 protected:
  // A fixed width and no fixed height: long texts wrap and the label grows with its lines.
  NpcTalkTest() { layouts.configure(json(R"({"Lua_NpcTalkView": {"nodes": {"m_contentText": {"size": [300, 0]}}}})")); }
  void tap() { player.tapAt({300, 400}); }
  double x(const char* name) const { return player.find(name)->getPositionX(); }
};

TEST_F(NpcTalkTest, EachTapBringsTheNextLineAndTheLastOneEndsIt) {
  // Without a line to say, the window refuses to open.
  EXPECT_FALSE(openWindow(path, {{"dialogs", Value::list()}}));
  const std::string story = "one\ntwo\nthree\nfour\nfive\nsix\nseven";
  openWindow(path, {{"dialogs", Value::list({"Hail!", story, "Farewell."})}});
  const double bubble = player.find("m_bg")->getContentSize().height;
  const double marker = player.find("m_nextNode")->getPositionY();
  engine.run(0.1);
  tap();  // the bubble is still on its way in
  engine.run(0.5);
  tap();  // lost, for the next line is on its way
  engine.run(0.2);
  // Of the two taps just one has counted. Had both done so, the last line would be shown here.
  EXPECT_EQ(player.text("m_contentText"), story);
  EXPECT_EQ(x("m_txtNode"), 0);
  EXPECT_EQ(x("m_iconNode"), 0);
  // A text of up to 100 fits the bubble as it is. What goes beyond stretches the bubble and moves
  // the marker down by the same amount; the short line that follows has to undo both.
  const double excess = player.find("m_contentText")->getContentSize().height - 100;
  ASSERT_GT(excess, 0);
  EXPECT_EQ(player.find("m_bg")->getContentSize().height, bubble + excess);
  EXPECT_EQ(player.find("m_nextNode")->getPositionY(), marker - excess);
  tap();
  engine.run(0.7);
  EXPECT_EQ(player.text("m_contentText"), "Farewell.");
  EXPECT_EQ(player.find("m_bg")->getContentSize().height, bubble);
  EXPECT_EQ(player.find("m_nextNode")->getPositionY(), marker);
  tap();
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(NpcTalkTest, TheSpeakerIsShown) {
  constexpr int guideWoman = 4;
  openWindow(path, {{"dialogs", Value::list({"Hail!"})}, {"npctype", guideWoman}});
  EXPECT_EQ(player.find("m_iconNode")->getChildren().at(0)->getPosition(), (Point{0, -30}));
  EXPECT_EQ(asked("CCLoadSprite", "doResourceByGeneralIndex"), json("[100, true]"));
}

TEST_F(NpcTalkTest, AButtonOfTheLayoutEndsItAndLeadsOn) {
  std::string way;
  // The callback may open something else, so the window must already be gone when it runs. The
  // button does this from the first of two lines, skipping the second.
  const auto goOn = [&] { way = game.popups.size() == 0 ? "after it" : "before it"; };
  openWindow(path, {{"dialogs", Value::list({"Hail!", "Farewell."})}, {"callBack", goOn}});
  std::dynamic_pointer_cast<Control>(player.front()->find("m_btn"))->send(ControlEvent::TouchUpInside);
  EXPECT_EQ(way, "after it");
}

}  // namespace
}  // namespace kingdom
