#include "game/city/buildQueues.h"

#include "game/utility/gameConst.h"
#include "host/Host.h"

namespace kingdom {

namespace {

HostObject& controller() { return host("QueueController"); }

}  // namespace

std::optional<BuildQueue> findQueue(std::int64_t id) {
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
  return queue ? queue : BuildQueue{.id = id};
}

std::optional<BuildQueue> firstBusyBuildQueue() {
  return findQueue(controller().call("getMinTimeQidByType", int{TYPE_BUILDING}).integer());
}

bool finishBuildingNow(std::int64_t building, std::int64_t gold) {
  return host("FunBuildController").call("getInstance").call("costCD", building, "", gold).flag();
}

void rentQueue(std::int64_t id, std::int64_t seconds, Rent rent) {
  controller().call("getInstance").call("rentQueue", id, seconds, rent == Rent::Anew);
}

}  // namespace kingdom
