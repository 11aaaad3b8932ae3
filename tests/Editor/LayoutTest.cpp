/*
 * Checks how a loaded layout is tied to the members and handlers of a screen. Most tests fill the
 * prepared layout with outlets, callbacks and animations by name, load it into a Layout, then
 * press a button or let engine time pass and compare what was written to a log. The preparation
 * has to come before the load, because the reader hands out the layout as it is at that moment.
 * What the loaded layout lacks is checked as well: some outlets stay empty, others get a node made
 * for them when they are used.
 */
#include "Editor/CCBReaderLoad.h"
#include "Editor/CustomUtility.h"
#include "Editor/smokers.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

/// Stands for a reader of real files: answers with one prepared layout and keeps what it was asked.
class PreparedReader : public LayoutReader {
 public:
  // The layout goes out as a copy, but its Refs point at the same nodes, so a test can still press
  // its own button after loading.
  LoadedLayout load(const LayoutRequest& request) override {
    asked = request;
    return layout;
  }
  LayoutRequest asked;
  LoadedLayout layout;
};

// The prepared layout has a root and a button but names neither: a test adds the outlets and
// callbacks that it needs.
class LayoutTest : public GameTest {
 protected:
  struct Ui : Layout {
    Ui() : Layout("Test.ccbi") {}
    OUTLET(Label, m_title);
    // The third argument ties the member to a callback name, so a handler given to m_btn answers
    // the file's "onBtnClick".
    OUTLET(ControlButton, m_btn, "onBtnClick");
  };

  // The root goes into the scene at once, so that engine time reaches the animations that run on
  // it.
  LayoutTest() {
    reader->layout.root = engine.scene().add(make<Node>());
    button->setContentSize({50, 50});
    reader->layout.root->addChild(button);
  }
  // Sends the event straight to the button. No touch point is involved, so neither position nor
  // size matters here.
  void press() { button->send(ControlEvent::TouchUpInside); }

  Ref<PreparedReader> reader = make<PreparedReader>();
  Ref<ControlButton> button = make<ControlButton>();
  std::string log;
  // Declared last and so destroyed first, while the log that its handlers write to still exists.
  Ui ui;
};

// A name is looked up with its extension, whether or not the caller gave it: both spellings of
// HeroMainView lead to UI_1.ccbi. A name without an entry is asked for just as given, and "ccbi"
// in the middle of a name is no extension.
TEST_F(LayoutTest, NamesAreStoredUnderTheBuildsOwn) {
  storedLayoutNames()["HeroMainView.ccbi"] = "UI_1.ccbi";
  const struct {
    const char* given;
    const char* stored;
  } cases[] = {
      {"HeroMainView", "UI_1.ccbi"}, {"HeroMainView.ccbi", "UI_1.ccbi"}, {"Other", "Other"}, {"a_ccbi_b", "a_ccbi_b"}};
  for (const auto& c : cases) {
    EXPECT_TRUE(CCBReaderLoad(c.given, reader, nullptr));
    EXPECT_EQ(reader->asked.file, c.stored);
  }
  EXPECT_NE(printedText.find("Other.ccbi\n"), std::string::npos);
  // The table of names is shared by the whole process, so an entry left here would rename layouts
  // in later tests.
  storedLayoutNames().clear();
  // Without a reader the load reports failure, even with a screen to fill.
  EXPECT_FALSE(CCBReaderLoad("Other", nullptr, &ui));
}

