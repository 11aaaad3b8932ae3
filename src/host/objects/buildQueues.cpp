// The queues on which buildings grow. The sample data's "buildQueues" has them by their ids, with the building that is
// being worked on and the end of the rent: {"1101": {}, "1102": {"key": "419000001", "finishTime": 9, "endTime": 99}}.

#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

using Queue = Value::Entry;

std::vector<Queue> queuesOf(const ReferenceHost& host, const Value& type) {
  std::vector<Queue> found;
  for (const auto& queue : host.data["buildQueues"].entries()) {
    if (queue.second["type"].integer() == type.integer()) found.push_back(queue);
  }
  return found;
}

Value idOf(const Queue& queue) { return Value(queue.first).integer(); }

/// A free queue that stays the player's for so long.
Value freeQueue(const ReferenceHost& host, const Value& type, std::int64_t seconds) {
  const std::int64_t end = host.clocks.worldSeconds() + seconds;
  for (const auto& queue : queuesOf(host, type)) {
    const std::int64_t rentEnd = queue.second["endTime"].integer();
    if (!queue.second["key"] && (rentEnd == 0 || rentEnd >= end)) return idOf(queue);
  }
  return QID_MAX;
}

/// The busy queue that ends first; with a building's key the one that works on it.
Value busyQueue(ReferenceHost& host, const HostCall& call) {
  auto busy = queuesOf(host, call[0]);
  std::erase_if(busy, [&](const Queue& queue) {
    return !queue.second["key"] || (call[1] && call[1].text() != queue.second["key"].text());
  });
  const auto first =
      std::ranges::min_element(busy, {}, [](const Queue& queue) { return queue.second["finishTime"].integer(); });
  return first == busy.end() ? Value(QID_MAX) : idOf(*first);
}

bool pay(ReferenceHost& host, std::int64_t gold) {
  Value player = host.data["player"];
  const std::int64_t left = player["gold"].integer() - gold;
  if (left < 0) return false;
  if (gold > 0) player.set("gold", left);
  return true;
}

/// Ten steps make a star.
void finishStep(ReferenceHost& host, const std::string& key) {
  Value building = host.data["buildings"][key];
  const std::int64_t rate = building["starRate"].integer() + 10;
  building.set("starRate", rate % 100).set("starNum", building["starNum"].integer() + rate / 100).set("state", 0);
  host.notifications.post("msg_update_create_building", Value(key).integer());
}

/// Ends the work on a building, if there is any whose time has come.
bool endWork(ReferenceHost& host, const std::string& key, std::int64_t time) {
  for (auto queue : queuesOf(host, int{TYPE_BUILDING})) {
    if (queue.second["key"].text() != key || queue.second["finishTime"].integer() > time) continue;
    queue.second.set("key", {}).set("finishTime", {});
    finishStep(host, key);
    return true;
  }
  return false;
}

/// Gold alone finishes a step at once; gold that only fills up what is missing leaves it to a queue.
Value startStep(ReferenceHost& host, const HostCall& call) {
  const std::string key = call[0].text();
  const std::int64_t gold = call[1].integer();
  const bool isInstant = gold > 0 && !call[2].flag();
  Value building = host.data["buildings"][key];
  if (!building || building["state"].integer() != 0) return false;
  const std::int64_t duration = building["time_need"].integer();
  const Value id = freeQueue(host, int{TYPE_BUILDING}, duration);
  if ((!isInstant && id == Value(QID_MAX)) || !pay(host, gold)) return false;
  if (isInstant) {
    finishStep(host, key);
    return true;
  }
  constexpr int upgraded = 4;
  building.set("state", upgraded);
  const std::int64_t end = host.clocks.worldSeconds() + duration;
  Value(host.data["buildQueues"][id.text()]).set("key", key).set("finishTime", end);
  engine().scene().runAction(sequence({delay(static_cast<double>(duration)),
                                       callFunc([&host, key] { endWork(host, key, host.clocks.worldSeconds()); })}));
  return true;
}

const HostOperations buildings{"FunBuildController",
                               {
                                   {"costCD",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      return pay(host, call[2].integer()) &&
                                             endWork(host, call[0].text(), toInteger(1e18));
                                    }},
                                   {"startUpFunBuild", startStep},
                               }};

const HostOperations queues{
    "QueueController",
    {
        {"canMakeItemByType",
         [](ReferenceHost& host, const HostCall& call) { return freeQueue(host, call[0], call[1].integer()); }},
        {"getMinTimeQidByType", busyQueue},
        // There is no record of a queue that is free and not rented.
        {"getQueueInfoByQid",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& queue = host.data["buildQueues"][call[0].text()];
           return !queue.empty() ? Value(make<HostRecord>("QueueInfo", queue)) : Value();
         }},
        {"rentQueue",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value rules = host.data["buildingRules"];
           const std::int64_t unit = std::max<std::int64_t>(rules["building_base_k8"].integer(), 1);
           Value queue = host.data["buildQueues"][call[0].text()];
           if (!queue || !pay(host, call[1].integer() / unit * rules["building_base_k9"].integer())) return false;
           const std::int64_t from = call[2].flag() ? host.clocks.worldSeconds() : queue["endTime"].integer();
           queue.set("endTime", from + call[1].integer());
           return true;
         }},
    }};

}  // namespace

}  // namespace kingdom
