/*
 * Turns the game's queue records into BuildQueue values and passes on requests to rent a queue or
 * finish a building. The values are snapshots, so renting looks the queue up again to see whether
 * its rent has changed.
 */
#include "game/city/buildQueues.h"

#include "CommonLib/askGame.h"
#include "game/utility/gameConst.h"
#include "host/Host.h"

namespace kingdom {

namespace {

HostObject& controller() { return host("QueueController"); }

// Names one particular renting, such as "rent of queue 1102 after 5000". Once the end has moved
// the name differs, so an earlier request doesn't block the next.
std::string rentOf(const BuildQueue& queue) {
  return "rent of queue " + std::to_string(queue.id) + " after " + std::to_string(queue.rentEnd);
}

}  // namespace

std::optional<BuildQueue> findQueue(std::int64_t id) {
  // QID_MAX stands for no queue and is answered without asking the game.
  const Value queue = id == QID_MAX ? Value() : controller().call("getQueueInfoByQid", id);
  if (!queue) return std::nullopt;
  return BuildQueue{.id = id,
                    .building = queue.getProperty("key").integer(),
                    .type = static_cast<int>(queue.getProperty("type").integer()),
                    .finishTime = queue.getProperty("finishTime").integer(),
                    .rentEnd = queue.getProperty("endTime").integer()};
}

std::optional<BuildQueue> freeBuildQueue(std::int64_t seconds) {
  const std::int64_t id =
      controller().call("getInstance").call("canMakeItemByType", int{TYPE_BUILDING}, seconds).integer();
  if (id == QID_MAX) return std::nullopt;
  const auto queue = findQueue(id);
  // The id alone is enough to say that a queue is free, so a missing record still gives a result,
  // with the other fields at 0.
  return queue ? queue : BuildQueue{.id = id};
}

std::optional<BuildQueue> firstBusyBuildQueue() {
  return findQueue(controller().call("getMinTimeQidByType", int{TYPE_BUILDING}).integer());
}

bool finishBuildingNow(std::int64_t building, std::int64_t gold) {
  return host("FunBuildController").call("getInstance").call("costCD", building, "", gold).flag();
}

bool isRentable(const BuildQueue& queue) {
  const auto now = findQueue(queue.id);
  return now && now->rentEnd == queue.rentEnd && !isAsked(rentOf(queue));
}

void rentQueue(const BuildQueue& queue, std::int64_t seconds, Rent rent) {
  const auto call = [=] { controller().call("getInstance").call("rentQueue", queue.id, seconds, rent == Rent::Anew); };
  // A queue that can't be found falls back to the old one, whose end is unchanged, and so doesn't
  // count as rented.
  const auto isOver = [queue] { return findQueue(queue.id).value_or(queue).rentEnd != queue.rentEnd; };
  askGame({.thing = rentOf(queue), .news = {MSG_CITY_RESOURCES_UPDATE}, .isOver = isOver}, call);
}

}  // namespace kingdom
