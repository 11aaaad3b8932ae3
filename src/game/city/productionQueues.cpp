#include "game/city/productionQueues.h"

#include <algorithm>

#include "CommonLib/askGame.h"
#include "game/city/buildQueues.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "host/Host.h"
#include "screen/game.h"

namespace kingdom {

namespace {

Value recordOf(std::int64_t id) { return sharedData().getProperty("allQueuesInfo")[std::to_string(id)]; }

}  // namespace

std::int64_t ProductionQueue::duration() const { return std::max<std::int64_t>(end - start, 1); }

std::int64_t ProductionQueue::timeLeft(std::int64_t now) const { return std::max<std::int64_t>(end - now, 0); }

std::optional<ProductionQueue> firstProductionQueue(int type) {
  const std::int64_t id = host("QueueController").call("getMinTimeQidByType", type).integer();
  return id == QID_MAX ? std::nullopt : findProductionQueue(id);
}

std::optional<ProductionQueue> findProductionQueue(std::int64_t id) {
  const Value record = recordOf(id);
  const Value key = record ? record.getProperty("key") : Value();
  if (!key) return std::nullopt;
  if (record.getProperty("startTime").integer() == 0) record.setProperty("startTime", getWorldTime());
  return ProductionQueue{.id = id,
                         .product = host("QueueController").call("getInstance").call("getItemId", key).integer(),
                         .start = record.getProperty("startTime").integer(),
                         .end = record.getProperty("finishTime").integer()};
}

bool isQueueBusy(std::int64_t id) {
  const Value record = recordOf(id);
  return record && record.getProperty("finishTime").integer() > getWorldTime();
}

void finishQueueForGold(std::int64_t id, std::int64_t gold, int kind) {
  const Value record = recordOf(id);
  const std::string work = record.getProperty("key").text() + " from " + record.getProperty("startTime").text();
  askGame({.thing = "queue " + std::to_string(id) + ": " + work,
           .news = {MSG_QUEUE_REMOVE, MSG_CITY_RESOURCES_UPDATE},
           .isOver = [id] { return !isQueueBusy(id); }},
          [=] { host("QueueController").call("startCCDQueue", id, "", false, gold, "", kind); });
}

}  // namespace kingdom
