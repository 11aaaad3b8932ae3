/*
 * Keeps the player's items and gold and the shop's offers, all in the sample data. Questions are
 * answered with item records and with lists that are built anew for each request of the instance.
 * Buying, using and fusing run later: they check first, then take payment, then deliver, and tell
 * the layer by notifications, events or handlers. Item counts change through changeCount, so that
 * the layer hears of each change.
 */
#include "CommonLib/hostEvents.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The record of an item of the sample data's "items", or nothing.
Value itemRecord(ReferenceHost& host, const Value& id) {
  Value item = host.data["items"][id.text()];
  if (!item.isDictionary()) return {};
  // What the sample data leaves out is filled in here: the id as a number, the colour from the
  // item's row, and the icon.
  if (!item.has("itemId")) item.set("itemId", id.integer());
  if (!item.has("color")) item.set("color", rowOf(host, id.text())["color"]);
  if (!item.has("icon")) {
    const std::string file = iconOf(host, id.text());
    // The icon goes without its ending: "ic5.png" gives "ic5". A name without a dot stays whole,
    // as substr then takes npos for the length.
    item.set("icon", file.substr(0, file.rfind('.')));
  }
  return make<HostRecord>("ToolInfo", item);
}

Value itemOf(ReferenceHost& host, const HostCall& call) { return itemRecord(host, call[0]); }

/// Nothing for an item that the player has none of.
Value ownedItemOf(ReferenceHost& host, const HostCall& call) {
  // An id that the sample data does not know counts as 0 and gives nothing too.
  return host.data["items"][call[0].text()]["count"].integer() > 0 ? itemOf(host, call) : Value();
}

/// What the player's bag and the shop hold, as the layer reads and writes it.
Value controller(ReferenceHost& host, const HostCall&) {
  // This entry stays between calls, with the m_statusItems that lengthenStatus writes into it. The
  // lists built below replace those of the call before.
  if (!host.data.has("toolController")) host.data.set("toolController", Value::dictionary());
  Value tools = host.data["toolController"];
  Value types = Value::dictionary();
  Value all = Value::list();
  Value records = Value::dictionary();
  for (const auto& [id, item] : host.data["items"].entries()) {
    // Ids are text as keys of the items but numbers in the lists: "210374" is added as 210374. The
    // records in m_toolInfos keep the text as their key.
    const Value number = Value(id).integer();
    const std::string type = item["type"].text();
    if (!types.has(type)) types.set(type, Value::list());
    Value(types[type]).add(number);
    all.add(number);
    records.set(id, itemRecord(host, id));
  }
  // A screen that empties the list of status items wants a new one.
  if (tools["m_typeItems"].empty()) tools.set("m_typeItems", host.data["statusItems"].copy());
  constexpr const char* forgeMaterials = "7";
  // The forge's materials are given twice, here and under "7" within m_typeTools.
  tools.set("m_mateTools", types[forgeMaterials]);
  tools.set("m_typeTools", types).set("m_allTools", all).set("m_toolInfos", records);
  return make<HostRecord>("ToolController", tools);
}

// The new count is set before the two notices, so that listeners read it. A change of 0 still
// sends both. Nothing here holds the count above zero, so whoever takes items away has to check
// beforehand, as fuse, payInShop and useTool do.
void changeCount(ReferenceHost& host, const std::string& id, std::int64_t change) {
  Value item = host.data["items"][id];
  item.set("count", item["count"].integer() + change);
  host.notifications.post("msg.tool.change");
  host.notifications.post("msg_refreash_tool_data", Value(id).integer());
}

/// An item may give resources: {"gives": {"lWood": 1000}}.
void giveResources(ReferenceHost& host, const std::string& id, std::int64_t count) {
  const Value resources = kingdom::host("GlobalData").call("shared").getProperty("resourceInfo");
  for (const auto& [name, amount] : host.data["items"][id]["gives"].entries()) {
    // Two of an item that gives {"lWood": 1000} add 2000 to lWood. The notice below goes out even
    // when the item gives nothing.
    resources.setProperty(name, resources.getProperty(name).integer() + count * amount.integer());
  }
  host.notifications.post("city_resources_update");
}

