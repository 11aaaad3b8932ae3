/*
 * Keeps a number within its bounds and brings slider and field into line with it. Every change,
 * from a button, the slider or typing, ends in setValue, which clamps, updates what is shown and
 * calls `changed` only if the number is a new one. Slider and field may hold fractions or
 * half-typed text in between; rounding and the field's handlers turn these into whole numbers.
 */
#include "screen/CountPicker.h"

#include <cctype>
#include <cmath>
#include <limits>

#include "game/utility/numberTexts.h"
#include "host/Host.h"
#include "screen/SliderBar.h"
#include "screen/gameNodes.h"
#include "screen/placing.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

constexpr double noNumber = std::numeric_limits<double>::quiet_NaN();

}  // namespace

CountPicker::~CountPicker() {
  // Both stand in a layout that may outlive the screen.
  if (slider) slider->removeHandlers();
  if (field) field->removeHandler();
}

void CountPicker::setRange(std::int64_t lowest, std::int64_t highest) {
  maximum = std::max<std::int64_t>(highest, 0);
  // The upper bound is settled first, as the lower one is clamped to it: 5 to 3 becomes 3 to 3,
  // and a negative upper bound becomes 0.
  minimum = std::clamp<std::int64_t>(lowest, 0, maximum);
  setValue(value);
}

void CountPicker::setValue(std::int64_t wanted) {
  const std::int64_t before = std::exchange(value, std::clamp(wanted, minimum, maximum));
  // Done even when the number stays the same, since the bounds may have changed or the slider may
  // stand at a fraction.
  if (slider) moveSlider();
  if (value == before) return;
  showInText();
  // A copy, so that the callback can replace `changed` while it runs.
  const auto tell = changed;
  if (tell) tell();
}

// Clamps the step and not the sum, so a huge step can't overflow: at 8 of 10, a step of 5 becomes
// 2.
void CountPicker::step(std::int64_t by) { setValue(value + std::clamp(by, minimum - value, maximum - value)); }

std::int64_t CountPicker::rounded(double number) const {
  switch (rounding) {
    case Rounding::Up: return toInteger(std::ceil(number));
    // Only more than a half goes up: 2.5 gives ceil(2.0) = 2, and 2.6 gives ceil(2.1) = 3.
    case Rounding::HalvesDown: return toInteger(std::ceil(number - 0.5));
    case Rounding::Nearest: break;
  }
  return toInteger(std::round(number));
}

void CountPicker::showInText() {
  if (field) field->setText(look.isGrouped ? CC_CMDITOA(value) : std::to_string(value));
}

void CountPicker::moveSlider() {
  slider->setRange(static_cast<double>(minimum), static_cast<double>(maximum));
  slider->setValue(static_cast<double>(value));
}

void CountPicker::showInBar(const Ref<Node>& place, std::string_view filled) {
  slider = fill(*place, make<SliderBar>(filled));
  moveSlider();
  slider->addHandler(ControlEvent::ValueChanged, [this](Node&, ControlEvent) {
    // Ends the circle in which setValue moves the slider and the slider reports its new place.
    if (slider->getValue() != static_cast<double>(value)) setValue(rounded(slider->getValue()));
  });
}

void CountPicker::showOnTrack(const Ref<Node>& place, double length, std::string_view filled) {
  const Size room = place->getContentSize();
  const auto track = place->add(make<Node>());
  track->setContentSize({length, 18});
  track->setAnchorPoint({0.5, 0.5});
  track->setPosition(room.width / 2, room.height / 2);
  fill(*track, createFrame("huadongtiao3.png"));
  showInBar(track, filled);
}

Ref<EditBox> CountPicker::showInField(const Ref<Node>& place, Field wanted) {
  look = std::move(wanted);
  field = addTextField(*place, look.ground);
  field->setFontSize(22);
  field->setKeyboard(Keyboard::Digits);
  field->setPlaceHolder(std::to_string(value));
  field->setHandler([this](EditEvent event) {
    if (event == EditEvent::Changed) readField();
    if (event == EditEvent::Ended) leaveField();
  });
  return field;
}

double CountPicker::typedNumber() const {
  std::string typed = field->getText();
  if (look.onlyDigits) {
    // isdigit takes no negative values, hence the unsigned character.
    std::erase_if(typed, [](unsigned char character) { return !std::isdigit(character); });
  } else {
    std::erase(typed, ',');  // between thousands
  }
  return toNumber(typed, noNumber);
}

void CountPicker::readField() {
  // Kept because setValue may rewrite the field. With a minimum of 10, typing "5" would turn into
  // "10"; putting "5" back lets the player go on to "50".
  const std::string text = field->getText();
  const double typed = typedNumber();
  if (std::isnan(typed)) return;
  setValue(rounded(typed));
  // More digits may follow one that is too small.
  if (typed < static_cast<double>(minimum)) field->setText(text);
}

void CountPicker::leaveField() {
  if (look.emptyIsLeast && std::isnan(typedNumber())) setValue(minimum);
  // Also clears up text that setValue left alone because the number didn't change, such as 999
  // typed when the maximum of 100 was already reached.
  showInText();
}

}  // namespace kingdom
