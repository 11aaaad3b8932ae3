/*
 * Looks up the queues that make items in the game's shared data and returns copies of their times.
 * `firstItemQueue` finds an id and leaves the reading to `findItemQueue`.
 */
#include "game/equipment/itemQueues.h"

#include <algorithm>

#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "host/Host.h"
#include "screen/amounts.h"

namespace kingdom {

// At least 1, so a progress can be divided by it even when start and end coincide.
std::int64_t ItemQueue::duration() const { return std::max<std::int64_t>(end - start, 1); }

std::int64_t ItemQueue::timeLeft(std::int64_t now) const { return std::max<std::int64_t>(end - now, 0); }

std::optional<ItemQueue> firstItemQueue(int type) {
  const std::int64_t id = host("QueueController").call("getMinTimeQidByType", type).integer();
  // `QID_MAX` stands for no queue.
  return id == QID_MAX ? std::nullopt : findItemQueue(id);
}

std::optional<ItemQueue> findItemQueue(std::int64_t id) {
  const Value record = host("GlobalData").call("shared").getProperty("allQueuesInfo")[std::to_string(id)];
  const Value key = record ? record.getProperty("key") : Value();
  if (!key) return std::nullopt;
  // Written into the shared record before it is read below, so later lookups find the same start
  // instead of starting again.
  if (record.getProperty("startTime").integer() == 0) record.setProperty("startTime", getWorldTime());
  return ItemQueue{.id = id,
                   .itemId = host("QueueController").call("getInstance").call("getItemId", key).integer(),
                   .start = toTime(record.getProperty("startTime")),
                   .end = toTime(record.getProperty("finishTime"))};
}

}  // namespace kingdom
