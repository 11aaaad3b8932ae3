/*
 * Fills the slots with the materials of one quality and remembers that quality for the player.
 * `open` and `turn` both go through `show`, which limits the wanted quality, reloads `materials`,
 * redraws the slots and saves the choice. `at` then answers from the same list.
 */
#include "game/equipment/WorkshopShelf.h"

#include "CommonLib/externPlus.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

namespace {

constexpr Color tints[] = {{255, 255, 255}, {138, 202, 115}, {99, 163, 228},
                           {167, 136, 222}, {255, 125, 83},  {255, 182, 45}};

// The player's id is part of the key, so players who share a device keep separate choices.
std::string colorKey() { return playerRecord().getProperty("uid").text() + "_MateColor"; }

void fill(Node& slot, const WorkshopMaterial& material) {
  constexpr double side = 90;
  const std::string frame = material.color == 0 ? "" : "color_c_" + std::to_string(material.color) + ".png";
  showIcon(slot, {{frame, side}, {itemPicture(material.id), side}});
  for (const auto& picture : slot.getChildren()) picture->setPosition(58, 58);
}

}  // namespace

void WorkshopShelf::open() { show(engine().defaults.getIntegerForKey(colorKey())); }

void WorkshopShelf::show(std::int64_t wantedColor) {
  // The inner `max` keeps the upper bound from falling below 0, which `clamp` does not allow. A
  // saved 7 becomes 5 when 5 is the best.
  color = std::clamp<std::int64_t>(wantedColor, 0, std::max<std::int64_t>(bestWorkshopColor(), 0));
  materials = workshopMaterials(color);
  for (std::size_t i = 0; i < std::size(slots); ++i) {
    slots[i]->removeAllChildren();
    if (i < materials.size()) fill(*slots[i], materials[i]);
  }
  sign->setColor(tints[std::min(static_cast<std::size_t>(color), std::size(tints) - 1)]);
  engine().defaults.setIntegerForKey(colorKey(), color);
}

void WorkshopShelf::turn() {
  show(color >= bestWorkshopColor() ? 0 : color + 1);
  const Value name = host("CCCommonUtilsForLua").call("getColorName", color);
  host("FlyHint").call("createNoWait", "", "", getLang("111794", name), 3, 0);
}

// The place refers into `materials`, so it must not be used after the next `show`. Materials
// beyond the twelfth have no slot and are not found.
std::optional<WorkshopShelf::Place> WorkshopShelf::at(Point world) const {
  for (std::size_t i = 0; i < std::min(materials.size(), std::size(slots)); ++i) {
    if (slots[i]->containsWorldPoint(world)) return Place{slots[i], materials[i], i < std::size(slots) / 2};
  }
  return std::nullopt;
}

}  // namespace kingdom
