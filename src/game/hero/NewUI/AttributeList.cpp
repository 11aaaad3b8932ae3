/*
 * Lays out names and values in two columns of a scrolling box, with rules between the lines if
 * wanted. Each show clears the container and builds it anew.
 */
#include "game/hero/NewUI/AttributeList.h"

#include "engine/Label.h"
#include "game/utility/nodeDecoration.h"

namespace kingdom {

namespace {

constexpr double lineHeight = 35;

Ref<Label> write(Node& place, const std::string& text, Point at, Color color) {
  const auto label = place.add(make<Label>(text, 18));
  label->setAnchorPoint({0, 0.5});
  label->setPosition(at);
  label->setColor(color);
  return label;
}

}  // namespace

void AttributeList::show(const std::vector<AttributeLine>& lines, bool isRuled, bool isRuledAbove) {
  Node& place = *getContainer();
  place.removeAllChildren();
  const auto rule = [&](double y) { addRule(place, columns.width, {columns.width / 2, y}, 51); };
  // Heights count from the bottom, so the first line begins at the full height: three lines have
  // their middles at 87.5, 52.5 and 17.5.
  double top = lineHeight * static_cast<double>(lines.size());
  setScrollSize({getViewSize().width, top});
  if (isRuledAbove && !lines.empty()) rule(top);
  for (const auto& [name, value, nameColor, valueColor] : lines) {
    const double middle = top - lineHeight / 2;
    write(place, name, {isRuled ? columns.names : 0, middle}, nameColor);
    write(place, value, {columns.values, middle}, valueColor)
        ->setAnchorPoint({columns.areValuesBefore ? 1.0 : 0.0, 0.5});
    top -= lineHeight;
    if (isRuled) rule(top);
  }
  // The least offset brings the first line to the top of the box.
  setContentOffset(minContainerOffset());
}

}  // namespace kingdom
