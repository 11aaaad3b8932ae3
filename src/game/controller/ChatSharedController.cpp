#include "CommonLib/hostEvents.h"
#include "game/utility/jumpToTarget.h"

namespace kingdom {

namespace {

/// The player has tapped a message that somebody shared in the chat. Like a task, it says where it leads.
const HostEvent tapped{"onShareCommonMsg",
                       [](Value& parts, const std::string&) { CCCommonUtilsForLua::jumpToTarget(parts[0], parts[1]); }};

}  // namespace

}  // namespace kingdom
