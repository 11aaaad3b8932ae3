#pragma once

#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"

namespace kingdom {

/// Asks how things stand when the period that the player sees is over: at its end, or when the screen comes back on the
/// stage, and then patiently while what is known still tells of the old one.
///
///     add(make<PeriodEnd>([] { return arenaStage().endTime; }, [] { requestArenaStage(); }));
///
/// What is of one day keeps when that day ends: what GlobalDataCtr::getNextReset() told when the server was asked.
class PeriodEnd : public Ticker {
 public:
  /// `look` tells when the period ends by what is known now, in seconds of `clock`; 0 for no end. It is asked each
  /// time, so nothing has to be kept up to date.
  PeriodEnd(std::function<std::int64_t()> look, std::function<void()> ask, std::int64_t (*clock)() = getTimeStamp);

 private:
  void check();

  std::function<std::int64_t()> look;
  std::function<void()> ask;
  std::int64_t (*clock)();
  std::int64_t askedAt = 0;
};

}  // namespace kingdom
