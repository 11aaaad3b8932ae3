// How the forge makes single pieces. Beside what forge.cpp reads, a piece of the sample data's "equipments" has
// {"mateVec": [2110015], "cost": "4;1000", "time": 3600, "costLv": 10}: the materials of its slots, a thousand silver,
// the seconds, and the level of the equipment that it uses up. Drawings are items with the "type2" 999.

#include "game/city/productionQueues.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// Builds one search for both worn and unworn pieces; isWorn is captured by value because the
// returned function outlives this call. Whether a piece is worn depends on its having a "wearer"
// entry, not on whom that names, so a piece of the lord "0" counts as worn.
HostOperation equipmentOfLevel(bool isWorn) {
  return [isWorn](ReferenceHost& host, const HostCall& call) -> Value {
    Value uuids = Value::list();
    for (const auto& [uuid, piece] : host.data["ownEquipment"].entries()) {
      if (piece["level"] == call[0] && piece.has("wearer") == isWorn) uuids.add(uuid);
    }
    return uuids;
  };
}

/// Each quality is as likely as there are materials of it.
Value chances(ReferenceHost& host, const HostCall& call) {
  // One slot for each quality from 0 to 5. With two known materials ending in 1 and one ending in
  // 3, the answer is 0, 66.7, 0, 33.3, 0, 0.
  std::vector<double> counts(6);
  double all = 0;
  for (const auto& material : call[2].items()) {
    // Ids that the sample data doesn't list are skipped before either counter grows, so the
    // chances of the known ones still add up to 100.
    if (!host.data["items"].has(material.text())) continue;
    // The last digit of the id is the quality: 2110015 counts for slot 5. The second remainder
    // folds the digits 6 to 9 onto 0 to 3, which keeps the index inside the six slots.
    ++counts[static_cast<std::size_t>(material.integer() % 10) % counts.size()];
    ++all;
  }
  Value list = Value::list();
  // Without a known material the sum is 0, and the list holds six zeros instead of the results of
  // a division by zero.
  for (const double count : counts) list.add(all > 0 ? 100 * count / all : 0);
  return list;
}

// Lowers the count of one item; an id that isn't among the items changes nothing.
void take(const ReferenceHost& host, const std::string& itemId, std::int64_t count) {
  Value item = host.data["items"][itemId];
  if (item) item.set("count", item["count"].integer() - count);
}

// Pairs the slots of the piece with the player's choices by position, so chosen must be in the
// order of "mateVec".
void takeMaterials(const ReferenceHost& host, const Value& piece, const Value& chosen, std::int64_t rate) {
  const Value materials = piece["mateVec"];
  for (std::size_t i = 0; i < materials.size(); ++i) {
    const std::string id = materials[i].text();
    if (host.data["items"][id]["type2"].integer() == 999) {
      // For a drawing the choice is the number to take, and the item taken is the one that the
      // slot names.
      take(host, id, chosen[i].integer());
    } else {
      // For other materials the choice is the id of the item to take. The amount still comes from
      // the slot's own id in "mateMap": an entry of 2 at a rate of 50 takes 100.
      take(host, chosen[i].text(), rate * piece["mateMap"][id].integer());
    }
  }
}

// Runs when the time of the queue is over: it empties the queue's entry and adds the piece to what
// the player owns. The new piece has no "wearer", so FindEquipmentsByLv can find it.
void finish(const ReferenceHost& host, const std::string& queue, const std::string& pieceId) {
  Value(host.data["buildQueues"]).set(queue, {});
  const Value& piece = host.data["equipments"][pieceId];
  Value owned = host.data["ownEquipment"];
  // The key is made from the number of entries before the new one: with four pieces owned it is
  // "forged4".
  owned.set("forged" + std::to_string(owned.size()),
            {{"equipId", pieceId}, {"name", piece["name"]}, {"level", piece["level"]}, {"color", piece["color"]}});
}

