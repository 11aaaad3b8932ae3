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
  drag({10, 10}, {25, 20});
  EXPECT_EQ(taps, 1);
  drag({10, 48}, {10, 58});  // over the edge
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
    isButton ? tracker->addButton(area, [&] { ++taps; }) : tracker->addArea(area, [&] { ++taps; });
    drag({10, 10}, {10, 10});
    EXPECT_EQ(taps, 1);
    around->setVisible(false);
    drag({10, 10}, {10, 10});
    around->setVisible(true);
    tracker->removeFromParent();
  }
  EXPECT_EQ(taps, 1);
  EXPECT_FALSE((TapLimit{.distance = 20, .way = TapLimit::UpAndDown, .below = true}.allows({0, 0}, {50, 20})));
}

TEST_F(KitTest, ARowMayBeTappedByAFingerThatTheListHasFollowed) {
  const auto list = engine.scene().add(make<TableView>(Size{100, 100}, Direction::Vertical));
  list->setSource({.count = [] { return 9; },
                   .cell = [](int) { return make<TableViewCell>(); },
                   .size = {100, 50},
                   .touched = [this](TableViewCell&) { ++taps; }});
  list->reloadData();
  drag({10, 10}, {10, 39});
  EXPECT_EQ(taps, 0);
  list->setTapSlip(30);
  drag({10, 10}, {10, 39});
  EXPECT_EQ(taps, 1);
  drag({10, 10}, {10, 40});
  EXPECT_EQ(taps, 2);
  drag({10, 10}, {10, 41});
  EXPECT_EQ(taps, 2);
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
  drag({10, 47}, {10, 53});
  EXPECT_EQ(tapped, "1") << "the list has lain still";
  list->setTapSlip(20);
  drag({10, 47}, {10, 62});
  EXPECT_EQ(tapped, "11") << "it has followed the finger";
}

TEST_F(KitTest, AFingerThatComesBackMayCountAsADrag) {
  const auto area = box({0, 0}, {100, 100});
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
  EXPECT_EQ(ticks, 9);
}

TEST_F(KitTest, OutsideTouchFollowsItsRule) {
  using When = OutsideTouch::When;
  const auto body = box({0, 0}, {100, 100});
  const Point in{50, 50}, out{200, 200}, near{205, 200};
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
  const std::vector<std::vector<std::string>> expected{{"a", "b"}, {"c", "", "d"}};
  EXPECT_EQ(fields("a;b|c;;d"), expected);
  EXPECT_EQ(fields("a;b;|c;;d|"), expected) << "what ends with a separator has no more for it";
  EXPECT_TRUE(fields("").empty());
  EXPECT_THROW(fields("0;2", ";"), Error);
  EXPECT_EQ(listOf("a;;b;"), (std::vector<std::string>{"a", "", "b"}));
  EXPECT_TRUE(listOf("").empty());
  EXPECT_EQ(ratio(5, 0), 0);
}

}  // namespace
}  // namespace kingdom
