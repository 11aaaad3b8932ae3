/*
 * Sells a pack a moment after it is asked for: the record is found by its id, its items and gold
 * go to the player, and it is marked as bought or its month card begins. The payment's own
 * notification comes last, when all of that is already in the data.
 */
#include "host/objects/shop.h"

#include "CommonLib/hostEvents.h"
#include "host/objects/answers.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

Value packOf(const ReferenceHost& host, const std::string& id) {
  for (const auto& pack : host.data["packs"].items()) {
    if (pack["id"].text() == id) return pack;
  }
  return {};
}

void deliver(ReferenceHost& host, const Value& pack, std::size_t option) {
  for (const auto& list : {pack["item"].text(), pack["options"][option].text()}) {
    for (const auto& entry : fields(list)) {
      Value item = host.data["items"][entry[0]];
      // An entry with an id alone adds 1, and one with 5 as its second field adds 5. Items that
      // the data do not know are left out.
      if (item) item.set("count", item["count"].integer() + (entry.size() > 1 ? Value(entry[1]).integer() : 1));
    }
  }
  Value player = host.data["player"];
  if (player) player.set("gold", player["gold"].integer() + pack["gold_doller"].integer());
  host.notifications.post("msg.tool.change");
  host.notifications.post("city_resources_update");
}

}  // namespace

void sellPack(ReferenceHost& host, const std::string& packId, std::size_t option) {
  // The id is captured as a copy, because this runs when the caller's string may be gone.
  answerLater([&host, packId, option] {
    if (host.data["cancelsPayments"].flag()) return host.notifications.post("MSG_PAY_FAILED");
    if (Value pack = packOf(host, packId)) {
      deliver(host, pack, option);
      constexpr const char* topUp = "1";
      if (Value card = host.data["monthCards"][packId]) {
        card.set("buy", true);
        onFireEvent("monthCardOrders", packId, "updateBuyCard");
      } else if (pack["type"].text() != topUp) {
        pack.set("bought", "1");
      }
      if (pack.has("thanks")) onFireEvent("onShowRechargeFeedBack", pack["thanks"].copy());
    }
    host.notifications.post("PAYMENT_COMMAND_RETURN", packId);
  });
}

}  // namespace kingdom
