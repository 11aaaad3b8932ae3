/*
 * Lays a bar and a thumb over a slider and arranges both anew whenever its value or size changes.
 */
#include "screen/SliderBar.h"

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

SliderBar::SliderBar(std::string_view filledPicture, std::string_view thumbPicture)
    : filled(CCLoadSprite::createSprite(filledPicture)), thumb(CCLoadSprite::createSprite(thumbPicture)) {
  // Anchored at its left edge, so that scaling lets it grow to the right only.
  if (filled) add(filled)->setAnchorPoint({0, 0.5});
  if (thumb) add(thumb);
  addHandler(ControlEvent::ValueChanged, [this](Node&, ControlEvent) { arrange(); });
}

void SliderBar::setContentSize(Size value) {
  Slider::setContentSize(value);
  arrange();
}

void SliderBar::arrange() {
  const Size size = getContentSize();
  const double end = size.width * ratio(getValue() - getMinimumValue(), getMaximumValue() - getMinimumValue());
  if (filled) {
    filled->setPosition(0, size.height / 2);
    // With the end at 50, a picture 20 wide is scaled by 2.5. The lower bound of 1 avoids a
    // division by zero.
    filled->setScaleX(end / std::max(filled->getContentSize().width, 1.0));
  }
  if (thumb) thumb->setPosition(end, size.height / 2);
}

}  // namespace kingdom
