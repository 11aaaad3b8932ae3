#include "game/hero/NewUI/AttributeList.h"

#include "engine/Label.h"
#include "host/Host.h"

namespace kingdom {

namespace {

void write(Node& place, const std::string& text, Point at, Color color) {
  const auto label = place.add(make<Label>(text, 18));
  label->setAnchorPoint({0, 0.5});
  label->setPosition(at);
  label->setColor(color);
}

void rule(Node& place, double y) {
  const auto rule = host("CCLoadSprite").call("createScale9Sprite", "Items_tips33.png").object<Node>();
  if (!rule) return;
  rule->setContentSize({AttributeList::line.width, 2});
  rule->setPosition(AttributeList::line.width / 2, y);
  rule->setOpacity(51);
  place.addChild(rule);
}

}  // namespace

void AttributeList::show(const std::vector<AttributeLine>& lines, bool isRuled, bool isRuledAbove) {
  Node& place = *getContainer();
  place.removeAllChildren();
  double top = line.height * static_cast<double>(lines.size());
  setScrollSize({getViewSize().width, top});
  if (isRuledAbove && !lines.empty()) rule(place, top);
  for (const auto& [name, value, nameColor, valueColor] : lines) {
    const double middle = top - line.height / 2;
    write(place, name, {isRuled ? 50.0 : 0.0, middle}, nameColor);
    write(place, value, {450, middle}, valueColor);
    top -= line.height;
    if (isRuled) rule(place, top);
  }
  setContentOffset(minContainerOffset());
}

}  // namespace kingdom
