/*
 * Ties a slider and a text field to one count and checks that they agree after typing, sliding and
 * stepping. show() builds the set with its range first, then the bar, then the field, and counts
 * the calls of changed.
 */
#include "screen/CountPicker.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class CountPickerTest : public GameTest {
 protected:
  struct Shown {
    explicit Shown(CountPicker::Rounding rounding) : count(rounding) {}
    CountPicker count;
    // The qualified name is needed: inside this nested struct a plain engine would find the
    // fixture's member, which can't be used without an object.
    Ref<Node> place = kingdom::engine().scene().add(make<Node>());
    Ref<EditBox> field;
    Ref<Slider> slider;
    int changes = 0;
  };
  std::unique_ptr<Shown> show(std::int64_t lowest, std::int64_t highest,
                              CountPicker::Rounding rounding = CountPicker::Rounding::Nearest) {
    auto shown = std::make_unique<Shown>(rounding);
    shown->place->setContentSize({100, 20});
    shown->count.setRange(lowest, highest);
    shown->count.showInBar(shown->place);
    // The slider is taken as the last child, so this must come before the field is added to the
    // same place.
    shown->slider = std::dynamic_pointer_cast<Slider>(shown->place->getChildren().back());
    shown->field = shown->count.showInField(shown->place);
    shown->count.changed = [changes = &shown->changes] { ++*changes; };
    return shown;
  }
};

TEST_F(CountPickerTest, TypedCountsAreKeptBetweenTheBounds) {
  // Text that is no finite number, such as "7x", "" or "inf", leaves the count at 2. Others are
  // rounded and bounded: "2.5" gives 3, "1e30" gives 7. When the bounds cross, the highest wins,
  // so 5 to 3 gives 3, and a count doesn't go below 0 even if the range does.
  const struct {
    const char* typed;
    std::int64_t lowest, highest, count;
  } cases[] = {
      {"7", 1, 10, 7},  {"25", 1, 10, 10}, {"0", 1, 10, 1},   {"2.5", 1, 10, 3},
      {"7x", 1, 10, 2}, {"", 1, 10, 2},    {"-4", 1, 10, 1},  {"inf", 1, 10, 2},
      {"3", 5, 8, 5},   {"9", 5, 3, 3},    {"9", 1, 0, 0},    {"9", 1, -2, 0},
      {"9", -3, 10, 9}, {"-1", -3, 10, 0}, {"1e30", 1, 7, 7}, {"1,200", 1, 5000, 1200},
  };
  for (const auto& c : cases) {
    const auto shown = show(c.lowest, c.highest);
    shown->count.setValue(2);
    shown->field->type(c.typed);
    EXPECT_EQ(shown->count.getValue(), c.count) << c.typed;
    EXPECT_EQ(shown->field->getText(), std::to_string(c.count)) << c.typed;
    EXPECT_EQ(shown->slider->getValue(), static_cast<double>(c.count)) << c.typed;
  }
}

TEST_F(CountPickerTest, TheSliderStandsOnWholeNumbers) {
  using Rounding = CountPicker::Rounding;
  // Nearest rounds a half up, 2.5 to 3. Up takes 2.1 to 3 but leaves 3 alone, and 99 ends at the
  // bound 5.
  const struct {
    Rounding rounding;
    double place;
    std::int64_t count;
  } cases[] = {{Rounding::Nearest, 2.6, 3}, {Rounding::Nearest, 2.5, 3}, {Rounding::Nearest, 2.4, 2},
               {Rounding::Up, 2.1, 3},      {Rounding::Up, 3, 3},        {Rounding::Up, 99, 5}};
  for (const auto& c : cases) {
    const auto shown = show(1, 5, c.rounding);
    shown->slider->setValue(c.place);
    // The same place again lands on the same count and must not be reported a second time.
    shown->slider->setValue(c.place);
    EXPECT_EQ(shown->count.getValue(), c.count) << c.place;
    EXPECT_EQ(shown->slider->getValue(), static_cast<double>(c.count)) << c.place;
    EXPECT_EQ(shown->field->getText(), std::to_string(c.count));
    EXPECT_EQ(shown->changes, 1) << c.place;
  }
}

TEST_F(CountPickerTest, StepsStopAtTheBounds) {
  const auto shown = show(5, 6);
  // Until a count is chosen the field is empty and shows the lowest one as its placeholder.
  EXPECT_EQ(shown->field->getText(), "");
  EXPECT_EQ(shown->field->getPlaceHolder(), "5");
  shown->count.step(-1);
  EXPECT_EQ(shown->count.getValue(), 5);
  shown->count.step(1);
  shown->count.step(1);
  EXPECT_EQ(shown->count.getValue(), 6);
  // Of the three steps, just the one from 5 to 6 changed the count.
  EXPECT_EQ(shown->changes, 1);
}

TEST_F(CountPickerTest, ItsPartsMayOutliveIt) {
  auto shown = show(1, 5);
  const auto field = shown->field;
  const auto slider = shown->slider;
  // The picker is gone while its parts live on in the scene. Their handlers must not reach into
  // it, and the slider's 4 no longer arrives in the field.
  shown.reset();
  field->type("3");
  slider->setValue(4);
  EXPECT_EQ(field->getText(), "3");
}

}  // namespace
}  // namespace kingdom
