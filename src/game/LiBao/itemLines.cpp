/*
 * Rebuilds a node's children as a column of item rows and adds a press bubble to goods that are
 * not resources.
 */
#include "game/LiBao/itemLines.h"

#include "screen/PressTip.h"
#include "screen/items.h"

namespace kingdom {

void showItemLines(Node& place, const std::vector<ItemData>& items, const ItemLine& line) {
  place.removeAllChildren();
  double y = 0;
  for (const ItemData& item : items) {
    const auto row = place.add(make<Node>());
    row->setContentSize(line.size);
    // Lowered before use, so rows 40 high stand at -40, -80 and -120.
    row->setPositionY(y -= line.size.height);
    LibaoCommonFunc::createItemInfoNode(*row, item, line.size.width, line.iconSide, line.hasCount);
    if (item.type != ItemData::Goods || isResource(item.itemId)) continue;
    row->add(make<PressTip>(
        row, [id = item.itemId] { return createItemBubble(id); }, nullptr, PressTip::Place::AboveFinger));
  }
}

}  // namespace kingdom
