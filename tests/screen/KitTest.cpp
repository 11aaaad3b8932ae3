/*
 * Tries the small tools that screens are built from: tap areas, list rows, tickers, touches
 * outside a window and the splitting of texts. The tap tests run on a bare engine and send a
 * press, a move and a release at exact points, since their limits turn on single units. Nodes stay
 * in the scene until removed, so tests that loop take their tracker or layer away before the next
 * pass.
 */
#include "engine/Control.h"
#include "engine/TableView.h"
#include "screen/TapTracker.h"
#include "screen/Ticker.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {
namespace {

class KitTest : public testing::Test {
 protected:
  Ref<Node> box(Point at, Size size) {
    const auto node = engine.scene().add(make<Node>());
    node->setPosition(at);
    node->setContentSize(size);
    return node;
  }
  // One move straight to the end, so the way from press to release is also the farthest the finger
  // gets.
  void drag(Point from, Point to) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Moved, to);
    engine.touch(TouchPhase::Ended, to);
  }

  int taps = 0;
  Engine engine;
};

TEST_F(KitTest, TapsBeginOnTheirAreaAndInsideTheClip) {
  const auto area = box({0, 0}, {100, 100});
  const auto clip = box({0, 0}, {100, 50});
  const auto tracker = engine.scene().add(make<TapTracker>(TapLimit{20}));
  tracker->addArea(
      area, [&] { ++taps; }, clip);
  // 15 across and 10 up make a way of about 18, which is under 20.
  drag({10, 10}, {25, 20});
  EXPECT_EQ(taps, 1);
  // The press at 48 is inside the clip of 50; where the finger lifts doesn't matter.
  drag({10, 48}, {10, 58});  // over the edge
  // Checks for two taps and sets the count back to 1, so the final check shows that the last two
  // drags added none.
  EXPECT_EQ(std::exchange(taps, 1), 2);
  drag({10, 10}, {31, 10});  // too far
  drag({10, 60}, {10, 60});  // clipped away
  EXPECT_EQ(taps, 1);
}

TEST_F(KitTest, AHiddenAreaTakesTapsAndAHiddenButtonDoesNot) {
  const auto around = box({0, 0}, {100, 100});
  for (const bool isButton : {false, true}) {
    const auto area = around->add(make<Node>());
    area->setContentSize({100, 100});
    area->setVisible(false);
    const auto tracker = engine.scene().add(make<TapTracker>());
    // The first pass adds a tap on a hidden area, the second none on a hidden button. Hiding the
    // parent stops both.
    isButton ? tracker->addButton(area, [&] { ++taps; }) : tracker->addArea(area, [&] { ++taps; });
    drag({10, 10}, {10, 10});
    EXPECT_EQ(taps, 1);
    around->setVisible(false);
    drag({10, 10}, {10, 10});
    around->setVisible(true);
    // Left in place, the first pass's tracker would count the touches of the second.
    tracker->removeFromParent();
  }
  EXPECT_EQ(taps, 1);
  // The vertical way of 20 equals the distance, and below asks for less.
  EXPECT_FALSE((TapLimit{.distance = 20, .way = TapLimit::UpAndDown, .below = true}.allows({0, 0}, {50, 20})));
}

TEST_F(KitTest, ARowMayBeTappedByAFingerThatTheListHasFollowed) {
  const auto list = engine.scene().add(make<TableView>(Size{100, 100}, Direction::Vertical));
  // Nine rows of 50 in a view of 100 leave the list room to scroll, so a moving finger drags it.
  list->setSource({.count = [] { return 9; },
                   .cell = [](int) { return make<TableViewCell>(); },
                   .size = {100, 50},
                   .touched = [this](TableViewCell&) { ++taps; }});
  list->reloadData();
  drag({10, 10}, {10, 39});
  EXPECT_EQ(taps, 0);
  list->setTapSlip(30);
  // With a slip of 30 a way of 29 or exactly 30 is still a tap, and 31 is not.
  drag({10, 10}, {10, 39});
  EXPECT_EQ(taps, 1);
  drag({10, 10}, {10, 40});
  EXPECT_EQ(taps, 2);
  drag({10, 10}, {10, 41});
  EXPECT_EQ(taps, 2);
  // The largest value under 30, which turns the inclusive limit into one that excludes 30.
  list->setTapSlip(justBelow(30));
  drag({10, 10}, {10, 40});
  EXPECT_EQ(taps, 2);
}

TEST_F(KitTest, TheRowThatWasPressedAnswersNotTheOneUnderTheLiftedFinger) {
  const auto list = engine.scene().add(make<TableView>(Size{100, 100}, Direction::Vertical));
  std::string tapped;
  list->setSource({.count = [] { return 9; },
                   .cell = [](int) { return make<TableViewCell>(); },
                   .size = {100, 50},
                   .touched = [&](TableViewCell& row) { tapped += std::to_string(row.getIdx()); }});
  list->reloadData();
  // Two rows are in view and y grows upwards, so row 1 lies below 50 and row 0 above. The finger
  // crosses that border, but the pressed row answers.
  drag({10, 47}, {10, 53});
  EXPECT_EQ(tapped, "1") << "the list has lain still";
  list->setTapSlip(20);
  drag({10, 47}, {10, 62});
  EXPECT_EQ(tapped, "11") << "it has followed the finger";
}

