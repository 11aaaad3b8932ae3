/*
 * Compares the time at each tick with a stored reset and asks when it is reached.
 */
#include "screen/NewDay.h"

#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

NewDay::NewDay(std::function<void()> ask)
    : Ticker(1, [this, ask = std::move(ask)] {
        if (getTimeStamp() < dayEnd) return;
        dayEnd = GlobalDataCtr::getNextReset();
        ask();
      }) {}

void NewDay::onEnter() {
  // Set before the ticker starts, since the initial 0 would count as a day already over.
  dayEnd = GlobalDataCtr::getNextReset();
  Ticker::onEnter();
}

}  // namespace kingdom
