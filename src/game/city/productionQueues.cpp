/*
 * Reads production queues from the game's shared table and asks the game to finish one for gold.
 * Each lookup reads the record afresh, so a ProductionQueue is a snapshot that does not follow
 * later changes. The id and the end time together name the work on a queue: hurryQueue registers
 * its request under that text, and isBeingHurried asks by the same one.
 */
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

/// What is made there at one time.
std::string workOn(const ProductionQueue& queue) {
  // With the end time in it, the next work on the same queue counts as a different thing.
  return "queue " + std::to_string(queue.id) + " " + std::to_string(queue.end);
}

}  // namespace

// At least 1, even when start and end coincide, so that it can serve as a divisor.
std::int64_t ProductionQueue::duration() const { return std::max<std::int64_t>(end - start, 1); }

std::int64_t ProductionQueue::timeLeft(std::int64_t now) const { return std::max<std::int64_t>(end - now, 0); }

std::optional<ProductionQueue> firstProductionQueue(int type) {
  const std::int64_t id = host("QueueController").call("getMinTimeQidByType", type).integer();
  // QID_MAX is the answer that means no queue.
  return id == QID_MAX ? std::nullopt : findProductionQueue(id);
}

std::optional<ProductionQueue> findProductionQueue(std::int64_t id) {
  const Value record = recordOf(id);
  const Value key = record ? record.getProperty("key") : Value();
  if (!key) return std::nullopt;
  // Must come before the start is read below. It makes this lookup write to the record as well.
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

void hurryQueue(const ProductionQueue& queue, std::int64_t gold, int kind) {
  askGame(
      {.thing = workOn(queue),
       .news = {MSG_QUEUE_REMOVE, MSG_CITY_RESOURCES_UPDATE, "mateTool.create.end"},
       .isOver =
           [queue] {
             // The request is over when the queue has no work left or when its end has moved. The
             // queue is captured by value, as the caller's may be gone by then.
             const auto now = findProductionQueue(queue.id);
             return !now || now->end != queue.end;
           }},
      [id = queue.id, gold, kind] { host("QueueController").call("startCCDQueue", id, "", false, gold, "", kind); });
}

bool isBeingHurried(const ProductionQueue& queue) { return isAsked(workOn(queue)); }

}  // namespace kingdom