/// An item of the city's state lengthens a status by so many seconds: {"type": 4, "type2": 1, "lasts": 3600}.
void lengthenStatus(ReferenceHost& host, const std::string& id, std::int64_t count) {
  const Value& item = host.data["items"][id];
  if (!item.has("lasts")) return;
  const std::string kind = item["type2"].text();
  Value tools = host.data["toolController"];
  if (!tools["m_statusItems"]) tools.set("m_statusItems", Value::dictionary());
  Value statuses = tools["m_statusItems"];
  const std::int64_t now = host.clocks.milliseconds();
  // A status that has run out or never ran begins now with no length, and one that still runs
  // keeps its start. Either way the time is then added to the end: two items that last 3600
  // seconds add 7,200,000 milliseconds.
  if (statuses[kind]["endTime"].integer() <= now) {
    statuses.set(kind, {{"type2", item["type2"]}, {"startTime", now}, {"endTime", now}});
  }
  Value status = statuses[kind];
  status.set("endTime", status["endTime"].integer() + count * 1000 * item["lasts"].integer());
  Value told = Value::list();
  // The message carries each status held, not just the changed one, and also those that have run
  // out.
  for (const auto& entry : statuses.entries()) told.add(entry.second);
  host.server.script("show.status.item", {{"statusItems", told}});
  host.notifications.post("MSG_ITME_STATUS_TIME_CHANGE", item["type2"]);
}

/// An egg brings a dragon: {"dragon": {"uuid": "d3", "itemId": "170101"}}.
void hatch(ReferenceHost& host, const std::string& id) {
  // Copied, so that the item's own entry stays apart from the dragon that the login data and the
  // script receive. Items without a dragon end here, which lets useTool call this for whatever was
  // used.
  const Value dragon = host.data["items"][id]["dragon"].copy();
  if (!dragon) return;
  Value login = host.data["login"];
  if (!login["userPetDragonList"]) login.set("userPetDragonList", Value::list());
  Value(login["userPetDragonList"]).add(dragon);
  callGlobal("DragonManager.addNewDragonInfo", Arguments::of(dragon));
}

/// Pieces become a whole: {"fuses": 10} of them.
Value fuse(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, id = call[0].text(), whole = call[3].text()] {
    const Value& item = host.data["items"][id];
    const std::int64_t needed = item["fuses"].integer();
    // An item without "fuses" needs 0 and is passed over, and so are too few pieces, both without
    // a notice. With 10 needed and 23 in the bag, one call leaves 13 and adds one whole.
    if (needed <= 0 || item["count"].integer() < needed) return;
    changeCount(host, whole, 1);
    changeCount(host, id, -needed);
    host.notifications.post("msg_fuse_item_end", Value(id).integer());
  });
  return {};
}

/// Tells the layer when the player has too little gold.
bool pay(ReferenceHost& host, const std::string& id, std::int64_t count) {
  Value player = host.data["player"];
  // What would be left is worked out before anything is written: of 100 gold, 3 items at 20 leave
  // 40, while 6 would leave -20 and are refused. Counts below one are refused as well, since a
  // negative one would add gold.
  const std::int64_t left = player["gold"].integer() - count * host.data["items"][id]["price"].integer();
  if (count <= 0 || left < 0) {
    host.notifications.post("msg_refreash_dragontool_data");
    return false;
  }
  player.set("gold", left);
  return true;
}

/// What the shops sell for items, as the server lists it: {"id": "31", "item_id": "210374", "sale_type": "18",
/// "value_item": "211095", "value_item_num": "100"}, or for gold with "value1_type": "1", "value1": "20".
Value sendShopList(ReferenceHost& host, const HostCall&) {
  // Without a shop in the sample data no event is sent. The copy keeps the layer's list apart from
  // the counters that buyFromShop raises.
  if (host.data["shop"]) {
    answerLater([&host] { onFireEvent("onFireToolEvent", host.data["shop"].copy(), "retGetSellItems"); });
  }
  return {};
}

