/*
 * Tells whether the festival mall is switched on and which items it adds to a pack; outside the
 * event, or with the mall off, it adds none.
 */
#include "game/activity/FestivalStore/FestivalStoreController.h"

#include "CommonLib/externPlus.h"
#include "game/controller/ActivityController.h"
#include "screen/fields.h"

namespace kingdom {

bool FestivalStoreController::getFunctionOn() { return isFunOpenByKey("festival_mall"); }

std::vector<ItemData> FestivalStoreController::getActExtraItemData(const std::string& productId) {
  std::vector<ItemData> items;
  if (!getFunctionOn() || !ActivityController::isActivityOpen(activityId)) return items;
  for (const auto& entry : fields(CCCommonUtilsForLua::getPropById("99039", "k1"))) {
    // An entry holds product id, item id and count, and a shorter one is skipped. Several entries
    // for one product each add an item.
    if (entry.size() > 2 && entry[0] == productId) items.push_back({.itemId = entry[1], .num = wholeNumber(entry[2])});
  }
  return items;
}

}  // namespace kingdom