/// Takes what goes into a piece, then works on it. The longer it was drawn, the better.
void forge(ReferenceHost& host, const Value& order) {
  // The order holds the script's arguments by position: 0 is the equipment to use up, 1 the piece,
  // 2 the chosen materials, 4 the rate, 5 an item of which one is taken, 6 a number for the last
  // notification. Position 3 isn't read.
  const std::string pieceId = order[1].text();
  const Value piece = host.data["equipments"][pieceId];
  // An unknown piece ends the order before anything is taken, queued or posted.
  if (!piece) return;
  constexpr std::int64_t highestRate = 100;
  // The clamp keeps a negative rate from adding materials instead of taking them, and holds 250
  // down to 100.
  takeMaterials(host, piece, order[2], std::clamp<std::int64_t>(order[4].integer(), 0, highestRate));
  // An empty uuid stands for an order that uses up no equipment.
  if (!order[0].text().empty()) Value(host.data["ownEquipment"]).set(order[0].text(), {});
  take(host, order[5].text(), 1);

  const std::string queue = std::to_string(TYPE_FORGE * 1000 + 1);
  // The time is read once, so that start and finish differ by exactly the duration.
  const std::int64_t now = host.clocks.worldSeconds();
  const std::int64_t duration = piece["time"].integer();
  if (!host.data["buildQueues"]) host.data.set("buildQueues", Value::dictionary());
  Value(host.data["buildQueues"])
      .set(queue, {{"type", int{TYPE_FORGE}}, {"key", pieceId}, {"startTime", now}, {"finishTime", now + duration}});
  // The wait is in seconds, like "time". The strings are captured by value because the locals are
  // gone when the callback runs; the host is captured by reference and must still exist then.
  engine().scene().runAction(sequence(
      {delay(static_cast<double>(duration)), callFunc([&host, queue, pieceId] { finish(host, queue, pieceId); })}));
  // Both notifications go out once the work is queued, not when the piece is done; finish posts
  // none.
  host.notifications.post("equip.create.end");
  // Whole-number division drops the rest: 2500 becomes 2.
  host.notifications.post("equip.draw.end", Value{{"bufType", 1}, {"bufValue", order[6].integer() / 1000}});
}

const HostOperations equipment{"EquipmentController",
                               {
                                   {"FindEquipmentsByLv", equipmentOfLevel(false)},
                                   {"FindOnEquipmentsByLv", equipmentOfLevel(true)},
                                   {"GetMateNameById",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      return host.data["materialNames"][call[0].text()].text();
                                    }},
                                   {"NewMakeEquipmentPro", chances},
                                   {"startCreateEquipment",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      // The arguments are gathered in a list of their own, so that
                                      // the delayed forge needs nothing from the call itself.
                                      Value order = Value::list();
                                      for (const auto& argument : call.arguments) order.add(argument);
                                      answerLater([&host, order] { forge(host, order); });
                                      return {};
                                    }},
                               }};

const HostOperations equipmentInfo{"EquipmentInfo", {{"getCostLv", property("costLv")}}};

// getItemId gives its own argument back as a number and looks at no queue.
const HostOperations queues{
    "QueueController",
    {{"getItemId", [](ReferenceHost&, const HostCall& call) -> Value { return call[0].integer(); }}}};

const HostOperations utilities{
    "CCCommonUtilsForLua",
    {
        // A piece of gold for a minute.
        {"getGoldByTime",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const std::int64_t seconds = call[0].integer();
           // Begun minutes count in full: 60 seconds cost 1, 61 cost 2, and 0 cost nothing.
           return seconds / 60 + (seconds % 60 > 0);
         }},
        {"getLocalTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.milliseconds(); }},
        {"isFlip", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["mirrored"].flag(); }},
    }};

const HostOperations pictures{"CCLoadSprite", {{"loadDynamicResourceByType", heard}}};

const HostOperations mainScreen{"UIComponent", {{"showEquipOrBagBtn", heard}}};

}  // namespace

}  // namespace kingdom
