// Events by which the game hands its data and objects to features that are still to come, and single actions.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "host/Host.h"

namespace kingdom {

namespace {

enum class Passes { Data, KeyAndData, Nothing };

/// An event that is one call of a feature. Where data are needed and missing, nothing happens; with a key, the feature
/// knows which of its requests need them.
struct Hook {
  Hook(std::string event, std::string operation, Passes passes = Passes::Data) {
    HostEvent(std::move(event), [=](Value& data, const std::string& newKey) {
      if (passes == Passes::Nothing) askFeature(operation);
      if (passes == Passes::KeyAndData) askFeature(operation, newKey, data);
      if (passes == Passes::Data && data) askFeature(operation, data);
    });
  }
};

const Hook hooks[] = {
    {"monthCardOrders", "MonthCardController.monthCardOrders", Passes::KeyAndData},
    {"onFireRepayEvent", "RepayController.fireEvent", Passes::KeyAndData},
    {"onShareCommonMsg", "ChatSharedController.touchMsg"},
    {"onRefresh_ShieldUnLockPage", "ShieldUnLockView.setDataList", Passes::Nothing},
};

const HostEvent mainScreen{"on_int_UIComponent_in_lua", [](Value& component, const std::string&) {
                             if (const auto object = component.object(); object && object->can("initInLua"))
                               object->call("initInLua", Arguments());
                           }};

/// A row that needs entries of its data.
struct Action {
  Action(std::string event, std::function<void(const Value& data)> act) {
    HostEvent(std::move(event), [act = std::move(act)](Value& data, const std::string&) {
      if (data) act(data);
    });
  }
};

const Action actions[] = {
    {"on_set_lua_debug_flag",
     [](const Value& data) {
       if (data.has("debug")) LUA_DEBUG = static_cast<int>(data["debug"].integer());
     }},
};

const HostEvent usePower{"on_getUsePower", [](Value&, const std::string&) { MyPrint("on_getUsePower"); }};

}  // namespace

}  // namespace kingdom