// The handler is looked up at the press, not at the load. The first press finds none and logs
// nothing, a second call of on() replaces the handler of the first, and what before() added runs
// ahead of whichever handler is current.
TEST_F(LayoutTest, CallbacksFindTheHandlerOfTheMoment) {
  reader->layout.callbacks = {{"onBtnClick", button, static_cast<int>(ControlEvent::TouchUpInside)},
                              {"onNobodyKnows", button, static_cast<int>(ControlEvent::TouchUpInside)}};
  reader->layout.outlets = {{"m_btn", button}};
  // The list adds events beyond the one that the file names: because of it TouchDown reaches the
  // same handler and ends the log with "action down".
  CCBReaderLoad("Test", reader, &ui, {ControlEvent::TouchDown});
  press();
  ui.before("onBtnClick", [&] { log += "action "; });
  ui.m_btn.on([&] { log += "first "; });
  press();
  ui.m_btn.on([&](Node&, ControlEvent event) { log += event == ControlEvent::TouchDown ? "down " : "second "; });
  press();
  button->send(ControlEvent::TouchDown);
  EXPECT_EQ(log, "action first action second action down ");
  EXPECT_NE(printedText.find("onNobodyKnows"), std::string::npos);
  EXPECT_EQ(ui.m_btn.get(), button);
  EXPECT_FALSE(ui.m_title);
  // The file has no m_title, and setting a handler on an empty outlet is an error, not a silent
  // loss.
  EXPECT_THROW(ui.m_title.on([] {}), Error);
}

// The file calls the button m_okBtn, so the lookup by member name finds nothing. The callback
// "onBtnClick", which m_btn declares too, leads to the same button.
TEST_F(LayoutTest, AButtonWithoutItsNameIsKnownByItsCallback) {
  const int press = static_cast<int>(ControlEvent::TouchUpInside);
  reader->layout.callbacks = {{"onBtnClick", button, press}};
  reader->layout.outlets = {{"m_okBtn", button}};  // what the file calls it
  CCBReaderLoad("Test", reader, &ui);
  EXPECT_EQ(ui.m_btn.get(), button);
}

// Only m_vipNode comes from the file. Using another outlet through -> makes a node for it, while
// the outlet still tests as false, so code that asks whether the file has the node gets the true
// answer.
TEST_F(LayoutTest, AScreenMakesWhatItsLayoutLacks) {
  struct Ui : Layout {
    Ui() : Layout("Sparing.ccbi") {}
    OUTLET(Node, m_vipNode);
    // The third argument names the group that a made label belongs to: hiding m_vipNode at the end
    // hides this label too.
    OUTLET(Label, m_vipLabel, m_vipNode);
    OUTLET(Label, m_title);
    OUTLET(Label, m_unused);
    OUTLET(ControlButton, m_okBtn, "onOkClick");
  } sparing;
  const auto group = make<Node>();
  group->setPosition(100, 200);
  reader->layout.root->setContentSize({640, 852});
  reader->layout.root->addChild(group);
  reader->layout.outlets = {{"m_vipNode", group}};
  CCBReaderLoad("Sparing", reader, &sparing);
  // The handler is set by callback name, before the test has touched the member m_okBtn.
  sparing.on("onOkClick", [&] { log += "pressed "; });
  sparing.m_title->setString("Bank");
  sparing.m_vipLabel->setString("VIP 3");
  EXPECT_FALSE(sparing.m_title) << "it is there, but not in the layout";
  EXPECT_TRUE(player.sees("Bank"));
  EXPECT_TRUE(player.tap("ok")) << "what it is for, until the screen gives it a look";
  EXPECT_EQ(log, "pressed ");
  // A made button carries a text to be recognised by. Once it has a background of its own and a
  // frame has passed, that text must be gone, or it would lie over the screen's picture.
  sparing.m_okBtn->setBackgroundForState(make<Scale9Sprite>(), ControlState::Normal);
  engine.run(0.1);
  EXPECT_EQ(sparing.m_okBtn->getTitle(), "");
  // An outlet that nobody uses gets no node, only those in use do.
  EXPECT_FALSE(reader->layout.root->find("m_unused"));
  // The group stands at 200 within the root, yet the label lies above 400: its place is not simply
  // the origin of its group.
  EXPECT_GT(sparing.m_vipLabel->convertToWorldSpace({}).y, 400) << "wherever its group stands";
  sparing.m_vipNode->setVisible(false);
  EXPECT_FALSE(player.sees("VIP 3"));
  EXPECT_NE(printedText.find("Sparing.ccbi has no m_title"), std::string::npos);
}

