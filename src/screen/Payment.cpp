/*
 * Turns a purchase into a game request under the product's name, and keeps a buy button in step
 * with it. Both ways of paying share one basic request and differ in how they start the payment
 * and what else they listen for. The button looks up the same name to see whether a purchase is
 * still running.
 */
#include "screen/Payment.h"

#include "CommonLib/askGame.h"
#include "engine/Control.h"
#include "game/utility/gameConst.h"
#include "host/Host.h"
#include "screen/Observer.h"

namespace kingdom {

std::string priceText(const Value& dollars, const std::string& product) {
  return host("LuaController").call("getDollarString", dollars, product).text();
}

namespace {

GameRequest purchaseOf(const std::string& product, std::function<bool()> isDelivered) {
  GameRequest purchase{.thing = product,
                       .news = {PAYMENT_COMMAND_RETURN},
                       .about = product,
                       .isOver = std::move(isDelivered),
                       .failures = {MSG_PAY_FAILED},
                       .patience = 60};
  // Tests the member, because `isDelivered` has been moved from. News of the exchange lists
  // matters only when there is a delivery to look for.
  if (purchase.isOver) {
    for (const char* news : {GOLDEXCHANGE_LIST_CHANGE, GOLDEXCHANGE_GROUP_LIST_CHANGE, GOLDEXCHANGE_SHOW_COMMAND})
      purchase.news.push_back(news);
  }
  return purchase;
}

}  // namespace

void payInShop(const std::string& product, std::function<void()> pay, std::function<bool()> isDelivered,
               std::function<void()> lost) {
  GameRequest purchase = purchaseOf(product, std::move(isDelivered));
  purchase.lost = std::move(lost);
  askGame(std::move(purchase), std::move(pay));
}

void payThroughController(const Value& item, std::function<bool()> isDelivered) {
  GameRequest purchase = purchaseOf(item["id"].text(), std::move(isDelivered));
  purchase.news.push_back("SevenDayPayFinish");
  askGame(std::move(purchase), [item] {
    host("PayController").call("getInstance").call("callPayment", host("GoldExchangeItem").call("create1", item));
  });
}

Payment::Payment() {
  // The refresh also runs on entering the stage, which catches up on an offer made before there
  // was a parent button.
  refreshOn(*this, {askedNews}, [this] { show(); });
}

void Payment::offer(const std::string& id, bool isSold) {
  // `setOnSale` passes `product` itself as `id`; assigning a string to itself leaves it unchanged.
  product = id;
  isOnSale = isSold;
  show();
}

void Payment::start(const std::function<void()>& pay) {
  // Checked again at the press, whatever state the button was last given.
  if (isOpen()) pay();
}

bool Payment::isOpen() const { return isOnSale && !isAsked(product); }

void Payment::show() {
  if (auto* button = dynamic_cast<Control*>(getParent())) button->setEnabled(isOpen());
}

}  // namespace kingdom