/// Takes what an entry of the shop costs. False when the player has too little.
bool payInShop(ReferenceHost& host, const Value& entry, std::int64_t count) {
  const std::string payment = entry["value_item"].text();
  const bool isGold = entry["value1_type"].integer() == 1;
  // The price is in gold under "value1" or in pieces of another item under "value_item_num". Two
  // of an entry at 100 pieces cost 200, which the count of that item has to cover.
  const std::int64_t price = count * entry[isGold ? "value1" : "value_item_num"].integer();
  Value purse = isGold ? host.data["player"] : host.data["items"][payment];
  const std::int64_t left = purse[isGold ? "gold" : "count"].integer() - price;
  if (count <= 0 || left < 0) return false;
  // Items go through changeCount for its notices, and gold is set directly. The cast to void gives
  // both branches the same type.
  isGold ? void(purse.set("gold", left)) : changeCount(host, payment, -price);
  return true;
}

Value buyFromShop(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, id = call[0].text(), count = call[1].integer(), delivered = call[3]] {
    for (Value entry : host.data["shop"].items()) {
      if (entry["id"].text() != id) continue;
      // Leaves the loop for the notice at the end, which also answers an id that the shop does not
      // list. A purchase that succeeds returns before it.
      if (!payInShop(host, entry, count)) break;
      for (const char* counter : {"todayBuy", "totalBuy"}) entry.set(counter, entry[counter].integer() + count);
      const Value counts{{"m_id", id}, {"todayBuy", entry["todayBuy"]}, {"totalBuy", entry["totalBuy"]}};
      // The raised counters are reported first, then the goods are booked, and the handler runs
      // last, when the bag already holds them.
      onFireEvent("onFireToolEvent", counts, "retShopBuyTool");
      changeCount(host, entry["item_id"].text(), count);
      delivered();
      return;
    }
    host.notifications.post("msg_refreash_dragontool_data");
  });
  return {};
}

const HostOperations toolController{
    "ToolController",
    {
        {"buyTool",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           answerLater([&host, id = call[0].text(), count = call[1].integer(), bought = call[2]] {
             // When pay refuses, it has sent its notice already, and the handler is not called.
             if (!pay(host, id, count)) return;
             changeCount(host, id, count);
             bought();
           });
           return {};
         }},
        {"buyUseTool",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           answerLater([&host, id = call[0].text(), count = call[1].integer()] {
             if (!pay(host, id, count)) return;
             giveResources(host, id, count);
             lengthenStatus(host, id, count);
             // The item is used up as it is bought, so its count stays the same; the change of 0
             // is there for the notices.
             changeCount(host, id, 0);
           });
           return {};
         }},
        {"checkUseStateTool",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& question = host.data["stateQuestions"][call[0].text()];
           if (question) host.dialogs.show(question, call[1], {}, {});
           return question.flag();
         }},
        {"getInstance", controller},
        {"getProtectWarning", entry("protectWarning")},
        {"getToolIdsByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Asks for a fresh controller, so the lists follow the items as they are now. A type
           // without items gives an empty list instead of nothing.
           const Value ids = controller(host, call).getProperty("m_typeTools")[call[0].text()];
           return ids ? ids : Value::list();
         }},
        {"getToolInfoByIdForLua", itemOf},
        {"getToolInfoForLua", ownedItemOf},
        {"isBuyUseOn", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["buyUse"].flag(); }},
        {"setBagFocusItemId", heard},
        {"shopBuyTool", buyFromShop},
        {"startGetSellItems", sendShopList},
        {"useTool",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           answerLater([&host, id = call[0].text(), count = call[1].integer()] {
             // Using more than the player has, or fewer than one, changes nothing and sends no
             // notice.
             if (count <= 0 || count > host.data["items"][id]["count"].integer()) return;
             giveResources(host, id, count);
             lengthenStatus(host, id, count);
             changeCount(host, id, -count);
             hatch(host, id);
           });
           return {};
         }},
        {"useToolForFuse", fuse},
    }};

// Reads the fields of the record that the call is made on, such as those from itemRecord.
const HostOperations toolInfo{
    "ToolInfo",
    {
        {"getCDTime", property("cdTime")},
        {"getCNT",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("count").integer(); }},
        {"getLastUseTime", property("lastUseTime")},
        {"getName", property("name")},
    }};

}  // namespace

}  // namespace kingdom
