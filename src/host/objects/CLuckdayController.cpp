/*
 * Answers questions about lucky days from three separate entries of the sample data:
 * "luckyDayTypes" by type, "luckyDay" for the controller object and "luckyDays" for the remaining
 * times.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations luckdayController{"CLuckdayController",
                                       {
                                           {"checkLuckyDayType",
                                            [](ReferenceHost& host, const HostCall& call) -> Value {
                                              return host.data["luckyDayTypes"][call[0].text()].flag();
                                            }},
                                           {"getInstance",
                                            [](ReferenceHost& host, const HostCall&) -> Value {
                                              // The record is made anew at each call around the
                                              // same entry, so scripts must not count on getting
                                              // the same object twice.
                                              return make<HostRecord>("CLuckdayController", host.data["luckyDay"]);
                                            }},
                                           {"getRemainTimes", entry("luckyDays")},
                                       }};

}  // namespace

}  // namespace kingdom
