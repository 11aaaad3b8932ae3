#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sample data's "dailyPoints": {"points", "total", "hasReward"}.
const HostOperations dailyActiveController{"DailyActiveController",
                                           {
                                               {"canGetReward", entry("dailyPoints", "hasReward")},
                                               {"getActivePoints", entry("dailyPoints", "points")},
                                               {"getTotalPoint", entry("dailyPoints", "total")},
                                           }};

}  // namespace

}  // namespace kingdom
