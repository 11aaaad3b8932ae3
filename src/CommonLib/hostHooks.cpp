// Single actions of the game that belong to no feature.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "host/Host.h"

namespace kingdom {

namespace {

const HostEvent debugFlag{"on_set_lua_debug_flag", [](Value& data, const std::string&) {
                            const Value flag = data["debug"];
                            if (flag) LUA_DEBUG = flag.isNumber() ? static_cast<int>(flag.integer()) : 0;
                          }};

const HostEvent usePower{"on_getUsePower", [](Value&, const std::string&) { MyPrint("on_getUsePower"); }};

}  // namespace

}  // namespace kingdom
