/*
 * Brings the player's record of an item up to date after a purchase and shows a hint such as "name
 * x 3". The record changes before the notification, so listeners read the new state. An item
 * without a record is passed over without a hint.
 */
#include "game/shop/bookGoods.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/items.h"

namespace kingdom {

void bookGoods(const Value& item, std::int64_t bought) {
  const std::string id = item["itemId"].text();
  const Value known = toolRecord(id);
  if (!known) return;
  known.call("SetInfoFromServer", item);
  CCSafeNotificationCenter::postNotification(MSG_TOOL_CHANGE);
  const std::string what = known.call("getName").text() + " x " + std::to_string(bought);
  host("CCCommonUtilsForLua")
      .call("flyHint", host("CCCommonUtilsForLua").call("getIcon", id), "", getLang("104918", what));
}

}  // namespace kingdom
