#pragma once

#include <string>

#include "host/Host.h"

namespace kingdom::CLuckdayController {

/// Whether research is cheaper today.
inline bool isInHighTechLuckyDay() {
  constexpr int highTech = 9;
  const Value luckyDay = host("CLuckdayController").call("getInstance");
  return luckyDay.call("checkLuckyDayType", highTech).flag() && luckyDay.call("getRemainTimes").integer() > 0;
}

/// What a lucky day of that type gives, in words; "" while there is none.
inline std::string effectText(int type) {
  const Value luckyDay = host("CLuckdayController").call("getInstance");
  return luckyDay.call("checkLuckyDayType", type).flag() ? luckyDay.call("getLuckyDayEffectDialog").text() : "";
}

}  // namespace kingdom::CLuckdayController
