/*
 * Keeps the state of one forging: the piece, the materials in their slots, the equipment that goes
 * in, the rate and the stone. chooseMaterials() sets up the slots and must run before a piece with
 * materials can be ready; put() and putDrawings() then change them, and keepOwned() and
 * keepStone() take out what the player can no longer use. Once isReady() holds, chances() asks the
 * game's controller for the odds and request() packs the same state for the draw.
 */
#include "game/equipment/NewEquip/ForgeOrder.h"

#include "CommonLib/externPlus.h"
#include "game/controller/EquipmentController.h"
#include "game/hero/heroEquipment.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

Value equipmentController() { return host("EquipmentController").call("getInstance"); }

Value listOf(const std::vector<std::int64_t>& numbers) {
  Value list = Value::list();
  for (const auto number : numbers) list.add(number);
  return list;
}

}  // namespace

bool isForgeBeginner() { return cityLevel() <= equipmentController().getProperty("equipMake_newTips_mLv").integer(); }

bool ForgeOrder::isReady() const {
  // Before chooseMaterials() there are no slots, so the sizes differ and a piece with materials
  // isn't ready. A used level of 0 asks for no equipment.
  return materials.getSlots().size() == piece.materials.size() && materials.isComplete() &&
         (piece.usedLevel == 0 || !equipment.empty());
}

void ForgeOrder::chooseMaterials() {
  materials = ForgeSelection(piece.materials, rate, ownedMaterials(piece));
  // Beginners get empty slots to fill by hand.
  if (!isForgeBeginner()) materials.fill();
  keepEquipment();
}

void ForgeOrder::changeRate() {
  // Goes round 1, 2, 5, 10 and back to 1.
  rate = rate == 1 ? 2 : rate == 2 ? 5 : rate == 5 ? 10 : 1;
  chooseMaterials();
}

bool ForgeOrder::keepOwned() {
  // Compared with the state afterwards, so the result tells whether the slots have changed.
  const auto before = std::pair(materials.contents(), equipment);
  materials.setOwned(ownedMaterials(piece));
  keepEquipment();
  return before != std::pair(materials.contents(), equipment);
}

void ForgeOrder::keepEquipment() {
  const auto owned = kingdom::getEquipment(equipment);
  if (!owned || owned->isWorn) equipment.clear();
}

void ForgeOrder::readStone() { stone = EquipmentController::getInstance().stones.at(piece.group()); }

void ForgeOrder::keepStone() {
  auto& stones = EquipmentController::getInstance().stones;
  // The group's own entry goes first, so that count() speaks of the other groups alone. With two
  // owned and one in another group, 2 > 1 puts the stone back; with one owned, 1 > 1 fails and it
  // is cleared.
  stones.empty(piece.group());
  if (stone.empty()) return;
  if (itemCount(stone) > stones.count(stone)) {
    stones.put(piece.group(), stone);
  } else {
    stone.clear();
  }
}

ForgeOffer ForgeOrder::equipmentOffer() const {
  ForgeOffer offer{.nothing = equipment.empty() ? getLang("119024") : getLang("119067", getLang("119027"))};
  if (!piece.isReform) {
    offer.title = getLang("119072", piece.usedLevel, piece.level);
  } else if (!piece.usedIds.empty()) {
    offer.title = getLang("169614", itemText(piece.usedIds.front(), "name"));
  }
  for (const auto& uuid : usableEquipment(piece)) {
    if (uuid != equipment) offer.candidates.push_back({.kind = ForgeCandidate::Kind::Equipment, .id = uuid});
  }
  return offer;
}

ForgeOffer ForgeOrder::offer(int slot) const {
  if (slot == equipmentSlot) return equipmentOffer();
  const auto index = static_cast<std::size_t>(slot);
  const auto& [material, item, count] = materials.getSlots()[index];
  const auto variants = material.variants();
  const std::string plain = std::to_string(variants.front());
  std::string name = equipmentController().call("GetMateNameById", variants.front()).text();
  if (name.empty()) name = nameById(plain);
  ForgeOffer offer{.title = getLang("119038", name)};
  for (const auto id : variants) {
    // A variant that the game has no item for isn't offered.
    if (!getToolInfo(std::to_string(id))) continue;
    // Drawings in this slot count as available to it: at rate 5, three left and two held make the
    // candidate usable.
    offer.candidates.push_back(
        {.kind = material.isDrawing ? ForgeCandidate::Kind::Drawing : ForgeCandidate::Kind::Material,
         .id = std::to_string(id),
         .left = materials.left(id),
         .held = material.isDrawing ? count : 0,
         .needed = materials.need(index),
         .rate = rate});
  }
  return offer;
}

bool ForgeOrder::put(int slot, const std::string& id) {
  if (slot != equipmentSlot) return materials.put(static_cast<std::size_t>(slot), wholeNumber(id));
  const bool isOwned = kingdom::getEquipment(id).has_value();
  if (isOwned) equipment = id;
  return isOwned;
}

bool ForgeOrder::putDrawings(int slot, const std::string& id, std::int64_t count) {
  const auto index = static_cast<std::size_t>(slot);
  // The equipment slot is tested first, so its number never serves as an index here. Drawings for
  // another material are refused.
  return slot != equipmentSlot && materials.getSlots()[index].material.id == wholeNumber(id) &&
         materials.putDrawings(index, count);
}

ForgeChances ForgeOrder::chances() const {
  auto contents = materials.contents();
  // Zeros are dropped for this call, while request() sends the contents as they are.
  std::erase(contents, 0);
  const Value answer = equipmentController().call("NewMakeEquipmentPro", equipment, equipment, listOf(contents),
                                                  listOf(materials.drawingNeeds()), stone.empty() ? "0" : stone, true);
  ForgeChances chances{};
  for (std::size_t i = 0; i < chances.size(); ++i) chances[i] = answer[i].number();
  return chances;
}

Value ForgeOrder::request() const {
  Value tools = Value::list();
  for (const auto content : materials.contents()) tools.add(std::to_string(content));
  return {{"itemId", std::to_string(piece.id)},
          {"uuid", equipment},
          {"tools", tools},
          {"rate", rate},
          {"gold", 0},
          {"stoneId", stone}};
}

}  // namespace kingdom
