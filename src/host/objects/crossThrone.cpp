// What the war for the thrones asks of the game.

#include <chrono>

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations popup{"PopupBaseView",
                           {
                               {"setModelLayerDisplay", heard},
                               {"setNeedCheckUpperAllAtOneceListenner", heard},
                               {"setSwallowsTouches", heard},
                           }};

const HostOperations city{"ImperialScene", {{"setUnMoveScence", heard}}};
const HostOperations world{"WorldMapView", {{"getYPViewport", instance("YPViewport")}, {"setUnMoveScence", heard}}};

/// "2023-11-14", at Greenwich.
Value dayOf(ReferenceHost&, const HostCall& call) {
  // Flooring to whole days rounds downwards, so 1700000000 gives 2023-11-14 and -1 gives
  // 1969-12-31, not 1970-01-01.
  const std::chrono::year_month_day day{
      std::chrono::floor<std::chrono::days>(std::chrono::sys_seconds(std::chrono::seconds(call[0].integer())))};
  char text[40];
  // Month and day are padded to two digits, so the fifth of March ends in "03-05"; the year is
  // written as it is. The size passed here keeps the text within the array.
  std::snprintf(text, sizeof text, "%d-%02u-%02u", int{day.year()}, unsigned{day.month()}, unsigned{day.day()});
  return text;
}

const HostOperations calendar{"CCCommonUtilsForLua", {{"timeStampToYMD", dayOf}}};

}  // namespace

}  // namespace kingdom
