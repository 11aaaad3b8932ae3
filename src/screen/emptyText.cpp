/*
 * Centres a label by the size that the place has at the moment of the call, so size the place
 * first; each call adds another label.
 */
#include "screen/emptyText.h"

namespace kingdom {

Ref<Label> addEmptyText(Node& place, const std::string& text, double scale) {
  const auto label = place.add(make<Label>(text, 30));
  const Size size = place.getContentSize();
  label->setAnchorPoint({0.5, 0.5});
  label->setPosition(size.width / 2, size.height / 2);
  label->setScale(scale);
  return label;
}

}  // namespace kingdom
