/*
 * Checks the engine that everything else stands on: geometry, actions, timers, touches, labels and
 * tables. Tests put nodes into the scene, advance time with run or frame, or send touches, and
 * then read counters and logs that their callbacks have written. Much of it concerns callbacks
 * that change what is calling them: they stop their own action, remove their own node or throw.
 */
#include "engine/Engine.h"

#include "engine/Action.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/TableView.h"

namespace kingdom {
namespace {

class EngineTest : public testing::Test {
 protected:
  EngineTest() {
    // An error inside a callback doesn't come back to the test by itself, so it is turned into a
    // failure here.
    engine.onError = [](const std::string& message) { ADD_FAILURE() << message; };
  }
  template <class T>
  Ref<T> show(Ref<T> node, Point at = {}) {
    node->setPosition(at);
    return engine.scene().add(node);
  }
  void tap(Point point) {
    engine.touch(TouchPhase::Began, point);
    engine.touch(TouchPhase::Ended, point);
  }

  std::string events;  // outlives the scene
  Engine engine;
};

// Scaled by -2 the node is 80 wide around 100 and so reaches from 60 to 140; a negative scale
// mirrors it but must not give a negative width. The point at 60 is inside, 59 is not. Turned by
// 90 degrees it is 40 high, from 80 to 120, and holds 119.
TEST_F(EngineTest, BoundingBoxFollowsAnchorScaleAndRotationWithItsEdgesInside) {
  const auto node = show(make<Node>(), {100, 100});
  node->setContentSize({40, 20});
  node->setAnchorPoint({0.5, 0.5});
  node->setScaleX(-2);
  EXPECT_EQ(node->getBoundingBox(), (Rect{{60, 90}, {80, 20}}));
  EXPECT_TRUE(node->containsWorldPoint({60, 90}));
  EXPECT_FALSE(node->containsWorldPoint({59, 90}));
  node->setScale(1);
  node->setRotation(90);
  EXPECT_TRUE(node->containsWorldPoint({100, 119}));
  node->removeFromParent();
  // Off the scene a node contains no point, not even its own position.
  EXPECT_FALSE(node->containsWorldPoint({100, 100}));
}

// Stopping takes effect at once, also for what the same sequence or group would have done next in
// the same frame.
TEST_F(EngineTest, AStoppedActionGoesNoFurther) {
  const auto node = make<Node>();
  show(node);
  int calls = 0;
  const auto stop = [&] { node->stopAllActions(); };
  const auto count = [&] { ++calls; };
  node->runAction(sequence({callFunc(stop), callFunc(count)}));
  node->runAction(spawn({callFunc(stop), callFunc(count)}));
  engine.run(1);
  EXPECT_EQ(calls, 0);
  node->runAction(repeatForever(sequence({delay(1), callFunc(count), callFunc(stop)})));
  // Five seconds in one frame still count once, since the stop follows directly on the count.
  engine.frame(5);
  engine.run(5);
  EXPECT_EQ(calls, 1);

  // The count stands at 1, so the action runs three times, for 2, 3 and 4. Each time it is stopped
  // and started from within its own call, and the stop must not take the new start with it.
  Ref<Action> again = callFunc([&] {
    node->stopAction(again);
    if (++calls < 4) node->runAction(again);
  });
  node->runAction(again);
  engine.run(1);
  EXPECT_EQ(calls, 4) << "started anew by itself, it goes on";
  again = nullptr;
}

// A day in one frame gives one round and leaves no backlog. After that 25 frames of 0.4 make ten
// seconds and ten more rounds. If the time left over at the end of a round were dropped, each
// would take three frames and only eight would fit.
TEST_F(EngineTest, ARepetitionRunsOnceInAFrameHoweverLongThatWas) {
  const auto node = make<Node>();
  show(node);
  int calls = 0;
  node->runAction(repeatForever(sequence({delay(1), callFunc([&] { ++calls; })})));
  engine.frame(24 * 60 * 60);
  EXPECT_EQ(calls, 1);
  for (int i = 0; i < 25; ++i) engine.frame(0.4);  // what a round takes too long is not lost
  EXPECT_EQ(calls, 11);
}

TEST_F(EngineTest, EventsReachTheWholeSubtreeAndCleanupEndsActions) {
  const auto parent = make<Node>();
  const auto child = parent->add(make<Node>());
  // The event's number picks its letter: E for enter, X for exit, C for cleanup.
  child->setEventHandler([&](NodeEvent event) { events += "EXC"[static_cast<int>(event)]; });
  int calls = 0;
  child->runAction(repeatForever(sequence({delay(1), callFunc([&] { ++calls; })})));
  engine.run(2);
  EXPECT_EQ(calls, 0) << "off the scene nothing runs";
  show(parent);
  engine.run(3);
  EXPECT_EQ(calls, 3);
  // With false the node leaves without cleanup: its action rests while it is away and goes on when
  // it returns. That is the fourth call.
  parent->removeFromParent(false);
  engine.run(3);
  show(parent);
  engine.run(1);
  EXPECT_EQ(calls, 4);
  // This removal cleans up as well, so the action is gone and the count stays at 4 even after the
  // node is back.
  parent->removeFromParent();
  show(parent);
  engine.run(3);
  EXPECT_EQ(calls, 4);
  EXPECT_EQ(events, "EXEXCE");
}

// The scene alone holds the place, and the first child to leave makes the place itself leave. It
// is still in the middle of removing its children then, and has to get through that for the other
// two as well.
TEST_F(EngineTest, ANodeMayLeaveWhileItIsEmptied) {
  Node& place = *engine.scene().add(make<Node>());
  for (int i = 0; i < 3; ++i) {
    place.add(make<Node>())->setEventHandler([&](NodeEvent event) {
      if (event == NodeEvent::Exit) place.removeFromParent();
    });
  }
  place.removeAllChildren();
  EXPECT_TRUE(engine.scene().getChildren().empty());
}

// Code that has just removed its own node may go on using it until the guarded call ends; only
// then is the node given up.
TEST_F(EngineTest, WhatLeavesTheStageLivesUntilItsCallersHaveComeBack) {
  WeakRef<Node> left;
  engine.guarded([&] {
    left = engine.scene().add(make<Node>());
    engine.scene().removeAllChildren();
    EXPECT_FALSE(left.expired());
  });
  EXPECT_TRUE(left.expired());
}

// The moves overlap in time, so each may add only its own share per frame. Were they to set
// positions reckoned from their start, they would overwrite each other instead of reaching 15 and
// 20.
TEST_F(EngineTest, RelativeMovesAddUp) {
  const auto node = show(make<Node>());
  node->runAction(moveBy(1, {10, 0}));
  node->runAction(moveBy(2, {0, 20}));
  node->runAction(moveBy(1, {5, 0}));
  engine.run(2);
  EXPECT_NEAR(node->getPositionX(), 15, 1e-9);
  EXPECT_NEAR(node->getPositionY(), 20, 1e-9);
}

TEST_F(EngineTest, TimersMayCancelThemselvesAndPause) {
  int calls = 0;
  // Declared before the timer because the callback cancels by it; it has its value by the time of
  // the first tick.
  Scheduler::EntryId id = Scheduler::none;
  id = engine.scheduler.every(1, [&](double) {
    if (++calls == 2) engine.scheduler.cancel(id);
  });
  engine.run(5);
  EXPECT_EQ(calls, 2);
  // The last argument starts the timer paused, so five seconds bring no call until pause is lifted
  // below.
  const auto paused = engine.scheduler.every(
      1, [&](double) { ++calls; }, true);
  engine.run(5);
  EXPECT_EQ(calls, 2);
  engine.scheduler.pause(paused, false);
  engine.run(1);
  EXPECT_EQ(calls, 3);
}

// Of two buttons in the same place the one added later gets the touch, and the other hears nothing
// until the first is gone.
TEST_F(EngineTest, TouchesGoFrontToBackAndAHandlerMayRemoveItsOwnButton) {
  std::string pressed;
  const auto button = [&](const char* name) {
    const auto made = make<ControlButton>();
    made->setContentSize({100, 100});
    // The name is captured by value because the lambda outlives the call that makes it. Handler
    // and captures must last through the removal of the button, as they are used after it.
    made->addHandler(ControlEvent::TouchUpInside, [&pressed, name](Node& sender, ControlEvent) {
      sender.removeFromParent();
      pressed += name;
    });
    return made;
  };
  show(button("back"), {50, 50});
  show(button("front"), {50, 50});
  tap({50, 50});
  EXPECT_EQ(pressed, "front");
  tap({50, 50});
  EXPECT_EQ(pressed, "frontback");
}

// One finger can mean the button, its row or the list. A short slip presses the button, a longer
// one cancels it and moves the list, and the row gets nothing in either case because the touch
// began on the button.
TEST_F(EngineTest, AListIsDraggedFromAButtonInIt) {
  const auto list = show(make<TableView>(Size{100, 100}, Direction::Vertical));
  const auto button = make<ControlButton>();
  std::string log;
  const auto cell = make<TableViewCell>();
  cell->addChild(button);
  list->setSource({.count = [] { return 1; },
                   .cell = [&](int) { return cell; },
                   .size = {100, 300},
                   .touched = [&](TableViewCell&) { log += "row "; }});
  list->reloadData();
  button->setContentSize({100, 600});
  button->addHandler(ControlEvent::TouchUpInside, [&](Node&, ControlEvent) { log += "pressed "; });
  button->addHandler(ControlEvent::TouchCancel, [&](Node&, ControlEvent) { log += "cancelled "; });
  const auto drag = [&](double way) {
    engine.touch(TouchPhase::Began, {20, 50});
    engine.touch(TouchPhase::Moved, {20, 50 + way});
    engine.touch(TouchPhase::Ended, {20, 50 + way});
  };
  drag(5);
  EXPECT_EQ(log, "pressed ") << "and the row hears nothing of it";
  const double before = list->getContentOffset().y;
  // Beyond the slip the list follows by the whole way, 40, and not just by what exceeds the slip.
  drag(40);
  EXPECT_EQ(log, "pressed cancelled ");
  EXPECT_EQ(list->getContentOffset().y, before + 40);
  list->setTapSlip(30);
  log.clear();
  drag(15);
  EXPECT_EQ(log, "pressed ") << "the row isn't meant, though its list takes such a slip for a tap";
  log.clear();
  engine.touch(TouchPhase::Began, {20, 50});
  // At 85 the finger is 35 away, more than the slip of 30, so the press is lost for good and
  // coming back to 50 doesn't restore it.
  for (const double y : {85, 50}) engine.touch(TouchPhase::Moved, {20, y});
  engine.touch(TouchPhase::Ended, {20, 50});
  EXPECT_EQ(log, "cancelled ") << "a finger that comes back means neither";
}

TEST_F(EngineTest, LabelsWrapByAFixedMeasure) {
  Label label("the quick fox", 20);
  EXPECT_EQ(label.getContentSize(), (Size{130, 24}));
  label.setDimensions({100, 0});
  EXPECT_EQ(label.getLines(), (std::vector<std::string>{"the quick", "fox"}));
  EXPECT_EQ(label.getContentSize(), (Size{100, 48}));
}

TEST_F(EngineTest, TablesMakeOnlyTheCellsInView) {
  int made = 0;
  std::map<int, int> filled;
  TableView::Source source;
  source.count = [] { return 100'000; };
  source.size = {100, 50};
  Ref<TableView> table;
  // A cell that has gone out of view is handed back for use; a new one is made only when there is
  // none. The closure refers to the table by variable, which is set before reloadData first asks
  // for a cell.
  source.cell = [&](int index) {
    ++filled[index];
    auto cell = table->dequeueCell();
    if (!cell) ++made;
    return cell ? cell : make<TableViewCell>();
  };
  int touched = -1;
  source.touched = [&](TableViewCell& cell) { touched = cell.getIdx(); };
  table = show(make<TableView>(Size{100, 200}, Direction::Vertical, source));
  table->reloadData();
  // Rows of 50 in a view of 200: four are filled, out of a hundred thousand.
  EXPECT_EQ(filled.size(), 4u);
  tap({50, 199});
  EXPECT_EQ(touched, 0);
  // This jumps from one end to the other. The rows between must not be filled on the way, which
  // the limit of 10 checks, and the cells of the first rows must serve for the last, which the
  // limit of 5 checks.
  table->setContentOffset({0, 0});
  EXPECT_TRUE(table->cellAtIndex(99'999));
  EXPECT_FALSE(table->cellAtIndex(0));
  tap({50, 1});
  EXPECT_EQ(touched, 99'999);
  EXPECT_LE(made, 5);
  EXPECT_LE(filled.size(), 10u);
  table->getContainer()->setScale(0);
  tap({50, 1});
  EXPECT_EQ(touched, 99'999) << "a list that is scaled to nothing has no row to touch";
}

TEST_F(EngineTest, ARowOrACallThatFailsTakesNothingElseAlong) {
  // Errors are expected here, so the fixture's handler, which would fail the test, is taken out.
  engine.onError = nullptr;
  TableView::Source source;
  source.count = [] { return 3; };
  source.size = {100, 50};
  source.cell = [](int index) {
    if (index == 1) throw Error("no such row");
    return make<TableViewCell>();
  };
  const auto table = show(make<TableView>(Size{100, 200}, Direction::Vertical, source));
  table->reloadData();
  EXPECT_TRUE(table->cellAtIndex(0));
  EXPECT_FALSE(table->cellAtIndex(1));
  EXPECT_TRUE(table->cellAtIndex(2));
  int ticks = 0;
  // The throwing call stands between the delay and the count. Its error must end only that step:
  // the count still follows, and the repetition goes on for all three seconds.
  table->runAction(
      repeatForever(sequence({delay(1), callFunc([] { throw Error("no tick"); }), callFunc([&] { ++ticks; })})));
  engine.run(3);
  EXPECT_EQ(ticks, 3);
}

// What a row has begun goes on in it, though the list is filled anew meanwhile.
TEST_F(EngineTest, AReloadedTableLeavesItsCellsWhereTheyAre) {
  Ref<TableView> table;
  TableView::Source source;
  source.count = [] { return 20; };
  source.size = {100, 50};
  source.cell = [&](int) {
    auto cell = table->dequeueCell();
    return cell ? cell : make<TableViewCell>();
  };
  table = show(make<TableView>(Size{100, 200}, Direction::Vertical, source));
  table->reloadData();
  // Twenty rows make 1000. At -775 the view cuts rows 0 and 4 and so needs five cells; at -500
  // rows 6 to 9 fit exactly and one cell is left over. The reload must not let that spare cell
  // shift the others to different rows.
  for (const double offset : {-775.0, -500.0}) table->setContentOffset({0, offset});  // five rows, then four
  const auto before = table->getShownCells();
  table->reloadData(TableView::Offset::Keep);
  EXPECT_EQ(table->getContentOffset(), (Point{0, -500}));
  EXPECT_EQ(table->getShownCells(), before);
}

}  // namespace
}  // namespace kingdom