TEST_F(LayoutTest, ARowWhoseFileHasNoSizeIsAsLargeAsItsCodeSays) {
  // The new root has no size and doesn't hold the fixture's button. With no outlets in the layout
  // either, both title and button have to be made.
  reader->layout.root = make<Node>();
  // LoadUi is given no reader, so the prepared one has to be the engine's. The fixture's `layouts`
  // refers to the reader that was there before and has no say in this test.
  engine.layouts = reader;
  const auto row = engine.scene().add(make<Node>());
  CustomUtility::LoadUi(ui, *row);
  // The size comes after the load, as in code that sizes its row late. The nodes are measured only
  // after engine time has passed, so they must follow the new size.
  row->setContentSize({600, 40});
  ui.m_btn.on([] {});
  ui.m_title->setString("A title that is much too long for its half of so low and narrow a row");
  engine.run(0.1);
  const Rect title = ui.m_title->getBoundingBox(), pressed = ui.m_btn->getBoundingBox();
  EXPECT_FALSE(title.intersects(pressed));
  // Both boxes must lie within 600 by 40 and still be wider than 100, so a long title may not
  // squeeze the button to nothing.
  for (const Rect& box : {title, pressed}) {
    EXPECT_TRUE(box.left() >= 0 && box.right() <= 600 && box.bottom() >= 0 && box.top() <= 40) << box.left();
    EXPECT_GT(box.size.width, 100);
  }
}

// A failed load leaves a screen that code may go on using: setting a text on it or showing its
// root must not throw, and must not bring anything into view.
TEST_F(LayoutTest, WhatAFileThatCannotBeReadHoldsIsNeverSeen) {
  layouts["Test"].fails = true;
  const auto row = engine.scene().add(make<Node>());
  CustomUtility::LoadUi(ui, *row);
  ui.m_title->setString("Bank");
  ui.nodeccb->setVisible(true);
  EXPECT_FALSE(ui.isThere());
  EXPECT_FALSE(player.sees("Bank"));
}

/// As the editor writes them: a layout inside the screen's, a button that no member declares, timeline calls, and a
/// node that a later version of the file has lost.
TEST_F(LayoutTest, AScreenMeetsAFileOfTheEditor) {
  const auto help = make<ControlButton>();
  // Builds a manager with one sequence, one second long, that calls onOpened at its end. The
  // controller name decides whose animations these are: an empty one stands for the screen itself,
  // "Star" for a layout inside it.
  const auto animations = [&](const char* controller, const char* sequence) {
    return make<AnimationManager>(reader->layout.root, controller,
                                  std::vector<AnimationManager::Sequence>{{sequence, 1, {{"2:onOpened", 1}}}});
  };
  const auto screen = animations("", "open"), nested = animations("Star", "shine");
  reader->layout.outlets = {{"m_btn", button}};
  reader->layout.callbacks = {{"onHelpClick", help, static_cast<int>(ControlEvent::TouchUpInside)}};
  reader->layout.animated = {{screen, {}, {}}, {nested, {}, {}}};
  CCBReaderLoad("Test", reader, &ui);
  // No member is declared for this button, so its callback name is the only way to reach it.
  ui.on("onHelpClick", [&] { log += "help "; });
  ui.on("onOpened", [&] { log += "opened "; });
  help->send(ControlEvent::TouchUpInside);
  // "shine" belongs to the nested layout, so the screen must not start it. If it did, a second
  // "opened" would appear in the log.
  ui.play("shine");
  ui.play("open");
  EXPECT_EQ(screen->getRunningSequenceName(), "open");
  EXPECT_EQ(nested->getRunningSequenceName(), "");
  engine.run(1);
  EXPECT_EQ(log, "help opened ");
  EXPECT_FALSE(ui.m_title);
}

