/*
 * Hands the end of a queue to the feature that owns it, chosen by the queue's type. The host
 * events and direct callers go through the same three functions. The queues themselves stay with
 * the game and are reached through the host, also when a push moves a finish time.
 */
#include "game/controller/QueueController.h"

#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/HighTech/HighTechController.h"
#include "game/controller/EquipmentController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "host/Host.h"

namespace kingdom {

namespace {

Value queues() { return host("QueueController").call("getInstance"); }

/// The game tells when a queue ends.
struct QueueEvent {
  QueueEvent(std::string event, void (*ended)(const Value& dict)) {
    // Captures by copy, because the handler runs after the constructor's own parameters are gone.
    HostEvent(event, [=](Value& dict, const std::string&) {
      MyPrint("on_" + event);
      ended(dict);
    });
  }
};
const QueueEvent ends[] = {
    {"end_CD_queue", QueueController::endCDQueue},
    {"end_finish_queue", QueueController::endFinishQueue},
    {"end_cancel_queue", QueueController::endCancelQueue},
};

/// A hero skill has moved the end of a forging queue.
const PushEvent cut{"push.gemeral.useskill.equip", [](const Value& data) {
                      if (!data) return;
                      const Value queue = host("QueueController").call("getQueueInfoByUuid", data["queueId"].text());
                      if (!queue) return MyPrint("no queue", data["queueId"]);
                      const std::int64_t end = data["updateTime"].integer() / 1000;
                      // An end of 0 is written as it is, without passing through changeTime. Since
                      // the division drops the rest, an updateTime below 1000 counts as 0 too.
                      queue.setProperty("finishTime", end == 0 ? 0 : GlobalDataCtr::changeTime(end));
                    }};

}  // namespace

void QueueController::endCDQueue(const Value& dict) {
  if (!dict || dict.has("errorCode")) return;
  MyPrint("QueueController:endCDQueue");
  const auto kind = dict["type"].integer();
  if (kind == TYPE_HIGHTECH) HighTechController::getInstance().endCDSearch(dict);
  if (kind == TYPE_MATE) EquipmentController::endCDCreateTool(dict);
}

void QueueController::endFinishQueue(const Value& dict) {
  MyPrint("QueueController:endFinishQueue");
  if (!dict || dict.has("errorCode")) return;
  const Value queue = queues().call("getQueueInfoByUuid", dict["uuid"].text());
  // The type and the item come from the queue that the game holds, not from dict as in endCDQueue.
  // A uuid that finds no queue therefore ends here.
  if (!queue || queue.getProperty("type").integer() != TYPE_HIGHTECH) return;
  HighTechController::getInstance().endFinishSearch(queue.getProperty("itemId").text());
}

void QueueController::endCancelQueue(const Value& dict) {
  if (dict && dict["type"].integer() == TYPE_HIGHTECH) HighTechController::getInstance().endCancelSearch(dict);
}

std::int64_t QueueController::getQID(const Value& kind) {
  return kind ? queues().call("getQID", kind.integer()).integer() : 0;
}

}  // namespace kingdom
