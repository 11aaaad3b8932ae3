/*
 * Plays through the popup of active skills: timers on the buttons, tabs, the switch to the lord's
 * other page, scrolling, the bubble under a finger and the ways to use or learn a skill. The tests
 * put skill timers and the lord's data in place, open the popup by its event and look for text
 * anywhere in the front screen. Commands are answered by hand, which lets a test look at the state
 * between a tap and the reply.
 */
#include "../skill/ActiveSkillFixture.h"
#include "SceneText.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class ActiveSkillViewTest : public ActiveSkillTest {
 protected:
  ActiveSkillViewTest() {
    // The list is 504 wide and a cell 168, so three columns fit. The tests with touches count on
    // this.
    place("ActiveSkillView", "m_listNode", {70, -350}, {504, 1200});
    layouts["ActiveSkillView"].places["m_changeSkillBtn"].parent = "m_changeNode";
    layouts["ActiveSkillView"].places["m_labelNode"].parent = "m_desNode";
    layouts["ActiveSkillCell"].size = Size{168, 225};
    layouts["ActiveSkillCell"].places["m_picNode"] = {.position = Point{84, 140}};
  }
  void open() { fire("on_open_UseSkillPopUpView"); }
  // Searches the text of the whole front screen, so it tells that a text is there but not on which
  // cell.
  bool shows(const std::string& text) const { return sceneText(*player.front()).find(text) != std::string::npos; }
};

TEST_F(ActiveSkillViewTest, AButtonTellsHowLongASkillRunsAndRests) {
  const std::int64_t now = game.clocks.worldSeconds();
  // The skill runs for 60 seconds and rests for 93784. The running time is shown first; after 61
  // ticks 93723 seconds of rest are left, which is one day and 02:02:03.
  game.data.set("skillTimers", {{"602300", {{"endTime", now + 93784}, {"effectEndTime", now + 60}, {"stat", 0}}},
                                {"603100", {{"stat", 1}}}});
  open();
  EXPECT_TRUE(shows("00:01:00"));
  EXPECT_TRUE(shows("108532")) << "the war cry can be ended";
  EXPECT_TRUE(shows("118006")) << "the hidden art is learnt on the other page";
  player.tick(61);
  EXPECT_TRUE(shows("1d 02:02:03"));
}

