/*
 * Takes an order from the question to the game's answer. ask looks the offer up and opens the
 * dialog; buy looks it up again, since it may have changed meanwhile, and sends the request; end
 * takes the wait indicator and the dialog away and tells the listener. The order's id ties these
 * steps together and keeps a second purchase of the same entry from starting.
 */
#include "screen/ShopPurchase.h"

#include "CommonLib/askGame.h"
#include "screen/PopupView.h"
#include "screen/items.h"

namespace kingdom {

void ShopPurchase::ask(const ShopOrder& order) {
  const auto offer = order.look();
  if (!offer || isAsked(order.id)) return;
  dialog = askToBuy(*offer, whileAlive(*this, [this, order, offer](std::int64_t count) { buy(order, *offer, count); }));
}

void ShopPurchase::buy(const ShopOrder& order, const Offer& agreed, std::int64_t count) {
  const auto now = order.look();
  if (!now || now->most < 1 || count < 1 || isAsked(order.id)) return;
  // A lower price goes through and is the one charged.
  if (now->name != agreed.name || now->price > agreed.price || count > now->most) return ask(order);
  const std::int64_t total = count * now->price;
  if (now->currency == WorldResourceType::Gold && !canPay(total)) return;

  const bool isCalledBack = order.bought && !order.isDelivered;
  GameRequest request{.thing = order.id,
                      .isOver = order.isDelivered,
                      .failures = {MSG_REFREASH_DRAGONTOOL_DATA, MSG_TOOL_HOT_GET_RETURN}};
  if (!isCalledBack) request.news.push_back(MSG_TOOL_CHANGE);
  // Such an order is over when the player holds less of the paying item than at the news before:
  // 50 to 60 is no sign, 60 to 40 is.
  if (!order.bought && !order.isDelivered && total > 0) {
    const std::string paid = std::to_string(now->currency);
    // The player may get more of it meanwhile, so each news is held against the one before.
    request.isOver = [paid, held = itemCount(paid)]() mutable {
      const std::int64_t before = std::exchange(held, itemCount(paid));
      return held < before;
    };
  }
  // Shared, as one callback sets it and another reads it.
  const auto isBought = std::make_shared<bool>(false);
  request.succeeded = [isBought, bought = order.bought, count, price = now->price] {
    *isBought = true;
    if (bought) bought(count, price);
  };
  wait.begin(*place);
  askGame(
      std::move(request),
      [=, id = order.id](const Value& delivered) {
        host("ToolController").call("shopBuyTool", id, count, total, isCalledBack ? delivered : Value());
      },
      whileAlive(*this, [this, isBought, chosenIn = std::exchange(dialog, {})] { end(*isBought, chosenIn); }));
}

void ShopPurchase::end(bool isBought, const Value& chosenIn) {
  wait.end();
  if (chosenIn) chosenIn.call("closeSelf");
  // The copy keeps the function alive if the listener replaces `ended`.
  const auto tell = ended;
  if (tell) tell(isBought);
}

}  // namespace kingdom
