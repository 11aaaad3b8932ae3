/*
 * Lets a label count towards a new amount in small timed steps while it pulses. rollTo() schedules
 * next() until the target is reached and then ends with show(), which stops the movement and sets
 * the exact amount.
 */
#include "game/Bank/RollingGold.h"

#include <cmath>

#include "CommonLib/commonBaseFunc.h"
#include "engine/Action.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

void RollingGold::show(std::int64_t gold) {
  stopAllActions();
  label->stopAllActions();
  label->setScale(1);
  label->setString(CC_CMDITOA(gold));
  shown = static_cast<double>(gold);
}

void RollingGold::rollTo(std::int64_t gold) {
  const double from = shown;
  // Ends an earlier roll, but also sets shown to the target, so the old amount is put back below
  // as the start.
  show(gold);
  shown = from;
  label->runAction(repeatForever(sequence({scaleTo(0.1, 0.95), scaleTo(0.1, 1.15)})));
  const auto roll = [this, gold] {
    shown = next(shown, static_cast<double>(gold));
    if (shown == static_cast<double>(gold)) return show(gold);
    label->setString(CC_CMDITOA(std::floor(shown)));
  };
  schedule(*this, roll, 0.05);
}

double RollingGold::next(double shown, double target) {
  // From 0 to 100 it goes 50, 75, 80, 85 and then on by ones. Less than one short of the target,
  // it lands there directly.
  const double left = std::floor(target - shown);
  if (left == 0) return target;
  if (std::abs(left) > 25) return shown + left / 2;
  return shown + std::copysign(std::abs(left) > 15 ? 5 : 1, left);
}

}  // namespace kingdom
