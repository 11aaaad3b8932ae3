#pragma once

#include <functional>

#include "engine/Control.h"

namespace kingdom {

/// A whole number between two bounds. Slider, field and buttons only show it: whichever the player uses, `changed`
/// tells of the new number, once.
class CountPicker : public Object {
 public:
  /// The lower bound gives way when there is less than it.
  void setRange(std::int64_t lowest, std::int64_t highest);
  std::int64_t getMinimum() const { return minimum; }
  std::int64_t getMaximum() const { return maximum; }
  std::int64_t getValue() const { return value; }
  void setValue(std::int64_t wanted);

  std::function<void()> changed;

  void attach(const Ref<Slider>& shownBy);
  void attach(const Ref<EditBox>& shownBy);
  /// A plus or minus button.
  void attach(const Ref<ControlButton>& button, std::int64_t step);

 private:
  void show();

  std::int64_t minimum = 0;
  std::int64_t maximum = 0;
  std::int64_t value = 0;
  Ref<Slider> slider;
  Ref<EditBox> field;
  bool showing = false;
};

}  // namespace kingdom
