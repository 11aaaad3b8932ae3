#include "game/equipment/WorkshopOrders.h"

#include <deque>

#include "CommonLib/Singleton.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void bookPayment(const Value& paid) {
  GlobalDataCtr::bookGold(paid);
  const Value resources = sharedData().getProperty("resourceInfo");
  for (const auto& [name, operation] :
       {std::pair("wood", "reduceWood"), {"stone", "reduceStone"}, {"iron", "reduceIron"}, {"food", "reduceFood"}}) {
    if (paid.has(name)) resources.call(operation, paid[name].integer());
  }
  CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE);
}

class Orders : public Object {
 public:
  void cellUnlocked(const Value& answer) {
    playerRecord().setProperty("materialBackup", answer["materialBackup"].integer());
    if (isCellPaid) bookPayment(answer);
  }
  void queueChanged(const Value&) {
    std::erase_if(joining, [now = getWorldTime()](const Joining& one) { return one.latest < now; });
    if (joining.empty()) return;
    const std::int64_t next = joining.front().material;
    joining.pop_front();
    host("ToolController").call("startMakeTool", next);
  }

  /// A material for which a place in the queue is about to become free. The game may refuse to free it.
  struct Joining {
    std::int64_t material;
    std::int64_t latest;  ///< in seconds of the world's time
  };
  bool isCellPaid = false;  ///< the one that was asked for last
  std::deque<Joining> joining;
};

struct OrderBook : Singleton<OrderBook> {
  OrderBook() {
    registerScriptObserver(*orders, &Orders::cellUnlocked, "updateLockCell");
    registerScriptObserver(*orders, &Orders::queueChanged, "mateTool.create.end");
  }
  const Ref<Orders> orders = make<Orders>();
};

Orders& orders() { return *OrderBook::getInstance().orders; }

const HostFunction purge{"WorkshopOrders.purge", [] {
                           if (OrderBook::exists()) orders().joining.clear();
                         }};

}  // namespace

void hearWorkshopAnswers() { orders(); }

void unlockCell(int cell, const ResourceAmount& price) {
  orders().isCellPaid = price.amount > 0;
  host("ToolController").call("addMakeToolQueue", cell < ordinaryCells ? cell + 2 : 0);
}

void pushIntoQueue(const WorkshopMaterial& material) {
  constexpr std::int64_t longestWait = 15;
  orders().joining.push_back({wholeNumber(material.id), getWorldTime() + longestWait});
  host("ToolController").call("cancelMakeTool", 1);
}

}  // namespace kingdom