TEST_F(LayoutTest, DocumentControllersGetTheirAnimationsAndTimelinesCallBack) {
  // The registry is shared by the process. Controllers are found in it by the name that an
  // animation manager carries.
  const auto controller = ccb()["Hero"] = make<DocumentController>();
  controller->functions["onHalf"] = [&](Node&, ControlEvent) { log += "half "; };
  ui.on("onDone", [&] { log += "done "; });
  // The digit before the colon picks the receiver: 1 is the document controller, 2 the owner of
  // the layout. onMissing has no handler anywhere and must pass without an error, since the
  // fixture turns errors into failures.
  auto manager = make<AnimationManager>(
      reader->layout.root, "Hero",
      std::vector<AnimationManager::Sequence>{{"loop", 2, {{"1:onHalf", 1}, {"2:onDone", 2}, {"2:onMissing", 1}}}});
  // With this set the load itself starts "loop"; the test makes no call to play it.
  manager->setAutoPlaySequenceId(0);
  reader->layout.animated.push_back({manager, {{"m_face", button}}, {}});
  CCBReaderLoad2("Test", reader, nullptr, &ui);
  EXPECT_EQ(controller->mAnimationManager, manager);
  EXPECT_EQ(controller->nodes["m_face"], button);
  EXPECT_EQ(manager->getRunningSequenceName(), "loop");
  // The calls come at their times: onHalf after one second, onDone after two, where the sequence
  // also completes.
  engine.run(2);
  EXPECT_EQ(log, "half done ");
  EXPECT_EQ(manager->getLastCompletedSequenceName(), "loop");
  // The controller's function refers to this test's log, so it must not stay in the registry after
  // the test.
  ccb().clear();
}

// The last argument of the load names a controller, and its outlets, callbacks and animations go
// to the screen as if they were the screen's own. What belongs to "Other" stays out, so m_title
// remains empty.
TEST_F(LayoutTest, AScreenTakesThePartOfTheControllerThatItNames) {
  const int press = static_cast<int>(ControlEvent::TouchUpInside);
  // Calls marked 1 go to the controller, which is the screen here. They are listed out of order,
  // onOpened at 1 before onHalf at 0.5, and must still come in order of time.
  const auto named = [&](const char* name) {
    return make<AnimationManager>(
        reader->layout.root, name,
        std::vector<AnimationManager::Sequence>{{"open", 1, {{"1:onOpened", 1}, {"2:onHalf", 0.5}}}});
  };
  const auto animations = named("Bank");
  reader->layout.animated.push_back({animations, {{"m_btn", button}}, {{"onBtnClick", button, press}}});
  reader->layout.animated.push_back({named("Other"), {{"m_title", make<Label>()}}, {}});
  CCBReaderLoad("Test", reader, &ui, {}, {}, "Bank");
  ui.m_btn.on([&] { log += "pressed "; });
  ui.on("onHalf", [&] { log += "half "; });
  ui.on("onOpened", [&] { log += "opened "; });
  // The local constant hides the method of the same name, hence this->.
  this->press();
  animations->setCompletedCallback([&](const std::string&) { ui.play("open"); });
  ui.play("open");
  // One frame passes both calls and the end, where the animation is started anew. At most 0.4
  // seconds are left for the new round, short of the 0.5 at which "half" would be logged again.
  engine.frame(1.4);
  EXPECT_EQ(log, "pressed half opened ") << "in that order, and before the animation starts again";
  EXPECT_EQ(ui.m_btn.get(), button);
  EXPECT_FALSE(ui.m_title);
}

// An effect belongs to one or more groups, and startGroup shows those of its group and hides
// others. The one added with true is the exception: it stays visible through group "2", which it
// isn't in, and is made once however often its groups start. The other gets a new child for each
// of the two starts of "1".
TEST_F(LayoutTest, ParticlesOfTheFirstGroupRunOn) {
  Layout effects("Effects");
  const auto always = make<Node>(), once = make<Node>();
  effects.setOutlet("always", always);
  effects.setOutlet("once", once);
  ParticleSmoker particles(effects);
  particles.addParticle("always", "snow", {"", "1"}, true);
  particles.addParticle("once", "spark", {"1"}, false);
  particles.startGroup();
  EXPECT_FALSE(once->isVisible());
  particles.startGroup("1");
  particles.startGroup("1");
  particles.startGroup("2");
  EXPECT_TRUE(always->isVisible());
  EXPECT_FALSE(once->isVisible());
  EXPECT_EQ(always->getChildren().size(), 1u);
  EXPECT_EQ(once->getChildren().size(), 2u);
}

}  // namespace
}  // namespace kingdom
