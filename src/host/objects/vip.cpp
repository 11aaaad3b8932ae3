// What VIPs and their store ask of the game.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// SVIP points beyond "maxSpoint" count for no level. SVIP levels are shown up to one more than "svipShowLevel".
const HostOperations vipUtil{"VipUtil",
                             {
                                 {"getMaxSpoint", entry("maxSpoint")},
                                 {"getSvipShowLevel", entry("svipShowLevel")},
                             }};

}  // namespace

}  // namespace kingdom