TEST_F(ActiveSkillViewTest, ATabIsRememberedAndTheLordsOffersHisOtherPage) {
  open();
  EXPECT_FALSE(shows("m_changeSkillBtn"));
  player.tap("m_tab3Button");
  EXPECT_FALSE(shows("105460")) << "the player has no dragon";
  player.tap("m_tab2Button");
  player.tap("m_closeBtn");
  // The popup was closed on the second tab. The change button is found without tapping a tab, so
  // the new popup opened there.
  open();
  setTimer("603100", R"({"stat": 1})");
  player.tap("m_changeSkillBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"167018"}) << "the war cry keeps the army ready";
  setTimer("603100", R"({"stat": 0})");
  player.tap("m_changeSkillBtn");
  // Two taps may open two questions. The loop says yes to whatever is waiting, and still just one
  // command may go out.
  player.tap("m_changeSkillBtn");
  while (game.dialogs.waiting()) game.dialogs.answer(true);
  EXPECT_EQ(sent(), "skill.switch") << "once for a double tap";
  reply("skill.switch", {{"gold", 400}});
  EXPECT_EQ(player.text("m_btnLabel"), "105460");
  EXPECT_EQ(player.text("m_btnLabel#2"), "118006") << "there only the hidden art is learnt";
}

TEST_F(ActiveSkillViewTest, NewsLeaveTheListWhereItIsAndAnotherTabBeginsAtTheTop) {
  // A list 400 high is too short for the skills, so it can be scrolled at all.
  place("ActiveSkillView", "m_listNode", {70, 100}, {504, 400});
  const auto first = [this] { return player.find("m_btnLabel")->convertToWorldSpace({}).y; };
  open();
  const double top = first();
  // The tick after the drag lets the list settle before its place is read; otherwise the
  // comparison below could catch it in motion.
  player.drag("m_listNode", {0, 60});
  player.tick(1);
  const double scrolled = first();
  EXPECT_GT(scrolled, top);
  // The notification makes the list refresh. It has to keep its offset, while changing the tab
  // goes back to the top.
  game.notifications.post("GeneralSkillSwitch_back");
  EXPECT_EQ(first(), scrolled);
  player.tap("m_tab2Button");
  EXPECT_EQ(first(), top);
}

TEST_F(ActiveSkillViewTest, AFingerOnASkillBringsABubbleBesideIt) {
  setTimer("603100", R"({"stat": 1})");
  open();
  const auto bubble = player.find("m_listNode")->getParent()->find("m_desNode");
  const std::pair<double, const char*> columns[] = {{340, "Guard"}, {252, "169629"}, {165, "Supplies"}};
  for (int column = 0; column < 3; ++column) {
    const auto& [place, text] = columns[column];
    // The finger goes down in the middle of a column, at x 84, 252 or 420, and 20 below the upper
    // edge of the list.
    const Point finger = player.find("m_listNode")->convertToWorldSpace({168.0 * column + 84, 1200 - 20});
    engine.touch(TouchPhase::Began, finger);
    EXPECT_TRUE(shows(text)) << text;
    EXPECT_EQ(bubble->getPositionX(), place);
    engine.touch(TouchPhase::Moved, finger + Point{30, -100});
    EXPECT_TRUE(bubble->isVisible());
    // One unit further down is too far: at 100 the bubble stays, at 101 it goes, though the finger
    // has not been lifted.
    engine.touch(TouchPhase::Moved, finger + Point{30, -101});
    EXPECT_FALSE(bubble->isVisible());
    engine.touch(TouchPhase::Ended, finger);
    player.tick(1);  // the list has moved with it, and comes back
  }
}

TEST_F(ActiveSkillViewTest, ASkillIsUsedOrLearnt) {
  open();
  player.tap("m_greenButton#9");
  EXPECT_EQ(lastSent()["skillId"], "602300");
  // The button is locked between the tap and the reply, so the skill cannot be used twice.
  EXPECT_FALSE(std::dynamic_pointer_cast<ControlButton>(player.find("m_greenButton#9"))->isEnabled());
  reply("skill.use", {{"skillId", "602300"}, {"endTime", game.clocks.worldSeconds() + 50}});
  EXPECT_TRUE(shows("00:00:50"));
  player.tap("m_yellowButton");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"),
            json(R"([{"name": "GeneralSkillListPopUpView", "abilityId": "50000", "skillId": "600900"}])"));
  EXPECT_EQ(game.popups.size(), 0u);

  // With this feature on, the same button opens a popup of the game itself instead of the Lua
  // screen.
  game.data.set("testFeatures", {{"general_skill_list_view", true}});
  open();
  player.tap("m_yellowButton");
  EXPECT_EQ(game.popups.size(), 1u) << "the lord's talents";
}

TEST_F(ActiveSkillViewTest, ASkillIsFoundInALineThatTheLordHasNotLearnt) {
  // The lord has no abilities yet, so the skill has to be looked for in the table rows. 602700 is
  // the second entry of the list in row 50001, and that row's id is passed on as abilityId.
  Value(game.data["lord"]).set("ability", Value::list()).set("levels", json(R"({"0": {}, "1": {}})"));
  Value(game.data["rows"]).set("50000", {{"skill", "602100"}}).set("50001", {{"skill", "602200|602700"}});
  open();
  player.tap("m_yellowButton");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0],
            json(R"({"name": "GeneralSkillListPopUpView", "abilityId": "50001", "skillId": "602700"})"));
}

}  // namespace
}  // namespace kingdom
