// The material workshop. What it makes stands in the sample data's "toolController", and the item says for how long and
// at what price: {"m_makeTools": [2110010], "MAX_CRT_MATE_COLOR": 5} and {"2110010": {"crt_cd": 3600, "crt_gold":
// 100}}. Its queue is one of the "buildQueues": {"41001": {"type": 41, "key": 2110010, "allId": "2110010;2110020"}}.

#include "CommonLib/hostEvents.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

// This is the key of the workshop's queue among the "buildQueues", as in "41001" for type 41.
const std::string queueId = std::to_string(TYPE_MATE * 1000 + 1);

using Ids = std::vector<std::string>;

// Makes the dictionary and the workshop's entry if they are missing, so the functions below can
// start from sample data without a queue. They change the Value it returns and rely on that
// reaching the stored entry.
Value queue(ReferenceHost& host) {
  if (!host.data["buildQueues"]) host.data.set("buildQueues", Value::dictionary());
  Value queues = host.data["buildQueues"];
  if (!queues[queueId]) queues.set(queueId, {{"type", int{TYPE_MATE}}});
  return queues[queueId];
}

Ids materials(ReferenceHost& host) {
  Ids ids;
  std::string all = queue(host)["allId"].text();
  while (!all.empty()) {
    // The last id may stand without a semicolon: "7;8" and "7;8;" both give 7 and 8. The limit to
    // the size keeps the end valid when none is found.
    const auto end = std::min(all.find(';'), all.size());
    ids.push_back(all.substr(0, end));
    all.erase(0, end + 1);
  }
  return ids;
}

/// Begins what is the first now, if it has not been begun.
void setMaterials(ReferenceHost& host, const Ids& ids, bool isBegun) {
  std::string all;
  for (const auto& id : ids) all += id + ";";
  Value changed = queue(host);
  changed.set("allId", all);
  // The times of the last item stay behind, so an empty queue is known by its ids and not by its
  // finish time.
  if (ids.empty()) changed.set("key", {});
  // When the first item is already being made, its times must stay, or a change further back would
  // start it afresh.
  if (!ids.empty() && !isBegun) {
    const std::int64_t now = host.clocks.worldSeconds();
    changed.set("key", ids[0]).set("startTime", now);
    // With "crt_cd" 3600, an item begun at 1000 is finished at 4600.
    changed.set("finishTime", now + host.data["items"][ids[0]]["crt_cd"].integer());
  }
  host.notifications.post("mateTool.create.end");
}

Value start(ReferenceHost& host, const HostCall& call) {
  // The arguments are taken out of the call now, because the lambda runs after it has returned.
  answerLater([&host, id = call[0].text(), position = static_cast<std::size_t>(call[1].integer())] {
    if (!host.data["items"][id]) return;  // and nobody hears of it
    Ids ids = materials(host);
    // This has to be asked before the new id is added, since only a queue that was empty starts
    // its first item now.
    const bool isBegun = !ids.empty();
    // Place 0 is being made and cannot be replaced. With two items, position 1 replaces the
    // second, while 0 or 2 adds a third.
    if (position > 0 && position < ids.size()) {
      ids[position] = id;
    } else {
      ids.push_back(id);
    }
    setMaterials(host, ids, isBegun);
  });
  return {};
}

Value cancel(ReferenceHost& host, const HostCall& call) {
  answerLater([&host, position = call[0].integer()] {
    Ids ids = materials(host);
    // The first item is being made and cannot be cancelled. The position stays signed here, so a
    // negative one is turned away as well.
    if (position <= 0 || position >= static_cast<std::int64_t>(ids.size())) return;
    ids.erase(ids.begin() + position);
    setMaterials(host, ids, true);
  });
  return {};
}

