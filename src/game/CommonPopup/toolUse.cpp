/*
 * Uses and buys items through askGame, which is told for each request how to see that it is over.
 * Using is over when the player has fewer of the item. Buying takes one of two routes: the host
 * buys and uses in one call, or it only buys and the purchase's own `use` follows.
 */
#include "game/CommonPopup/toolUse.h"

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

const std::vector<std::string> failures{MSG_REFREASH_DRAGONTOOL_DATA, MSG_TOOL_HOT_GET_RETURN};

void buyAndUse(const ToolPurchase& purchase) {
  askGame({.thing = purchase.itemId,
           .news = {MSG_TOOL_CHANGE, MSG_CITY_RESOURCES_UPDATE},
           .isOver = [gold = GlobalDataCtr::getPlayerGold()] { return GlobalDataCtr::getPlayerGold() < gold; },
           .failures = failures},
          [purchase] {
            host("ToolController")
                .call("buyUseTool", wholeNumber(purchase.itemId), purchase.count, Value(), 0, false, purchase.screen);
          });
}

}  // namespace

void useTool(const std::string& itemId, std::function<void()> call, std::function<void()> ended) {
  askGame({.thing = itemId,
           .news = {MSG_TOOL_CHANGE},
           .isOver = [itemId, count = itemCount(itemId)] { return itemCount(itemId) < count; },
           .failures = {MSG_REFREASH_DRAGONTOOL_DATA}},
          std::move(call), std::move(ended));
}

void buyTool(const ToolPurchase& purchase) {
  // On this route purchase.use is not called. A purchase with its own use therefore has to go the
  // other way, even when the host could do both at once.
  if (!purchase.hasOwnUse && host("ToolController").call("isBuyUseOn").flag()) return buyAndUse(purchase);
  // The purchase is copied into the callback, which gets from askGame the value that is passed on
  // to buyTool.
  askGame({.thing = purchase.itemId, .failures = failures, .succeeded = purchase.use}, [purchase](const Value& bought) {
    host("ToolController")
        .call("buyTool", wholeNumber(purchase.itemId), purchase.count, bought, 0, true, false, purchase.screen);
  });
}

}  // namespace kingdom
