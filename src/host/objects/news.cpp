// How long the player reads the news.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations log{"LogController", {{"postCostTime", heard}, {"recordTime", heard}}};

}  // namespace

}  // namespace kingdom
