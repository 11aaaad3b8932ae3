#pragma once

#include "game/NewDragon/DragonController.h"
#include "screen/PeriodEnd.h"

namespace kingdom {

/// Asks how a dragon is when its egg should have hatched, or when it should be back from a trip.
class DragonWatch : public PeriodEnd {
 public:
  explicit DragonWatch(const std::string& uuid)
      : PeriodEnd([uuid] { return DragonController::getDragonInfoByUuid(uuid).value_or(Dragon()).getReadyTime(); },
                  [uuid] { DragonController::updateDragonInfoByUuid(uuid); }) {}
};

}  // namespace kingdom