Value collect(ReferenceHost& host, const HostCall&) {
  answerLater([&host] {
    Ids ids = materials(host);
    // An item can be collected from the very second it is finished. Before that, nothing changes
    // and no notification is posted.
    if (ids.empty() || queue(host)["finishTime"].integer() > host.clocks.worldSeconds()) return;
    Value item = host.data["items"][ids[0]];
    item.set("count", item["count"].integer() + 1);
    ids.erase(ids.begin());
    // The next item has not been begun yet, so its whole time runs from the moment of collecting.
    setMaterials(host, ids, false);
  });
  return {};
}

Value hurry(ReferenceHost& host, const HostCall& call) {
  // The price is the one the caller passes, and the id may name any of the "buildQueues", not just
  // the workshop's.
  answerLater([&host, id = call[0].text(), gold = call[3].integer()] {
    Value player = host.data["player"];
    // The gold is compared when the order is carried out, and with too little of it neither gold
    // nor queue changes.
    if (player["gold"].integer() < gold) return;
    player.set("gold", player["gold"].integer() - gold);
    Value queue = host.data["buildQueues"][id];
    // A finish time of now is enough for collect, which still has to be called to hand over the
    // item.
    queue.set("finishTime", host.clocks.worldSeconds());
    // A research tells what it has reached.
    if (queue.has("science"))
      onFireEvent("end_CD_queue",
                  {{"type", queue["type"]}, {"finished", true}, {"itemObj", {{"science", queue["science"]}}}});
  });
  return {};
}

/// Each costs what the player was asked for, as the "unlocks" say: {"wood": 500}.
Value unlock(ReferenceHost& host, const HostCall&) {
  answerLater([&host] {
    // The copy keeps the added count out of the sample data, so "unlocks" can serve the next call
    // too.
    Value answer = host.data["unlocks"].copy();
    // The answer tells the new total: a player with 2 hears of 3. The player's own record is not
    // changed here.
    answer.set("materialBackup", host.data["player"]["materialBackup"].integer() + 1);
    host.notifications.post("updateLockCell", answer);
  });
  return {};
}

HostOperation reduce(const char* resource) {
  return [resource](ReferenceHost&, const HostCall& call) -> Value {
    // The amount comes off the object the call is made on: 500 less 120 leaves 380.
    call.self->setProperty(resource, call.self->getProperty(resource).integer() - call[0].integer());
    return {};
  };
}

const HostOperations tools{"ToolController",
                           {{"addMakeToolQueue", unlock}, {"cancelMakeTool", cancel}, {"startMakeTool", start}}};
const HostOperations toolInfo{"ToolInfo", {{"getPara", property("para")}}};
const HostOperations queues{"QueueController", {{"autoHavestMateTool", collect}, {"startCCDQueue", hurry}}};
const HostOperations resources{"ResourceInfo",
                               {{"reduceFood", reduce("lFood")},
                                {"reduceIron", reduce("lIron")},
                                {"reduceStone", reduce("lStone")},
                                {"reduceWood", reduce("lWood")}}};
const HostOperations dialogs{"YesNoDialog", {{"showResCost", [](ReferenceHost& host, const HostCall& call) -> Value {
                                                return host.dialogs.show(call[0], call[1], {}, call[2]);
                                              }}}};
const HostOperations hints{"FlyHint", {{"createNoWait", [](ReferenceHost& host, const HostCall& call) -> Value {
                                          // Only the third argument, as a text, is kept, in the
                                          // order in which the hints come.
                                          host.hints.push_back(call[2].text());
                                          return {};
                                        }}}};
const HostOperations colors{"CCCommonUtilsForLua", {{"getColorName", [](ReferenceHost&, const HostCall& call) -> Value {
                                                       constexpr const char* names[] = {"white",  "green",  "blue",
                                                                                        "purple", "orange", "golden"};
                                                       // Numbers outside the list take its nearest end: 7
                                                       // gives "golden" and -1 gives "white".
                                                       return names[std::clamp<std::int64_t>(call[0].integer(), 0, 5)];
                                                     }}}};
const HostOperations guide{"GuideController", {{"setGuide", heard}}};

}  // namespace

}  // namespace kingdom