TEST_F(KitTest, APressCountsForWhatTheFingerWasPutOn) {
  // A button and a tap area cover the whole row, so one press can reach both of them and must not
  // reach the row itself.
  struct Row : TableViewCell {
    Ref<ControlButton> button = add(make<ControlButton>());
    Ref<Node> area = add(make<Node>());
  };
  std::string log;
  int count = 2;
  const auto list = engine.scene().add(make<TableView>(Size{100, 100}, Direction::Vertical));
  // The cell function names its return type because it returns either a reused cell or a new Row,
  // which are different pointer types.
  list->setSource({.count = [&] { return count; },
                   .cell = [&](int) -> Ref<TableViewCell> {
                     if (auto free = list->dequeueCell()) return free;
                     const auto row = make<Row>();
                     for (const Ref<Node>& part : {Ref<Node>(row->button), row->area}) part->setContentSize({100, 50});
                     // Lets the button cover the same rectangle as the area.
                     row->button->setAnchorPoint({0, 0});
                     row->button->addHandler(ControlEvent::TouchUpInside, [&](auto&&...) { log += "button "; });
                     row->add(make<TapTracker>())->addButton(row->area, [&] { log += "area "; });
                     return row;
                   },
                   .size = {100, 50},
                   .touched = [&](TableViewCell&) { log += "row "; }});
  // What is logged, how far the finger moves, and what happens between press and release. A reload
  // that keeps the row keeps the press; losing a row or hiding the list cancels it. The slip set
  // by the last case would stay on the shared list for cases added after it.
  const struct {
    const char* expected;
    double way;
    std::function<void()> meanwhile;
  } cases[] = {
      {"area button ", 0, [] {}},
      {"area button ", 0, [&] { list->reloadData(TableView::Offset::Keep); }},
      {"area button ", 15, [] {}},  // two rows leave nothing to scroll
      {"", 0,
       [&] {
         count = 1;
         list->reloadData(TableView::Offset::Keep);
       }},
      {"", 0, [&] { list->setVisible(false); }},
      {"area button ", 15, [&] { list->setTapSlip(30); }},
  };
  for (const auto& test : cases) {
    log.clear();
    count = 2;
    list->setVisible(true);
    list->reloadData();
    engine.touch(TouchPhase::Began, {20, 80});
    engine.touch(TouchPhase::Moved, {20, 80 + test.way});
    test.meanwhile();
    engine.touch(TouchPhase::Ended, {20, 80 + test.way});
    EXPECT_EQ(log, test.expected) << &test - cases;
  }
}

TEST_F(KitTest, AFingerThatComesBackMayCountAsADrag) {
  const auto area = box({0, 0}, {100, 100});
  // The finger goes 40 away and returns. Judged by its end points it is a tap; judged by its whole
  // way it went beyond 20 and is a drag, so the count stays 1.
  for (const bool wholeWay : {false, true}) {
    const auto tracker = engine.scene().add(make<TapTracker>(TapLimit{.distance = 20, .wholeWay = wholeWay}));
    tracker->addArea(area, [&] { ++taps; });
    engine.touch(TouchPhase::Began, {10, 10});
    engine.touch(TouchPhase::Moved, {50, 10});
    engine.touch(TouchPhase::Moved, {10, 10});
    engine.touch(TouchPhase::Ended, {10, 10});
    EXPECT_EQ(taps, 1);
    tracker->removeFromParent();
  }
}

TEST_F(KitTest, ATickerGoesOnWheneverItsNodeIsOnTheStage) {
  int ticks = 0;
  const auto row = make<Node>();
  row->add(make<Ticker>(1, [&] { ++ticks; }));
  for (const bool cleanup : {true, false, true}) {
    engine.scene().addChild(row);
    engine.run(2);
    row->removeFromParent(cleanup);
    engine.run(2);
  }
  // Three stays of two seconds give three ticks each: one on entering and one per second. Nothing
  // ticks while the row is away, and removal with cleanup doesn't end it.
  EXPECT_EQ(ticks, 9);
}

TEST_F(KitTest, OutsideTouchFollowsItsRule) {
  using When = OutsideTouch::When;
  const auto body = box({0, 0}, {100, 100});
  const Point in{50, 50}, out{200, 200}, near{205, 200};
  // near is 5 away from out. With Both, press and release must be outside, and a limit of 4
  // rejects that way while 10 allows it. With Release or Press, the other end may be inside.
  const struct {
    OutsideTouch::Rule rule;
    Point press, release;
    bool closes;
  } cases[] = {
      {{When::Release}, in, out, true},       {{When::Release}, out, in, false}, {{When::Press}, out, in, true},
      {{When::Both}, in, out, false},         {{When::Both}, out, near, true},   {{When::Both, 4}, out, near, false},
      {{When::Release, 10}, out, near, true},
  };
  for (const auto& c : cases) {
    taps = 0;
    const auto layer = engine.scene().add(make<OutsideTouch>(body, c.rule, [&] { ++taps; }));
    drag(c.press, c.release);
    EXPECT_EQ(taps, c.closes ? 1 : 0) << &c - cases;
    layer->removeFromParent();
  }
}

TEST(Fields, KeepEmptyPlaces) {
  // The text is split at "|" first and at ";" within the parts. An empty place in the middle is
  // kept, so later fields keep their positions.
  const std::vector<std::vector<std::string>> expected{{"a", "b"}, {"c", "", "d"}};
  EXPECT_EQ(fields("a;b|c;;d"), expected);
  EXPECT_EQ(fields("a;b;|c;;d|"), expected) << "what ends with a separator has no more for it";
  EXPECT_TRUE(fields("").empty());
  EXPECT_THROW(fields("0;2", ";"), Error);
  EXPECT_EQ(listOf("a;;b;"), (std::vector<std::string>{"a", "", "b"}));
  EXPECT_TRUE(listOf("").empty());
  // A whole of 0 gives 0 instead of a division by zero.
  EXPECT_EQ(ratio(5, 0), 0);
}

}  // namespace
}  // namespace kingdom
