/*
 * Checks the helpers that the layer offers to buttons and to the guide: tabs, combo boxes and the
 * search for the node a guide points at. The first two find their partners by name among the
 * children of one parent, so the fixture builds such a parent with named buttons and hidden pages.
 * The calls go mostly through the layer by name, as the game makes them.
 */
#include "CommonLib/global_func.h"

#include "CommonLib/hostEvents.h"
#include "GameFixture.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

class GlobalFuncTest : public GameTest {
 protected:
  // The height of 20 counts in the test of the combo box, where it decides the places of the list.
  Ref<ControlButton> widget(const std::string& name, const std::string& target, const std::string& group = {}) {
    const auto made = parent->add(make<ControlButton>());
    made->setName(name);
    made->setTargetName(target);
    made->setCheckGroup(group);
    made->setContentSize({100, 20});
    return made;
  }
  Ref<Node> page(const std::string& name) {
    const auto made = parent->add(make<Node>());
    made->setName(name);
    made->setVisible(false);
    return made;
  }
  Ref<Node> parent = make<Node>();
};

// The second press must undo the first. The pressed tab is disabled and its group enabled again,
// but the button without a group stays as it was. The background has no name and tab "d" has no
// target, and these two empty texts must not be taken for a match that hides it. Both nodes called
// "pageB" are shown.
TEST_F(GlobalFuncTest, TabsShowTheirPageAndHideTheOthers) {
  const Ref<ControlButton> tabs[] = {widget("a", "pageA", "g"), widget("b", "pageB", "g"), widget("c", "pageC", "g")};
  const auto single = widget("single", "");
  single->setEnabled(false);
  const Ref<Node> pages[] = {page("pageA"), page("pageB"), page("pageC")};
  widget("d", "", "g");  // has no page
  const auto background = parent->add(make<Node>());
  const auto secondPart = page("pageB");
  layer->call("global_tabButtonPress", tabs[0]);
  layer->call("global_tabButtonPress", tabs[1]);
  EXPECT_TRUE(tabs[0]->isEnabled() && !tabs[1]->isEnabled() && tabs[2]->isEnabled() && !single->isEnabled());
  EXPECT_TRUE(!pages[0]->isVisible() && pages[1]->isVisible() && !pages[2]->isVisible());
  EXPECT_TRUE(secondPart->isVisible() && background->isVisible());
}

// Two rows of 20 make a list 40 high. From 100 it fits below the box, at 100 - 40 = 60, with the
// first row on top at 20. From 30 it would end at -10, so it goes above, at 30 + 20 = 50, and the
// first row moves to 0, next to the box.
TEST_F(GlobalFuncTest, ComboBoxesOpenWhereThereIsRoom) {
  const auto box = widget("box", "list");
  const auto list = page("list");
  layer->call("global_comboboxAddItem", box, "first");
  layer->call("global_comboboxAddItem", box, "second");
  box->setPosition(10, 100);
  layer->call("global_comboboxPress", box);
  EXPECT_TRUE(list->isVisible());
  EXPECT_EQ(list->getPosition(), (Point{10, 60}));
  EXPECT_EQ(list->getChildren()[0]->getPosition(), (Point{0, 20}));
  box->setPosition(10, 30);
  comboboxUpdate(*box);
  EXPECT_EQ(list->getPosition(), (Point{10, 50}));
  EXPECT_EQ(list->getChildren()[0]->getPosition(), (Point{0, 0}));
}

// One reason to wait is taken away after another: no screen, a screen of the game's own, and one
// that is still opening. Only then is the node found, and an unknown key still finds none.
TEST_F(GlobalFuncTest, TheGuideWaitsUntilTheScreenStandsStill) {
  EXPECT_FALSE(layer->call("getGuideNodeByKey", "AC_stage"));
  game.popups.push(make<Node>(), false);  // a screen of the game's own
  EXPECT_FALSE(layer->call("getGuideNodeByKey", "AC_stage"));
  fire("open_QuestMainView");
  game.data.set("screensOpening", true);
  EXPECT_FALSE(layer->call("getGuideNodeByKey", "AC_stage"));
  game.data.set("screensOpening", false);
  EXPECT_EQ(layer->call("getGuideNodeByKey", "AC_stage").object(), player.find("m_stageGuideNode"));
  EXPECT_FALSE(layer->call("getGuideNodeByKey", "other"));
  EXPECT_TRUE(layer->call("isCurrentViewIsSpecified", "QuestMainView").flag());
  EXPECT_FALSE(layer->call("isCurrentViewIsSpecified", "ToolCreateView").flag());
}

}  // namespace
}  // namespace kingdom
