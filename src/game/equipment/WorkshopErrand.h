#pragma once

#include <cstdint>
#include <string>

#include "engine/geometry.h"
#include "game/equipment/workshop.h"

namespace kingdom {

/// A material that another screen lacks. The player makes or buys it in the workshop, then goes back to that screen.
struct WorkshopErrand {
  WorkshopMaterial material;
  std::string equipment;  ///< that needs it; "" when the material's own screen asks
  std::int64_t price = 0;

  /// Asks how many to buy. The dialog's icon comes from that place of the screen.
  void buy(Point from) const;
  void goBack() const;
};

WorkshopErrand errandForMaterial(const WorkshopMaterial& material);
/// Whoever forges pays for the time that making it would take.
WorkshopErrand errandForEquipment(const WorkshopMaterial& material, const std::string& equipment);

}  // namespace kingdom
