/*
 * Asks `look` for the time left at each tick, shows it, and calls `ended` once when a time that
 * was running is found to be over.
 */
#include "screen/Countdown.h"

#include "CommonLib/commonBaseFunc.h"
#include "game/utility/numberTexts.h"
#include "screen/fields.h"

namespace kingdom {

std::string TimeLeft::text() const { return format_time(left); }

double TimeLeft::part() const { return ratio(left, whole); }

void Countdown::refresh() {
  // Forgets the former time, so one that is already over at a refresh isn't reported as ended.
  // Entering the stage keeps `runs`, and so reports an end that came while the node was away.
  runs = false;
  start();
}

void Countdown::start() {
  stopAllActions();
  schedule(
      *this, [this] { tick(); }, 1);
  tick();
}

void Countdown::tick() {
  // The callbacks may remove this node, which has to last until the end of the tick.
  const auto alive = refTo(*this);
  const TimeLeft time = look();
  const bool isOver = runs && !time;
  runs = static_cast<bool>(time);
  // Stopped before the callbacks, so a refresh from `ended` keeps the schedule that it starts.
  if (!runs) stopAllActions();
  show(time);
  const auto tell = ended;
  if (isOver && tell) tell();
}

}  // namespace kingdom
