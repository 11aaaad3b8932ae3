// Dragon jade. Each piece is an item of the type 9 that names its equipment and the item whose picture it has in the
// shop: {"210901": {"type": 9, "equipId": "1140601", "itemId": 219901, "color": 1, "limitLv": 5}}. Its "price_crystal"
// stands among the rows, the piece that it needs among the "equipments": {"1140611": {"needs": 1140601}}. The player's
// crystals are "resources".

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// The data's "resources" are keyed by the number of the resource type, written as text.
const std::string crystals = std::to_string(WorldResourceType::LongJing);

// The price comes from the item's row, not from its entry in "items".
std::int64_t priceOf(const ReferenceHost& host, const std::string& toolId) {
  return Value(rowOf(host, toolId)["price_crystal"].text()).integer();
}

// A negative amount takes crystals away. Nothing here stops the balance from falling below zero,
// so whoever spends must check it first. The new balance is stored before the notification, so
// listeners read the new one.
void addCrystals(ReferenceHost& host, std::int64_t amount) {
  Value(host.data["resources"]).set(crystals, host.data["resources"][crystals].integer() + amount);
  host.notifications.post("city_resources_update");
}

// Goes back from a piece to its item: "1140601" gives "210901". The first match wins, and without
// one the text is empty.
std::string toolOf(const ReferenceHost& host, const std::string& equipId) {
  for (const auto& [id, item] : host.data["items"].entries()) {
    if (item["equipId"].text() == equipId) return id;
  }
  return {};
}

// Returns nothing at once; the result comes later as a notification. The answer keeps its own copy
// of the id and a reference to the host, which must still exist when it runs.
Value buy(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, id = call[0].text()] {
    const std::int64_t price = priceOf(host, id);
    // The balance is checked when the answer runs, not when the call is made. With 100 crystals
    // and a price of 60, a first purchase leaves 40 and a second one posts the failure and changes
    // nothing.
    if (host.data["resources"][crystals].integer() < price) return host.notifications.post("msg.alliance.buy.fail");
    addCrystals(host, -price);
    const std::string equipId = host.data["items"][id]["equipId"].text();
    const Value piece = host.data["equipments"][equipId];
    // The first piece needs a dictionary to go into.
    if (!host.data["ownEquipment"]) host.data.set("ownEquipment", Value::dictionary());
    Value owned = host.data["ownEquipment"];
    owned.set("jade" + std::to_string(owned.size()), {{"equipId", equipId},
                                                      {"name", piece["name"]},
                                                      {"color", piece["color"]},
                                                      {"level", piece["level"]},
                                                      {"site", int{EquipSiteDragonJade}}});
    // Posted last, so that listeners already find the piece among the player's equipment.
    host.notifications.post("msg.buy.longjing", Value(equipId).integer());
  });
  return {};
}

Value sell(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, uuid = call[0].text()] {
    // The record must still be there at this step, because the price is found through it: from the
    // uuid to the equipId, on to the item and its "price_crystal". The player gets back the full
    // price that buy took.
    addCrystals(host, priceOf(host, toolOf(host, host.data["ownEquipment"][uuid]["equipId"].text())));
    Value(host.data["ownEquipment"]).set(uuid, {});
    host.notifications.post("equip.bag.show.des");
  });
  return {};
}

const HostOperations equipment{"EquipmentController",
                               {
                                   {"IsHaveEquipById",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      for (const auto& [uuid, piece] : host.data["ownEquipment"].entries()) {
                                        // Both ids are compared as integers, so it doesn't matter
                                        // whether either is kept as text or as a number.
                                        if (piece["equipId"].integer() == call[0].integer()) return uuid;
                                      }
                                      return "";
                                    }},
                                   {"startSellLongEquipment", sell},
                               }};

const HostOperations equipmentInfo{"EquipmentInfo",
                                   {{"getPrv_level", [](ReferenceHost&, const HostCall& call) -> Value {
                                       // For a piece with "needs": 1140601 the answer is 1140601.
                                       return call.self->getProperty("needs").integer();
                                     }}}};

const HostOperations tools{"ToolController", {{"buyLongJingEquip", buy}}};

}  // namespace

}  // namespace kingdom
