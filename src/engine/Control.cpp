/*
 * Turns touches on controls into events for their handlers, and typing in a field into edit
 * events. The base class keeps the highlight and sends the events, while a slider replaces most of
 * that with a value that follows the finger. Handlers may change or drop the object that calls
 * them, so copies and references are held while they run.
 */
#include "engine/Control.h"

#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "engine/keyboard.h"
#include "engine/text.h"

namespace kingdom {

Control::Control() {
  setAnchorPoint({0.5, 0.5});
  setTouchEnabled(true);
}

Control::~Control() = default;

ControlState Control::getState() const {
  if (!enabled) return ControlState::Disabled;
  if (highlighted) return ControlState::Highlighted;
  return selected ? ControlState::Selected : ControlState::Normal;
}

void Control::addHandler(int events, Handler handler) { handlers.push_back({events, std::move(handler)}); }

void Control::send(ControlEvent event) {
  const auto alive = refTo(*this);
  // Walks a copy, so handlers may add or remove handlers; such a change counts from the next
  // event. An entry with the mask 96 hears both 32 and 64.
  for (const auto& entry : std::vector(handlers)) {
    if (entry.events & static_cast<int>(event)) entry.handler(*this, event);
  }
}

bool Control::onTouchBegan(Point point) {
  if (!enabled || !containsWorldPoint(point)) return false;
  highlighted = true;
  send(ControlEvent::TouchDown);
  return true;
}

void Control::onTouchMoved(Point point) {
  const bool inside = containsWorldPoint(point);
  if (inside != highlighted) send(inside ? ControlEvent::DragEnter : ControlEvent::DragExit);
  highlighted = inside;
  send(inside ? ControlEvent::DragInside : ControlEvent::DragOutside);
}

void Control::onTouchEnded(Point point) {
  highlighted = false;
  // What was disabled while the finger was down no longer answers.
  if (enabled) send(containsWorldPoint(point) ? ControlEvent::TouchUpInside : ControlEvent::TouchUpOutside);
}

void Control::onTouchCancelled(Point) {
  highlighted = false;
  send(ControlEvent::TouchCancel);
}

ControlButton::ControlButton() = default;
ControlButton::~ControlButton() = default;

void ControlButton::setBackgroundForState(Ref<Scale9Sprite> picture, ControlState state) {
  backgrounds[static_cast<std::size_t>(state)] = std::move(picture);
}

// Null only if the normal state has no picture either.
const Ref<Scale9Sprite>& ControlButton::getBackgroundForState(ControlState state) const {
  const auto& picture = backgrounds[static_cast<std::size_t>(state)];
  return picture ? picture : backgrounds[0];
}

void Slider::setRange(double low, double high) {
  minimum = low;
  // A range of 5 to 2 becomes 5 to 5, as std::clamp needs ordered bounds. The value may move here
  // without a ValueChanged.
  maximum = std::max(low, high);
  value = std::clamp(value, minimum, maximum);
}

void Slider::setValue(double wanted) {
  value = std::clamp(wanted, minimum, maximum);
  send(ControlEvent::ValueChanged);
}

// Lies outside the range when the finger is beyond an end; setValue() clamps it. In a slider 200
// wide with a range of 0 to 10, x = 50 gives 2.5.
double Slider::valueAt(Point point) const {
  const double width = getContentSize().width;
  if (width <= 0) return minimum;
  return minimum + (maximum - minimum) * convertToNodeSpace(point).x / width;
}

bool Slider::onTouchBegan(Point point) {
  if (!Control::onTouchBegan(point)) return false;
  setValue(valueAt(point));
  return true;
}

void Slider::onTouchMoved(Point point) { setValue(valueAt(point)); }

// Control::onTouchEnded() is not called, so the highlight is cleared here and no TouchUp event is
// sent.
void Slider::onTouchEnded(Point point) {
  setValue(valueAt(point));
  setHighlighted(false);
}

std::function<void(EditBox& field)> openKeyboard;

EditBox::~EditBox() = default;

EditBox::EditBox(Size size) {
  setContentSize(size);
  setAnchorPoint({0.5, 0.5});
  setTouchEnabled(true);
}

void EditBox::tell(EditEvent event) {
  const auto current = handler;
  if (current) engine().guarded([&] { current(event); });
}

void EditBox::type(std::string typed) {
  if (!enabled) return;
  const auto alive = lineage();
  if (maxLength > 0) typed = firstCharacters(typed, static_cast<std::size_t>(maxLength));
  tell(EditEvent::Began);
  // Compared after cutting: with a limit of 3, typing "abcd" over "abc" reports no change, yet the
  // other three events still come.
  if (typed != text) {
    text = std::move(typed);
    tell(EditEvent::Changed);
  }
  tell(EditEvent::Ended);
  tell(EditEvent::Return);
}

}  // namespace kingdom
