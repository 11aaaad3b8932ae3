#pragma once

#include "host/Host.h"

namespace kingdom::CLuckdayController {

/// Whether research is cheaper today.
inline bool isInHighTechLuckyDay() {
  constexpr int highTech = 9;
  const Value luckyDay = host("CLuckdayController").call("getInstance");
  return luckyDay.call("checkLuckyDayType", highTech).flag() && luckyDay.call("getRemainTimes").integer() > 0;
}

}  // namespace kingdom::CLuckdayController
