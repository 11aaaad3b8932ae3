/*
 * Turns the game's records into plain materials, queues and offers, and holds the rules that the
 * workshop applies to them. `readWorkshopQueue` takes a snapshot, and `WorkshopQueue` decides from
 * that alone what a drop would do. For a locked cell, `offerCell` gives a refusal or a price, and
 * `canPayCell` compares the price with what the player owns.
 */
#include "game/equipment/workshop.h"

#include <algorithm>

#include "CommonLib/commonPlus.h"
#include "game/city/buildings.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/buyDialog.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/resources.h"

namespace kingdom {

using CCCommonUtilsForLua::getPropById;

namespace {

Value tools() { return host("ToolController").call("getInstance"); }

}  // namespace

std::int64_t workshopBuilding() { return highestBuilding(FUN_BUILD_WORKSHOP); }

std::int64_t WorkshopMaterial::priceOf(double time) const {
  // Gold in proportion to the time, at least 1. If 600 seconds are worth 60 gold, 300 cost 30, and
  // a single one rounds to 0 but costs 1. A material without a making time costs its full gold,
  // which also avoids dividing by 0.
  return std::max<std::int64_t>(math::round(seconds > 0 ? gold * time / seconds : gold), 1);
}

std::optional<WorkshopMaterial> findWorkshopMaterial(const std::string& id) {
  const Value record = toolRecord(id);
  if (!record) return std::nullopt;
  return WorkshopMaterial{.id = id,
                          .color = record.getProperty("color").integer(),
                          .gold = record.getProperty("crt_gold").number(),
                          .seconds = record.getProperty("crt_cd").number()};
}

std::vector<WorkshopMaterial> workshopMaterials(std::int64_t color) {
  std::vector<WorkshopMaterial> found;
  for (const auto& id : tools().getProperty("m_makeTools").items()) {
    const auto material = findWorkshopMaterial(id.text());
    if (material && material->color == color) found.push_back(*material);
  }
  return found;
}

std::int64_t bestWorkshopColor() { return tools().getProperty("MAX_CRT_MATE_COLOR").integer(); }

double makingTime(const WorkshopMaterial& material) {
  constexpr int minutesLess = 248;
  constexpr int percentFaster = 204;
  // The floor of 0.01 keeps the divisor below positive, however strong a negative effect is.
  const double speed = std::max(1 + playerEffect(percentFaster) / 100, 0.01);
  // The minutes go off before the speed counts: 3600 seconds with 10 minutes less and 25 percent
  // more speed give 3000 / 1.25 = 2400.
  return std::max(material.seconds - SEC_OF_MIN * playerEffect(minutesLess), 0.0) / speed;
}

bool WorkshopQueue::isFull() const {
  // One being made and five that wait. With a capacity of 8, the queue is full at 6 without VIP
  // and at 8 with it.
  constexpr int mostWithoutVip = 6;
  return static_cast<int>(materials.size()) >= (isVip ? capacity : std::min(capacity, mostWithoutVip));
}

std::optional<int> WorkshopQueue::previewCell(std::optional<int> cell) const {
  if (cell && *cell < waiting()) return cell;
  // Anywhere but on a waiting material, the first free cell is shown. With a capacity of 4 and
  // three materials, a drop on cell 4 appears in cell 2.
  return waiting() < openCells() ? std::optional(waiting()) : std::nullopt;
}

WorkshopDrop WorkshopQueue::drop(std::optional<int> cell) const {
  // The order of these checks matters. With nothing being made there is no queue to join, and a
  // capacity of 1 has no waiting cell. Replacing comes before the last check because it does not
  // lengthen the queue, so it works in a full one too.
  if (materials.empty()) return WorkshopDrop::Ignored;
  if (isFull() && capacity == 1) return WorkshopDrop::Refused;
  if (cell && *cell < waiting()) return WorkshopDrop::Replaces;
  return isFull() ? WorkshopDrop::PushesOut : WorkshopDrop::Joins;
}

WorkshopQueue readWorkshopQueue() {
  const Value owner = playerRecord();
  // The lower bound of 1 keeps `openCells` from going negative. VIP is judged at the moment of
  // reading.
  WorkshopQueue queue{
      .capacity = static_cast<int>(std::clamp<std::int64_t>(owner.getProperty("materialBackup").integer(), 1, 1000)),
      .isVip = owner.getProperty("vipEndTime").integer() > getWorldTime()};
  const std::int64_t id = host("QueueController").call("getMinTimeQidByType", int{TYPE_MATE}).integer();
  const Value record = sharedData().getProperty("allQueuesInfo")[std::to_string(id)];
  // Without a record the list stays empty, which `drop` answers with `Ignored`.
  if (record) queue.materials = listOf(record.getProperty("allId").text());
  return queue;
}

int countWorkshopCells() {
  if (!checkVersion(getPropById("99001", "k1"))) return ordinaryCells;
  // Limited to 0 to 100 before the cast, so a bad table entry cannot shrink the row or overflow
  // the number.
  return ordinaryCells + static_cast<int>(std::clamp(toNumber(getPropById("7099", "queue_num")), 0.0, 100.0));
}

std::optional<ResourceAmount> readCellPrice(const std::string& text) {
  const auto parts = splitString(text, "|");
  if (parts.size() != 2) return std::nullopt;
  return ResourceAmount{static_cast<int>(wholeNumber(parts[0])), toNumber(parts[1])};
}

CellOffer offerCell(int cell) {
  if (cell < ordinaryCells) return {.price = readCellPrice(getPropById(100101 + cell, "queue_unlock"))};
  const std::int64_t rank = playerRecord().getProperty("SVIPLevel").integer();
  // `allowed` counts the cells beyond the ordinary five: with 2, cells 5 and 6 can be had and cell
  // 7 is refused. Rank 3 reads row 7012.
  const double allowed = rank > 0 ? toNumber(getPropById(7009 + rank, "queue_num")) : 0;
  if (allowed <= 0) return {.refusal = "137603"};
  if (cell >= ordinaryCells + allowed) return {.refusal = "137601"};
  const std::string price = getPropById(100146 + cell, "queue_unlock");
  // An unreadable price leaves the offer with neither refusal nor price, so a caller has to check
  // both.
  return {.price = readCellPrice(price.empty() ? "5|2000" : price)};
}

bool canPayCell(const ResourceAmount& price) {
  using namespace WorldResourceType;
  if (price.type == Gold) return canPay(toInteger(price.amount));
  // The server knows of anything else.
  const bool isCounted = price.type == Wood || price.type == Iron || price.type == Food || price.type == Stone;
  // Kinds that are not counted here pass without a message; for the others, owning exactly the
  // price is enough.
  if (!isCounted || static_cast<double>(ownedResource(price.type)) >= price.amount) return true;
  flyText(getLang("102197"));
  return false;
}

}  // namespace kingdom
