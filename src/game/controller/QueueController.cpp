#include "game/controller/QueueController.h"

#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/utility/gameConst.h"
#include "host/Host.h"

namespace kingdom {

namespace {

Value queues() { return host("QueueController").call("getInstance"); }

const HostFunction endCD{"QueueController.endCDQueue", [](const Value& dict) { QueueController::endCDQueue(dict); }};
const HostFunction endFinish{"QueueController.endFinishQueue",
                             [](const Value& dict) { QueueController::endFinishQueue(dict); }};
const HostFunction endCancel{"QueueController.endCancelQueue",
                             [](const Value& dict) { QueueController::endCancelQueue(dict); }};

}  // namespace

void QueueController::endCDQueue(const Value& dict) {
  if (!dict || dict.has("errorCode")) return;
  MyPrint("QueueController:endCDQueue");
  const auto kind = dict["type"].integer();
  if (kind == TYPE_HIGHTECH) askFeature("HighTechController.endCDSearch", dict);
  if (kind == TYPE_MATE) askFeature("EquipmentController.endCDCreateTool", dict);
}

void QueueController::endFinishQueue(const Value& dict) {
  MyPrint("QueueController:endFinishQueue");
  if (!dict || dict.has("errorCode")) return;
  const Value queue = queues().call("getQueueInfoByUuid", dict["uuid"].text());
  if (!queue || queue.getProperty("type").integer() != TYPE_HIGHTECH) return;
  askFeature("HighTechController.endFinishSearch", queue.getProperty("itemId"));
}

void QueueController::endCancelQueue(const Value& dict) {
  if (dict && dict["type"].integer() == TYPE_HIGHTECH) askFeature("HighTechController.endCancelSearch", dict);
}

std::int64_t QueueController::getQID(const Value& kind) {
  return kind ? queues().call("getQID", kind.integer()).integer() : 0;
}

}  // namespace kingdom
