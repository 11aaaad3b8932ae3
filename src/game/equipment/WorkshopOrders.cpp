/*
 * Gives the workshop's orders to the game one after the other, as each can change the queue that
 * the next one meets. inTurn() lines an order up, goOn() runs orders until one has to wait for an
 * answer, and change() calls goOn() again once that has ended. What a drop does is decided at its
 * turn, from the queue of that moment. Buying a cell stands outside this line and has a mark of
 * its own, workshopCell.
 */
#include "game/equipment/WorkshopOrders.h"

#include <deque>

#include "CommonLib/Singleton.h"
#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr const char* workshopCell = "workshop cell";

void bookPayment(const Value& paid) {
  GlobalDataCtr::bookGold(paid);
  const Value resources = sharedData().getProperty("resourceInfo");
  for (const auto& [name, operation] :
       {std::pair("wood", "reduceWood"), {"stone", "reduceStone"}, {"iron", "reduceIron"}, {"food", "reduceFood"}}) {
    // Only resources named in the answer are reduced, and the update is posted once all of them
    // are booked.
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

  bool isCellPaid = false;                    ///< the one that was asked for last
  std::deque<std::function<void()>> waiting;  ///< for the queue to stand still
};

struct OrderBook : Singleton<OrderBook> {
  OrderBook() { registerScriptObserver(*orders, &Orders::cellUnlocked, "updateLockCell"); }
  ~OrderBook() {
    engine().guarded([this] { unregisterScriptObserver(*orders, "updateLockCell"); });
  }
  const Ref<Orders> orders = make<Orders>();
};

Orders& orders() { return *OrderBook::getInstance().orders; }

void goOn() {
  auto& waiting = orders().waiting;
  // An order that asks nothing, such as a refused drop, lets the loop go on to the next. One that
  // asks stops it.
  while (!waiting.empty() && !isAsked(workshopQueue)) {
    const auto next = std::move(waiting.front());
    // Leaves the list before it runs, because next() may add to the list or come back into goOn().
    waiting.pop_front();
    next();
  }
}

void inTurn(std::function<void()> order) {
  orders().waiting.push_back(std::move(order));
  goOn();
}

void change(std::function<void()> call, std::function<void()> ended = {}) {
  askGame({.thing = workshopQueue, .news = {"mateTool.create.end"}}, std::move(call), [ended = std::move(ended)] {
    // The caller hears of the end first, so it sees this result before the next order starts.
    if (ended) ended();
    goOn();
  });
}

HostObject& tools() { return host("ToolController"); }

void start(std::int64_t id, const std::function<void()>& ended) {
  change([id] { tools().call("startMakeTool", id); }, ended);
}

/// The new material has the next turn, if there is a place by then.
void pushOutFirst(std::int64_t id, const std::function<void()>& ended) {
  // Goes to the front, and before the cancelling starts, so that it is the first order goOn()
  // finds afterwards. inTurn() would put it behind all the others.
  orders().waiting.push_front(
      [id, ended] { readWorkshopQueue().drop({}) == WorkshopDrop::Joins ? start(id, ended) : ended(); });
  change([] { tools().call("cancelMakeTool", 1); });
}

}  // namespace

void hearWorkshopAnswers() { orders(); }

void collectMaterial(std::int64_t queue) {
  inTurn([queue] {
    // An earlier order may have collected it already, so this is checked at its turn. Unfinished
    // work is left alone.
    const auto made = findProductionQueue(queue);
    if (!made || made->timeLeft(getWorldTime()) > 0) return;
    change([queue] { host("QueueController").call("autoHavestMateTool", queue, workshopBuilding()); });
  });
}

void beginMaterial(const WorkshopMaterial& material, std::function<void()> ended) {
  inTurn([id = wholeNumber(material.id), ended = std::move(ended)] { start(id, ended); });
}

void addMaterial(const WorkshopMaterial& material, std::optional<int> cell, std::function<void()> ended) {
  const bool isTaken = cell && *cell < readWorkshopQueue().waiting();
  // A running request may change what that cell holds, so the drop ends here instead of replacing
  // something else later.
  if (isTaken && isAsked(workshopQueue)) return ended();
  if (!isTaken) cell.reset();  // another may have come there by its turn
  // wasFull keeps what the player saw when dropping. A queue that has filled up only since then
  // loses nothing: the order just ends.
  inTurn([id = wholeNumber(material.id), cell, wasFull = readWorkshopQueue().isFull(), ended = std::move(ended)] {
    switch (readWorkshopQueue().drop(cell)) {
      case WorkshopDrop::Refused: hint(getLang("111401")); [[fallthrough]];
      case WorkshopDrop::Ignored: return ended();
      case WorkshopDrop::Replaces:
        // Cells count from 0 here, places from 1 in the game: cell 2 is place 3.
        return change([id, place = *cell + 1] { tools().call("startMakeTool", id, place); }, ended);
      case WorkshopDrop::Joins: return start(id, ended);
      case WorkshopDrop::PushesOut: return wasFull ? pushOutFirst(id, ended) : ended();
    }
  });
}

void takeOutMaterial(int cell) {
  // Dropped rather than lined up while a request runs, since the same index could mean another
  // material by then.
  if (!isAsked(workshopQueue)) change([cell] { tools().call("cancelMakeTool", cell + 1); });
}

void sellCell(Object& screen, int cell) {
  if (isAsked(workshopCell)) return;
  const CellOffer offer = offerCell(cell);
  if (!offer.refusal.empty()) YesNoDialog::show(getLang(offer.refusal));
  if (!offer.price) return;
  const auto agreed = whileAlive(screen, [cell, price = *offer.price] {
    // The dialog may stay open for a while, so everything is checked again: the cell must still be
    // the first locked one, no other purchase may be running, and the price must be payable.
    if (cell != readWorkshopQueue().openCells() || isAsked(workshopCell) || !canPayCell(price)) return;
    // Noted before asking, because cellUnlocked() reads it to decide whether there is a payment to
    // book.
    orders().isCellPaid = price.amount > 0;
    askGame({.thing = workshopCell, .news = {"updateLockCell"}},
            [cell] { tools().call("addMakeToolQueue", cell < ordinaryCells ? cell + 2 : 0); });
  });
  host("YesNoDialog")
      .call("showResCost", getLang("135012"), agreed, getLang(offer.price->amount > 0 ? "102148" : "103672"), false,
            offer.price->amount, offer.price->type);
}

}  // namespace kingdom
