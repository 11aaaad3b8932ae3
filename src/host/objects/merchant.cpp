// What the travelling merchant asks of the game. The server's answers list the offers:
// {"goldCost": 20, "items": [{"type": 1, "itemId": 200101, "itemNum": 3, "num": 1, "price": 90, "priceType": 5}],
// "best": {...}}

#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// The record gets a copy because sellOffer lowers its "num", which should not reach back into the
// server's answer.
Value offerRecord(const Value& offer) { return make<HostRecord>("MerchantToolInfo", offer.copy()); }

// Puts the new offers in place of the old ones, in the order of the answer. sellOffer finds an
// offer by its place in this list, so the order must be kept. The best offer gets a record of its
// own, apart from the list.
Value takeOffers(ReferenceHost& host, const HostCall& call) {
  if (!host.data.has("toolController")) host.data.set("toolController", Value::dictionary());
  Value offers = Value::list();
  for (const auto& offer : call[0]["items"].items()) offers.add(offerRecord(offer));
  Value tools = host.data["toolController"];
  tools.set("m_toolMerchantInfos", offers).set("merchantBestTool", offerRecord(call[0]["best"]));
  return {};
}

/// Takes the price, if the player has it: gold or another item.
bool pay(ReferenceHost& host, const std::string& currency, std::int64_t price) {
  // The currency comes as text, so the number for gold is turned into text to compare. Gold is
  // counted in the player's "gold", anything else in the "count" of the item with that id.
  const bool isGold = currency == std::to_string(WorldResourceType::Gold);
  Value purse = isGold ? host.data["player"] : host.data["items"][currency];
  const char* counter = isGold ? "gold" : "count";
  // What would be left is worked out before anything is taken. A price of 90 leaves 10 of 100 and
  // 0 of 90, and both are paid; with 80 it would be -10, so the purse is not touched and the
  // answer is false.
  const std::int64_t left = purse[counter].integer() - price;
  if (left >= 0) purse.set(counter, left);
  return left >= 0;
}

Value sellOffer(ReferenceHost& host, const HostCall& call) {
  // The answer comes after the call has ended, so all that it needs from the arguments is copied
  // here, the function to call after a purchase included.
  answerLater([&host, id = call[0].text(), count = call[1].integer(), price = call[2].integer(),
               currency = call[3].text(), bought = call[4]] {
    const Value& tools = host.data["toolController"];
    // The merchant's index counts from 1 and the list from 0, so index 3 means the entry at place
    // 2.
    const std::int64_t place = tools["m_merchantCurrIndex"].integer() - 1;
    const Value offer = tools["m_toolMerchantInfos"][static_cast<std::size_t>(place)];
    // The payment must stay last in this condition, as it takes the money when it succeeds. An
    // offer that is missing or sold out ends the test before that and costs nothing.
    if (offer && offer.getProperty("num").integer() > 0 && pay(host, currency, price)) {
      offer.setProperty("num", offer.getProperty("num").integer() - 1);
      if (Value item = host.data["items"][id]) item.set("count", item["count"].integer() + count);
      // The offer and the purse have changed by now, so those who listen find the new numbers. The
      // caller's own function runs after them.
      host.notifications.post("msg.tool.change");
      bought();
    } else {
      // A sold-out offer and too small a purse end here alike, with the same hint and
      // notification.
      host.hints.push_back(host.data["texts"]["104912"].text());
      host.notifications.post(MSG_TOOL_HOT_GET_RETURN);
    }
    // Done after success and failure alike, as the confirmation was told to stay open and waits
    // for this.
    host.dialogs.closeAgreed();
  });
  return {};
}

const HostOperations tools{"ToolController",
                           {
                               {"buyMerchantTool", sellOffer},
                               {"getMerchanteCostTip", entry("merchantHighCost")},
                               {"retMerchantItems", takeOffers},
                               {"setMerchante_animation", heard},
                           }};

const HostOperations equipment{"EquipmentInfo", {{"getDes", property("des")}}};

/// Asks whether to buy, and stays until that is done.
const HostOperations confirmation{"StoreBuyConfirmDialog",
                                  {
                                      {"showForLua",
                                       [](ReferenceHost& host, const HostCall& call) -> Value {
                                         // Only the second and the sixth argument are used. The
                                         // dialog is marked to stay after it has been shown, and
                                         // sellOffer later closes it through closeAgreed.
                                         const auto dialog = host.dialogs.show(call[1], call[5], {}, {});
                                         dialog->staysOpen = true;
                                         return dialog;
                                       }},
                                  }};

const HostOperations chestTip{"StoreMallCellTip",
                              {
                                  {"create",
                                   [](ReferenceHost&, const HostCall& call) -> Value {
                                     // The second argument comes first in the text: "three pieces"
                                     // and "Chest" make "Chest: three pieces".
                                     return make<Label>(call[1].text() + ": " + call[0].text());
                                   }},
                              }};

const HostOperations player{"CCCommonUtilsForLua",
                            {
                                {"isEnoughResourceByType",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   // Gold is read from the player, as in pay, and other kinds from
                                   // "resources". A kind that is not listed there counts as
                                   // enough. With 500 owned, 500 is enough and 600 is not.
                                   const bool isGold = call[0].integer() == WorldResourceType::Gold;
                                   const Value owned = host.data["resources"][call[0].text()];
                                   const std::int64_t most = (isGold ? host.data["player"]["gold"] : owned).integer();
                                   return (!isGold && !owned) || most >= call[1].integer();
                                 }},
                            }};

const HostOperations popups{"PopupViewController",
                            {
                                {"addPopupTipsView",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   // The tip is not drawn but kept among the host's hints, where
                                   // sellOffer puts its own as well.
                                   host.hints.push_back(call[0].text());
                                   return {};
                                 }},
                            }};

const HostOperations scenes{"SceneController", {{"getInstance", instance("SceneController")}}};

}  // namespace

}  // namespace kingdom
