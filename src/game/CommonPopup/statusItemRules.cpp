/*
 * Decides which status items a list shows and what the button of each one does, from its type,
 * count and price.
 */
#include "game/CommonPopup/statusItemRules.h"

namespace kingdom {

namespace {

/// Those that the player can only be given.
bool isNeverSold(const ToolInfo& item) { return isStateItem(item) && (item.type2 == 17 || item.type2 == 18); }

}  // namespace

bool isStateItem(const ToolInfo& item) { return item.type == 4; }

bool isFoundElsewhere(const ToolInfo& item) { return item.type == 49 || item.type == 50; }

bool isStatusItemShown(const StatusItem& item, const CrossProtection& cross, bool isOpening) {
  if (item.isSkin()) return true;
  const bool isOwned = item.info.count > 0;
  const bool isSold = item.info.price > 0;
  if (cross.isInForce) {
    // This has to come before the next test, which would hide such an item if it is a state item
    // itself. While the other protection is in force, the remaining state items are hidden even
    // when owned.
    if (!isOwned && !isSold && item.info.type == cross.itemType) return true;
    if (isStateItem(item.info)) return false;
  }
  if (isOwned) return true;
  // Goods that the player has none of show when the list opens; in a list made anew only city
  // buffs among them remain.
  return isSold ? isOpening || item.isCityBuff : isNeverSold(item.info);
}

StatusItemAction actionOf(const StatusItem& item) {
  if (item.isSkin() || item.info.count > 0) return StatusItemAction::Use;
  // Tested before buying, so that such an item leads to its sources even if it has a price.
  if (isFoundElsewhere(item.info) && item.info.type2 == 1) return StatusItemAction::Find;
  return isNeverSold(item.info) ? StatusItemAction::None : StatusItemAction::Buy;
}

}  // namespace kingdom
