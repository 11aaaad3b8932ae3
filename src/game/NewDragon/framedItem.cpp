/*
 * Builds the frame, an empty icon node and the labels first, since createItemInfoShow is handed
 * these nodes to show the item in; without a name it gets null for that label.
 */
#include "game/NewDragon/framedItem.h"

#include "screen/icons.h"

namespace kingdom {

Ref<Node> createFramedItem(const ItemData& item, bool hasName) {
  // 110 / 2 - 5 = 50, so the count's lower right corner stands 5 inside the frame's edges.
  constexpr double corner = framedItemSide / 2 - 5;
  const auto place = make<Node>();
  showIcon(*place, {{"icon_kuang.png", framedItemSide}});
  const auto icon = place->add(make<Node>());
  const auto write = [&](Point anchor, Point at) {
    const auto label = place->add(make<Label>("", 22));
    label->setColor({220, 195, 161});
    label->setAnchorPoint(anchor);
    label->setPosition(at);
    return label;
  };
  const auto count = write({1, 0}, {corner, -corner});
  const auto name = hasName ? write({0.5, 1}, {0, -framedItemSide / 2}) : nullptr;
  LibaoCommonFunc::createItemInfoShow(item, {.icon = *icon, .side = framedItemSide - 15, .name = name, .count = count});
  return place;
}

}  // namespace kingdom
