#include "screen/ShopPurchase.h"

#include "screen/PopupView.h"

namespace kingdom {

ShopPurchase::ShopPurchase(const Ref<Node>& place) : place(place) {
  add(make<Observer>(MSG_TOOL_CHANGE, [this](const Value&) {
    if (!awaitsOrder) end(true);
  }));
  for (const char* failure : {MSG_REFREASH_DRAGONTOOL_DATA, MSG_TOOL_HOT_GET_RETURN})
    add(make<Observer>(failure, [this](const Value&) { end(false); }));
}

void ShopPurchase::ask(ShopOrder order) {
  if (wait.isWaiting()) return;
  order.offer.most = order.most();
  dialog = askToBuy(order.offer, whileAlive(*this, [this, order](std::int64_t count) { buy(order, count); }));
}

void ShopPurchase::buy(const ShopOrder& order, std::int64_t count) {
  if (wait.isWaiting() || count < 1 || count > order.most()) return;
  wait.begin(*place);
  if (order.ordered) order.ordered(count);
  awaitsOrder = order.bought != nullptr;
  Value delivered;
  if (awaitsOrder) {
    delivered = [bought = order.bought, count, ended = whileAlive(*this, [this] { end(true); })] {
      ended();
      bought(count);
    };
  }
  host("ToolController").call("shopBuyTool", order.id, count, count * order.offer.price, delivered);
}

void ShopPurchase::end(bool isBought) {
  if (!wait.isWaiting()) return;
  wait.end();
  if (const Value shown = std::exchange(dialog, {})) shown.call("closeSelf");
  const auto tell = ended;
  if (tell) tell(isBought);
}

}  // namespace kingdom
