#pragma once

#include "game/NewDragon/DragonController.h"
#include "screen/PeriodEnd.h"

namespace kingdom {

/// Asks how a dragon is when its egg should have hatched, or when it should be back from a trip.
class DragonWatch : public PeriodEnd {
 public:
  /// `shown` tells the dragon's uuid, or "".
  explicit DragonWatch(const std::function<std::string()>& shown)
      : PeriodEnd([shown] { return DragonController::getDragonInfoByUuid(shown()).value_or(Dragon()).getReadyTime(); },
                  [shown] { DragonController::updateDragonInfoByUuid(shown()); }) {}
};

}  // namespace kingdom
