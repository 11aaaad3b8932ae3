/*
 * Hangs blocks of known height in a box 100 high and reads where their lower edges end up, before
 * and after a drag. The column stands at the scene's origin, so world heights are also heights
 * within the box.
 */
#include "screen/ScrollColumn.h"

namespace kingdom {
namespace {

class ScrollColumnTest : public testing::Test {
 protected:
  Ref<Node> block(double height) {
    const auto node = make<Node>();
    node->setContentSize({100, height});
    return node;
  }
  // A positive way moves the finger upwards, and the content goes with it.
  void drag(double way) {
    engine.touch(TouchPhase::Began, {50, 50});
    engine.touch(TouchPhase::Moved, {50, 50 + way});
    engine.touch(TouchPhase::Ended, {50, 50 + way});
  }
  /// How far the lower edge of a node lies above that of the box.
  double heightOf(const Ref<Node>& node) { return node->convertToWorldSpace({}).y; }

  Engine engine;
  Ref<ScrollColumn> column = engine.scene().add(make<ScrollColumn>(Size{200, 100}));
};

TEST_F(ScrollColumnTest, MayStandInTheMiddleWhileItFits) {
  column = engine.scene().add(make<ScrollColumn>(Size{200, 100}, ScrollColumn::InTheMiddle));
  const auto upper = column->hang(block(20));
  column->skip(10);
  const auto lower = column->hang(block(30));
  // The content is 20 + 10 + 30 = 60 high, which leaves 20 above and below: the lower block stands
  // at 20, the upper at 20 + 30 + 10 = 60.
  EXPECT_EQ(heightOf(upper), 60);
  EXPECT_EQ(heightOf(lower), 20);
  drag(40);
  EXPECT_EQ(heightOf(lower), 20);
}

TEST_F(ScrollColumnTest, BeginsAtTheTop) {
  const auto upper = column->hang(block(20));
  const auto lower = column->hang(block(30));
  EXPECT_EQ(heightOf(upper), 80);
  EXPECT_EQ(heightOf(lower), 50);
}

TEST_F(ScrollColumnTest, ShowsItsTopFirstAndScrollsToItsEnd) {
  const auto upper = column->hang(block(80));
  const auto lower = column->hang(block(60), -100);
  EXPECT_EQ(heightOf(upper), 20);
  EXPECT_EQ(lower->convertToWorldSpace({}).x, 0);
  drag(30);
  // The blocks need 140, so the lower one begins at -40 and a drag of 30 brings it to -10. Longer
  // drags stop where the content's end or top meets the edge of the box.
  EXPECT_EQ(heightOf(lower), -10);
  drag(300);
  EXPECT_EQ(heightOf(lower), 0);
  drag(-300);
  EXPECT_EQ(heightOf(upper), 20);
}

TEST_F(ScrollColumnTest, TextsBreakAtTheirWidth) {
  const auto label = column->write("one two three four", {.fontSize = 20, .width = 100});
  EXPECT_EQ(label->getLines().size(), 2u);
  // Two lines of 24 each, which is 1.2 times the font size.
  EXPECT_EQ(label->getContentSize().height, 48);
}

}  // namespace
}  // namespace kingdom
