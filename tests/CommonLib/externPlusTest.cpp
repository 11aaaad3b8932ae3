#include "CommonLib/externPlus.h"

#include "Editor/CCBReaderLoad.h"
#include "GameFixture.h"
#include "screen/PopupView.h"

namespace kingdom {
namespace {

using ExternPlusTest = GameTest;

TEST_F(ExternPlusTest, ArgumentsArePackedByPosition) {
  auto& controller = host("LuaController");
  // A plain number loses its fraction, so 7.5 arrives as 7. The "@float" prefix keeps it, and the
  // text arrives as the number 5.5. An empty value still fills its place as null, so that the
  // arguments after it do not move up.
  callItSelfCallFunc(controller, "doResourceByCommonIndex", 7.5, Value(), "@float5.5", true);
  EXPECT_EQ(asked("LuaController", "doResourceByCommonIndex"), json("[7, null, 5.5, true]"));
  callItSelfCallFunc(controller, "doResourceByCommonIndex");
  EXPECT_EQ(asked("LuaController", "doResourceByCommonIndex"), json("[]"));
  // A misspelt method and a misspelt object must both raise an error instead of answering nothing.
  EXPECT_THROW(controller.call("doResorce"), Error);
  EXPECT_THROW(host("LuaControler").call("getLang"), Error);
}

TEST_F(ExternPlusTest, TextsFillTheirPlacesAndUnknownIdsShow) {
  game.data.set("texts", {{"105801", "Hello {0}, {1}"}});
  EXPECT_EQ(getLang(105801, "Ann", 3), "Hello Ann, 3");
  // The places are filled in one pass. A text that is put in and looks like a place itself, here
  // "{1}", is not filled again.
  EXPECT_EQ(getLang(105801, "{1}", "Bob"), "Hello {1}, Bob");
  EXPECT_EQ(_lang("105801", "Ann", 3), "Hello Ann, 3");
  // An unknown id is shown as it is, with its arguments in brackets, so that a missing text can be
  // recognised on the screen.
  EXPECT_EQ(_lang("9"), "9");
  EXPECT_EQ(getLang("9", Value()), "9(nil)");
  // Six single arguments are too many and give an empty text, while a table of seven is cut to its
  // first five. A table argument that is no table gives an empty text too.
  EXPECT_EQ(getLang("9", 1, 2, 3, 4, 5, 6), "");
  EXPECT_EQ(getLangWithTable("9", json("[1, 2, 3, 4, 5, 6, 7]")), "9(1, 2, 3, 4, 5)");
  EXPECT_EQ(getLangWithTable("9", "text"), "");
}

TEST_F(ExternPlusTest, SwitchesAreAskedOnceWhileTheDataAreComplete) {
  const auto asks = [&] { return game.callsOf("CCCommonUtilsForLua", "isFunOpenByKey").size(); };
  isFunOpenByKey("bank");
  isFunOpenByKey("bank");
  EXPECT_EQ(asks(), 2u);
  // Until here each call asked the game, which made two. The next call asks a third time and its
  // answer is kept.
  setFunctionKeysCached(true);
  EXPECT_FALSE(isFunOpenByKey("bank"));
  game.data.set("switches", {{"bank", true}});
  // The kept "no" holds although the game has changed its mind, so the count stays at 3 until
  // functionOpenKeyInit() drops what was kept.
  EXPECT_FALSE(isFunOpenByKey("bank"));
  EXPECT_EQ(asks(), 3u);
  functionOpenKeyInit();
  EXPECT_TRUE(isFunOpenByKey("bank"));
}

// Writes down the news it hears and counts its seconds, which shows when it was running.
class Screen : public PopupView {
 public:
  void build() override {
    observe("news", [this](const Value& object) { heard += object.text(); });
    every(1, [this] { ++ticks; });
    init();
  }
  std::string heard;
  int ticks = 0;
};

// The screen hears "a" alone and "b" under the window, with 2 ticks. Under the panel it misses "c"
// and five seconds. After that it hears "d" and gets one more tick, which makes "abd" and 3.
TEST_F(ExternPlusTest, CoveredScreensRestAndComeBack) {
  const auto below = make<Screen>();
  below->build();
  PopupViewController::addPopupInView(below);
  CCSafeNotificationCenter::postNotification("news", "a");
  const auto window = make<PopupView>();
  PopupViewController::addPopupView(window);
  engine.run(2);
  CCSafeNotificationCenter::postNotification("news", "b");
  const auto panel = make<PopupView>();
  PopupViewController::addPopupInView(panel);
  EXPECT_FALSE(below->isRunning());
  engine.run(5);
  CCSafeNotificationCenter::postNotification("news", "c");
  panel->closeSelf();
  EXPECT_TRUE(below->isRunning());
  engine.run(1);
  CCSafeNotificationCenter::postNotification("news", "d");
  EXPECT_EQ(below->heard, "abd");
  EXPECT_EQ(below->ticks, 3);
  // Closing must end the clock and take the observers away, or a screen that is gone would go on
  // being called.
  below->closeSelf();
  engine.run(3);
  EXPECT_EQ(below->ticks, 3);
  EXPECT_EQ(game.notifications.size(), 0u);
}

/// Opens another screen the first time that it comes onto the stage.
class Opener : public PopupView {
 public:
  Ref<Node> next;

