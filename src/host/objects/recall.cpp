// What the welcome for players who have come back tells social networks.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations news{"CCCommonUtilsForLua", {{"addEventToFaceBook", heard}, {"recallShareWeiBo", heard}}};

}  // namespace

}  // namespace kingdom
