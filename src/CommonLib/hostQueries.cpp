// What the game asks by events and the layer answers in their data.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {

const HostEvent effectCondition{"on_isSpeEffNumConditionOk", [](Value& data, const std::string&) {
                                  if (!data["num"]) return;
                                  const Value met =
                                      host("CCCommonUtilsForLua").call("isSpeEffNumConditionOk", data["num"]);
                                  if (met.flag()) data.set("ret", "1");
                                }};

}  // namespace

}  // namespace kingdom
