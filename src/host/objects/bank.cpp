// What banks and their events ask of objects that many features share.

#include <chrono>

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A moment in seconds as "12-24 01:30", or only its day.
HostOperation date(bool hasTime) {
  return [hasTime](ReferenceHost&, const HostCall& call) -> Value {
    using namespace std::chrono;
    const sys_seconds moment{seconds(call[0].integer())};
    const auto day = floor<days>(moment);
    const year_month_day date{day};
    const hh_mm_ss time{moment - day};
    char text[40];
    const int length = std::snprintf(text, sizeof text, "%02u-%02u", static_cast<unsigned>(date.month()),
                                     static_cast<unsigned>(date.day()));
    if (hasTime)
      std::snprintf(text + length, sizeof text - static_cast<std::size_t>(length), " %02d:%02d",
                    static_cast<int>(time.hours().count()), static_cast<int>(time.minutes().count()));
    return text;
  };
}

const HostOperations dates{"CCCommonUtilsForLua", {{"timeStampToDHM", date(true)}, {"timeStampToMD", date(false)}}};

/// Whether the invest bank has something to offer stands in the sample data's "investBank" from then on.
const HostOperations investBank{"FunBuildController",
                                {{"setInvestBankState", [](ReferenceHost& host, const HostCall& call) -> Value {
                                    host.data.set("investBank", call[0]);
                                    return {};
                                  }}}};

}  // namespace

}  // namespace kingdom
