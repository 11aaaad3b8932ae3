/*
 * Plays the merchant's side of a trade, one offer at a time. A script gets the controller, fetches
 * the offer, asks whether the player holds enough, and then accepts or declines. Fetching must
 * come before the rest, as it lays the offer's entries onto the trade, where the later steps look
 * for them. Fetching and deciding run as queued work and report by notification.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The trade that the merchant offers stands in the sample data: {"trade": {"offer": {"m_haveToolId": 200106,
/// "m_haveToolNum": 4, "m_exchangeId": 200103, "m_exchangeNum": 1, "m_superValue": "1"}}}. Once fetched, its entries
/// are properties of the controller.
Value controller(ReferenceHost& host, const HostCall&) {
  // Makes sure there is a trade for the record to rest on, even when the sample data has none.
  if (!host.data.has("trade")) host.data.set("trade", Value::dictionary());
  return make<HostRecord>("MerchantExchangeController", host.data["trade"]);
}

Value fetch(ReferenceHost& host, const HostCall&) {
  answerLater([&host] {
    Value trade = host.data["trade"];
    const Value offer = trade["offer"];
    // Without an offer nothing is marked as fetched and no notification is posted.
    if (!offer) return;
    // Lifts the entries one level up, from the offer to the trade itself.
    for (const auto& [name, value] : offer.entries()) trade.set(name, value);
    trade.set("m_strInfo", "fetched");
    host.notifications.post("msg.merchant.exchange.get");
  });
  return {};
}

Value canExchange(ReferenceHost& host, const HostCall& call) {
  const std::string given = call.self->getProperty("m_haveToolId").text();
  // Holding exactly the number asked is enough: for 4 of item 200106, a count of 4 passes and 3
  // does not.
  return host.data["items"][given]["count"].integer() >= call.self->getProperty("m_haveToolNum").integer();
}

/// Ends the offer; with an exchange of the items before.
HostOperation decide(bool isAccepted) {
  return [isAccepted](ReferenceHost& host, const HostCall&) -> Value {
    answerLater([&host, isAccepted] {
      Value trade = host.data["trade"];
      // Adds the traded number to the item's count, with the sign telling the direction: -1 takes
      // from the player, 1 gives.
      const auto change = [&](const char* id, const char* count, int sign) {
        Value item = host.data["items"][trade[id].text()];
        item.set("count", item["count"].integer() + sign * trade[count].integer());
      };
      if (isAccepted) {
        // With the sample trade, a player with 10 of item 200106 and none of 200103 ends up with 6
        // and 1.
        change("m_haveToolId", "m_haveToolNum", -1);
        change("m_exchangeId", "m_exchangeNum", 1);
        host.notifications.post("msg.tool.change");
      }
      // Done for a refusal too: with the offer gone, a later fetch stops early instead of bringing
      // it back.
      trade.set("m_strInfo", "").set("offer", {});
      host.notifications.post("msg.merchant.exchange.yesno");
    });
    return {};
  };
}

const HostOperations merchantExchangeController{"MerchantExchangeController",
                                                {
                                                    {"endExchangeOperInfoNO", heard},
                                                    {"endExchangeOperInfoYES", heard},
                                                    {"endGetExchangeInfo", heard},
                                                    {"getInstance", controller},
                                                    {"isToolCanExchange", canExchange},
                                                    {"praseStrInfo", heard},
                                                    {"startExchangeOperInfoNO", decide(false)},
                                                    {"startExchangeOperInfoYES", decide(true)},
                                                    {"startGetExchangeInfo", fetch},
                                                }};

}  // namespace

}  // namespace kingdom
