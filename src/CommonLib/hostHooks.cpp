// What the game tells and asks that belongs to no feature.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/modules.h"
#include "CommonLib/print.h"
#include "host/Host.h"

namespace kingdom {

namespace {

const HostEvent debugFlag{"on_set_lua_debug_flag", [](Value& data, const std::string&) {
                            const Value flag = data["debug"];
                            if (flag) LUA_DEBUG = flag.isNumber() ? static_cast<int>(flag.integer()) : 0;
                          }};

const HostEvent usePower{"on_getUsePower", [](Value&, const std::string&) { MyPrint("on_getUsePower"); }};

const HostEvent effectCondition{"on_isSpeEffNumConditionOk", [](Value& data, const std::string&) {
                                  if (!data["num"]) return;
                                  const Value met =
                                      host("CCCommonUtilsForLua").call("isSpeEffNumConditionOk", data["num"]);
                                  if (met.flag()) data.set("ret", "1");
                                }};

/// Shows what the game passes, for its developers.
struct Dump {
  explicit Dump(std::string event) {
    HostEvent(event, [event](Value& data, const std::string&) {
      MyPrint(event);
      print_dump(data);
    });
  }
};
const Dump dumps[] = {Dump("dumpDictionary"), Dump("dumpArray")};

/// The server tells it, and nobody needs to know.
const PushEvent marchWon{"push.world.march.win", [](const Value&) {}};

const RegisterModule loaded{"guiCommon2", [] { MyPrint("requireing"); }};

}  // namespace

}  // namespace kingdom
