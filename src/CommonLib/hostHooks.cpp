// Events by which the game hands its data and objects to features that are still to come, and single actions.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "host/Host.h"

namespace kingdom {

namespace {

/// An event that is one call of a feature. By the key, the feature knows whether it needs the data.
struct Hook {
  Hook(std::string event, std::string operation) {
    HostEvent(std::move(event), [=](Value& data, const std::string& newKey) { askFeature(operation, newKey, data); });
  }
};

const Hook hooks[] = {
    {"onRefresh_ShieldUnLockPage", "ShieldUnLockView.setDataList"},
};

const HostEvent debugFlag{"on_set_lua_debug_flag", [](Value& data, const std::string&) {
                            const Value flag = data["debug"];
                            if (flag) LUA_DEBUG = flag.isNumber() ? static_cast<int>(flag.integer()) : 0;
                          }};

const HostEvent usePower{"on_getUsePower", [](Value&, const std::string&) { MyPrint("on_getUsePower"); }};

}  // namespace

}  // namespace kingdom
