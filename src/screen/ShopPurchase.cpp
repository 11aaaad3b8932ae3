#include "screen/ShopPurchase.h"

#include "CommonLib/askGame.h"
#include "screen/PopupView.h"

namespace kingdom {

namespace {

constexpr const char* orderInShop = "shopBuyTool";
/// Posted with the entry's id when the game has told of that order alone.
constexpr const char* deliveryNews = "msg_shop_delivered";

}  // namespace

void ShopPurchase::ask(const ShopOrder& order) {
  const auto offer = order.look();
  if (!offer || isAsked(orderInShop)) return;
  dialog = askToBuy(*offer, whileAlive(*this, [this, order, offer](std::int64_t count) { buy(order, *offer, count); }));
}

void ShopPurchase::buy(const ShopOrder& order, const Offer& agreed, std::int64_t count) {
  const auto now = order.look();
  if (!now || now->most < 1 || count < 1 || isAsked(orderInShop)) return;
  if (now->price > agreed.price || count > now->most) return ask(order);
  const std::int64_t total = count * now->price;
  if (now->currency == WorldResourceType::Gold && !canPay(total)) return;

  const bool awaitsDelivery = order.bought && !order.isDelivered;
  GameRequest request{.thing = orderInShop,
                      .news = {awaitsDelivery ? deliveryNews : MSG_TOOL_CHANGE},
                      .about = awaitsDelivery ? order.id : "",
                      .isOver = order.isDelivered,
                      .failures = {MSG_REFREASH_DRAGONTOOL_DATA}};
  // An entry that counts has been bought or not, whatever else the game tells.
  if (!order.isDelivered) request.failures.push_back(MSG_TOOL_HOT_GET_RETURN);
  const auto isBought = std::make_shared<bool>(false);
  request.succeeded = [isBought, bought = order.bought, count, price = now->price] {
    *isBought = true;
    if (bought) bought(count, price);
  };
  Value delivered;
  if (awaitsDelivery) delivered = [id = order.id] { CCSafeNotificationCenter::postNotification(deliveryNews, id); };
  wait.begin(*place);
  askGame(
      std::move(request),
      [=, id = order.id] { host("ToolController").call("shopBuyTool", id, count, total, delivered); },
      whileAlive(*this, [this, isBought] { end(*isBought); }));
}

void ShopPurchase::end(bool isBought) {
  wait.end();
  if (const Value shown = std::exchange(dialog, {})) shown.call("closeSelf");
  const auto tell = ended;
  if (tell) tell(isBought);
}

}  // namespace kingdom