 protected:
  void onEnter() override {
    // The exchange empties the field before the other screen opens, so a later entry cannot open
    // it a second time.
    if (const auto opened = std::exchange(next, nullptr)) PopupViewController::addPopupInView(opened);
  }
};

TEST_F(ExternPlusTest, AScreenThatOpensAnotherWhenItComesBackIsCoveredByIt) {
  const auto below = make<Opener>();
  const auto window = make<PopupView>(), cover = make<PopupView>(), next = make<PopupView>();
  PopupViewController::addPopupInView(below);
  PopupViewController::addPopupView(window);
  PopupViewController::addPopupInView(cover);
  // Set only now, when the screen has already entered once. The other screen is thus opened in the
  // middle of closing the cover, while the screens below are being brought back. The window must
  // not be left running over it.
  below->next = next;
  cover->closeSelf();
  EXPECT_FALSE(below->isRunning());
  EXPECT_FALSE(window->isRunning());
  EXPECT_TRUE(next->isRunning());
}

TEST_F(ExternPlusTest, TheNewestWindowIsInFrontAfterOthersClosed) {
  std::vector<Ref<PopupView>> windows;
  for (int i = 0; i < 4; ++i) PopupViewController::addPopupView(windows.emplace_back(make<PopupView>()));
  // Two windows from the middle go, which leaves two open. A depth taken from the number of open
  // windows would put the newest behind the fourth one.
  windows[1]->closeSelf();
  windows[2]->closeSelf();
  const auto newest = make<PopupView>();
  PopupViewController::addPopupView(newest);
  EXPECT_EQ(engine.scene().getChildren().back(), newest);
}

TEST_F(ExternPlusTest, ACoveredScreenThatIsClosedIsGoneForGood) {
  const auto covered = make<PopupView>();
  PopupViewController::addPopupInView(covered);
  PopupViewController::addPopupInView(make<PopupView>());
  bool cleaned = false;
  // The handler hears other events as well, so the flag is only ever raised and never overwritten
  // by a later one.
  covered->setEventHandler([&](NodeEvent event) { cleaned |= event == NodeEvent::Cleanup; });
  // The screen is already off the stage here, because another one covers it. Closing it must still
  // clean it up and take it out of the stack, from which it would otherwise come back.
  covered->closeSelf();
  EXPECT_TRUE(cleaned);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ExternPlusTest, AScreenThatLeavesByItselfUncoversTheOthers) {
  const auto below = make<PopupView>(), above = make<PopupView>();
  PopupViewController::addPopupInView(below);
  PopupViewController::addPopupInView(above);
  // It leaves without closeSelf(), so the stack is not told and has to notice it. A moment passes
  // before the test looks.
  above->removeFromParent();
  engine.run(0.1);
  EXPECT_TRUE(below->isRunning());
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ExternPlusTest, APopupGetsTouchesOnlyWhileItWantsThem) {
  class Touched : public PopupView {
   public:
    int touches = 0;
    // The answer is true on each call, which claims the touch, and the count shows how often it
    // was asked.
    bool onTouchBegan(Point) override { return ++touches > 0; }
  };
  const auto view = make<Touched>();
  view->init();
  PopupViewController::addPopupView(view);
  view->registerTouchFuncs();
  EXPECT_TRUE(player.tapAt({10, 10}));
  view->setTouchEnabled(false);
  EXPECT_FALSE(player.tapAt({10, 10}));
  EXPECT_EQ(view->touches, 1);
}

TEST_F(ExternPlusTest, ATapThatAWindowDoesNotTakeStaysInIt) {
  const auto below = make<PopupView>();
  const auto button = below->add(make<ControlButton>());
  button->setContentSize({200, 200});
  int presses = 0;
  button->addHandler(ControlEvent::TouchUpInside, [&](Node&, ControlEvent) { ++presses; });
  PopupViewController::addPopupInView(below);
  const auto window = make<PopupView>();
  PopupViewController::addPopupView(window);
  // The button lies under the finger but below the window, so nothing answers the tap. The engine
  // still reports the touch as taken, which keeps it from the map.
  EXPECT_FALSE(player.tapAt({50, 50}));
  EXPECT_TRUE(engine.touch(TouchPhase::Began, {50, 50})) << "nor does the game's own map hear it";
  EXPECT_EQ(presses, 0);
  window->closeSelf();
  player.tapAt({50, 50});
  EXPECT_EQ(presses, 1);
}

TEST_F(ExternPlusTest, ClocksKeepTheSecondThatTheyWereSetTo) {
  // Each round moves the engine by a tenth of a second but the server by a whole one. The time
  // must be exactly what was set, with no rest of earlier frames added to it.
  for (int i = 0; i < 50; ++i) {
    engine.frame(0.1);
    game.clocks.setServer(1'600'000'000 + i);
    EXPECT_EQ(host("GlobalData").call("getTimeStamp"), Value(1'600'000'000 + i));
  }
  const auto world = host("GlobalData").call("getWorldTime").integer();
  engine.run(3);
  EXPECT_EQ(host("GlobalData").call("getWorldTime").integer(), world + 3);
  // The last round set 1'600'000'049, and three seconds have run since.
  EXPECT_EQ(host("GlobalData").call("getTimeStamp"), Value(1'600'000'052));
}

TEST_F(ExternPlusTest, ObserversMayLeaveAndPostWhileOneIsPosted) {
  std::string order;
  auto first = make<Node>(), second = make<Node>();
  // The first observer removes the second from "x" while "x" is being posted, so "2" must not
  // appear although it was next in turn. Only that one name is removed, and the nested post of "y"
  // still reaches it. The order is therefore "1y".
  game.notifications.add(first, "x", [&] {
    order += "1";
    game.notifications.remove(*second, "x");
    game.notifications.post("y");
  });
  game.notifications.add(second, "x", [&] { order += "2"; });
  game.notifications.add(second, "y", [&] { order += "y"; });
  game.notifications.post("x");
  EXPECT_EQ(order, "1y");
}

TEST_F(ExternPlusTest, DialogsWaitForTheirAnswer) {
  std::string said;
  const Value dialog = YesNoDialog::show(
      "102", [&] { said += "yes"; }, 0, {}, [&] { said += "no"; });
  dialog.call("showCancelButton");
  EXPECT_TRUE(game.dialogs.waiting()->hasCancelButton);
  YesNoDialog::show("103");
  // The newest dialog is answered first. The yes goes to "103", which has no callbacks, and the no
  // goes to "102", so only "no" is said. The third answer finds no dialog.
  EXPECT_TRUE(game.dialogs.answer(true));
  EXPECT_TRUE(game.dialogs.answer(false));
  EXPECT_FALSE(game.dialogs.answer(true));
  EXPECT_EQ(said, "no");
}

TEST_F(ExternPlusTest, AViewTakesTheSizeOfItsLayoutOrStaysEmpty) {
  const auto layouts = make<DeclaredLayouts>();
  engine.layouts = layouts;
  (*layouts)["Bank"].size = Size{300, 200};
  (*layouts)["Broken"].fails = true;
  const auto view = make<PopupView>();
  // A layout that fails must leave nothing half built, since the same view is filled by the next
  // call.
  EXPECT_FALSE(CCBLoadFile("Broken.ccbi", *view, nullptr));
  EXPECT_TRUE(view->getChildren().empty());
  EXPECT_TRUE(CCBLoadFile("Bank.ccbi", *view, nullptr));
  EXPECT_EQ(view->getContentSize().width, 300);
  EXPECT_EQ(view->getChildren().size(), 1u);
}

TEST_F(ExternPlusTest, AMissingViewIsNotShown) {
  PopupViewController::addPopupView(nullptr);
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
