// What boxes and turntables ask of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations rewards{"LuaController", {{"retReward", [](ReferenceHost&, const HostCall& call) -> Value {
                                                  return host("RewardController").call("retReward", call[0]);
                                                }}}};
const HostOperations chat{"ChatController", {{"shareVIPGiftBoxResault", heard}}};
const HostOperations player{"GlobalData", {{"setVipBoxFree", heard}}};

}  // namespace

}  // namespace kingdom
