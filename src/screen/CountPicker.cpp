#include "screen/CountPicker.h"

namespace kingdom {

void CountPicker::setRange(std::int64_t lowest, std::int64_t highest) {
  maximum = std::max<std::int64_t>(highest, 0);
  minimum = std::clamp<std::int64_t>(lowest, 0, maximum);
  setValue(value);
  show();
}

void CountPicker::setValue(std::int64_t wanted) {
  const std::int64_t before = std::exchange(value, std::clamp(wanted, minimum, maximum));
  if (value == before) return;
  show();
  const auto tell = changed;
  if (tell) tell();
}

void CountPicker::show() {
  showing = true;
  if (slider) {
    slider->setRange(static_cast<double>(minimum), static_cast<double>(maximum));
    slider->setValue(static_cast<double>(value));
  }
  if (field) field->setText(std::to_string(value));
  showing = false;
}

void CountPicker::attach(const Ref<Slider>& shownBy) {
  slider = shownBy;
  slider->addHandler(ControlEvent::ValueChanged, [this](Node& sender, ControlEvent) {
    if (!showing) setValue(std::llround(static_cast<Slider&>(sender).getValue()));
  });
  show();
}

void CountPicker::attach(const Ref<EditBox>& shownBy) {
  field = shownBy;
  field->setHandler([this](EditEvent event) {
    if (event == EditEvent::Changed) setValue(Value(field->getText()).integer());
    if (event == EditEvent::Ended) show();
  });
  show();
}

void CountPicker::attach(const Ref<ControlButton>& button, std::int64_t step) {
  button->addHandler(ControlEvent::TouchUpInside, [this, step](Node&, ControlEvent) { setValue(value + step); });
}

}  // namespace kingdom
