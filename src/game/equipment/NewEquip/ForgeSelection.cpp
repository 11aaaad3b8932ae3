/*
 * Works out which of the player's items fill the material slots and how many remain. The owned
 * counts are never reduced by a choice: left() subtracts what the slots hold each time it is
 * asked. fill(), put() and putDrawings() check against it before they change a slot, and
 * setOwned() empties the slots that new counts no longer cover.
 */
#include "game/equipment/NewEquip/ForgeSelection.h"

#include <algorithm>

namespace kingdom {

std::vector<std::int64_t> ForgeMaterial::variants() const {
  if (isDrawing) return {id};
  std::vector<std::int64_t> ids;
  // The last digit is replaced: id 10237 gives 10230 to 10239.
  for (std::int64_t digit = 0; digit < 10; ++digit) ids.push_back(id / 10 * 10 + digit);
  return ids;
}

ForgeSelection::ForgeSelection(const std::vector<ForgeMaterial>& materials, std::int64_t rate, Counts owned)
    : rate(rate), owned(std::move(owned)) {
  for (const auto& material : materials) slots.push_back({material});
}

std::int64_t ForgeSelection::left(std::int64_t item) const {
  const auto has = owned.find(item);
  std::int64_t count = has == owned.end() ? 0 : has->second;
  for (const auto& slot : slots) {
    if (slot.item == item) count -= slot.count;
  }
  // Can be below 0 while setOwned() runs, which is how it finds slots to empty.
  return count;
}

bool ForgeSelection::isComplete() const {
  return std::ranges::all_of(slots, [](const Slot& slot) { return slot.count > 0; });
}

void ForgeSelection::fill() {
  constexpr int golden = 5;
  for (std::size_t i = 0; i < slots.size(); ++i) {
    const auto& material = slots[i].material;
    if (material.isDrawing) {
      putDrawings(i, std::min(left(material.id), need(i)));
      continue;
    }
    const std::int64_t plain = material.variants().front();
    // Tries quality 5 first and goes down until put() accepts one. If 6 are needed and the player
    // has 4 of quality 5 and 8 of quality 4, quality 4 goes in. If none is enough, the slot stays
    // as it was.
    for (std::int64_t quality = golden; quality >= 0 && !put(i, plain + quality);) --quality;
  }
}

bool ForgeSelection::put(std::size_t slot, std::int64_t item) {
  auto& place = slots[slot];
  const bool fits = !place.material.isDrawing && std::ranges::count(place.material.variants(), item) > 0;
  // At least 1, because isComplete() takes a count of 0 for an empty slot.
  const std::int64_t count = std::max<std::int64_t>(need(slot), 1);
  // What this slot already holds of the same item counts as free, since it is replaced. An owned 6
  // that all lie here can be put here again.
  if (!fits || left(item) + (place.item == item ? place.count : 0) < count) return false;
  place.item = item;
  place.count = count;
  return true;
}

bool ForgeSelection::putDrawings(std::size_t slot, std::int64_t count) {
  auto& place = slots[slot];
  // The drawings in the slot are given back before counting. At rate 2 with 20 needed, 5 left and
  // 10 in the slot, anything from 2 to 15 is accepted.
  const std::int64_t most = std::min(need(slot), left(place.material.id) + place.count);
  if (!place.material.isDrawing || count < rate || count > most) return false;
  place.item = place.material.id;
  place.count = count;
  return true;
}

void ForgeSelection::setOwned(Counts counts) {
  owned = std::move(counts);
  // From the last slot to the first, so that the first keep theirs. If two slots hold 5 each of an
  // item and 7 are owned, left() is -3; emptying the last makes it 2, and the first stays.
  for (auto slot = slots.rbegin(); slot != slots.rend(); ++slot) {
    if (slot->item != 0 && left(slot->item) < 0) slot->item = slot->count = 0;
  }
}

std::vector<std::int64_t> ForgeSelection::contents() const {
  std::vector<std::int64_t> all(4);
  for (std::size_t i = 0; i < std::min(slots.size(), all.size()); ++i)
    all[i] = slots[i].material.isDrawing ? slots[i].count : slots[i].item;
  return all;
}

std::vector<std::int64_t> ForgeSelection::drawingNeeds() const {
  std::vector<std::int64_t> needs;
  for (std::size_t i = 0; i < slots.size(); ++i) needs.push_back(slots[i].material.isDrawing ? need(i) : -1);
  return needs;
}

}  // namespace kingdom
