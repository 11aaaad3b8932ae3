/*
 * Fills one row of a caption and a value, and lets the value blink. The constructor takes the
 * layout's labels or makes them, show() writes a line and remembers it, and flash() picks its
 * colours by the fact of the remembered line.
 */
#include "kingrights/UseLineRow.h"

#include "engine/Action.h"

namespace kingdom {

namespace {

constexpr double lineMiddle = 13;

/// Layouts number the two labels.
Ref<Label> labelOf(Node& place, int tag) {
  const auto label = std::dynamic_pointer_cast<Label>(place.getChildByTag(tag));
  if (label) return label;
  const auto made = place.add(make<Label>(), 0, tag);
  // The caption is held at its left edge and the value at its right one, so longer texts grow
  // inwards.
  made->setAnchorPoint({tag == 1 ? 0.0 : 1.0, 0.5});
  made->setPosition(tag == 1 ? 0 : place.getContentSize().width, lineMiddle);
  return made;
}

}  // namespace

UseLineRow::UseLineRow(Node& place) : caption(labelOf(place, 1)), value(labelOf(place, 2)) {}

void UseLineRow::show(const UseLine& next) {
  if (line == next) return;
  // A time that runs leaves the colour in which a blinking line has ended.
  if (!line || line->color != next.color) value->setColor(next.color);
  line = next;
  caption->setString(next.caption);
  value->setString(next.value);
  const double height = value->getContentSize().height;
  // A tall value keeps its top edge at 26 and grows downwards: with a height of 40 its middle goes
  // to 6.
  value->setPositionY(height > 30 ? 2 * lineMiddle - height / 2 : lineMiddle);
}

void UseLineRow::flash() {
  using namespace UseColor;
  const bool isOffice = getFact() == UseFact::Office;
  const auto paint = [label = value.get()](Color color) {
    return callFunc([label, color] { label->setColor(color); });
  };
  const Color first = isOffice ? Red : Gold;
  const Color second = isOffice ? Gold : Red;
  // A blink that still runs would go on painting between these steps. The new one ends in the
  // second colour: gold for an office, red for all else.
  value->stopAllActions();
  value->setColor(first);
  value->runAction(sequence({delay(0.15), paint(second), delay(0.15), paint(first), delay(0.15), paint(second),
                             delay(0.15), paint(first), delay(0.15), paint(second)}));
}

}  // namespace kingdom
