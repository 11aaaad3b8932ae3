// What the game asks of features that are still to come: an event each, answered by writing into its dictionary.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {

/// A question that one operation of a feature answers under a key.
struct Query {
  Query(std::string event, std::string operation, std::string key) {
    HostEvent(std::move(event), [=](Value& data, const std::string&) {
      if (data.isDictionary()) data.set(key, askFeature(operation).flag() ? "true" : "false");
    });
  }
};

const Query queries[] = {
    {"isManualVisible", "ManualManager.isManualVisible", "manual"},
    {"isManualShowInMainCity", "ManualManager.isManualShowInMainCity", "manual"},
};

const HostEvent effectCondition{"on_isSpeEffNumConditionOk", [](Value& data, const std::string&) {
                                  if (!data["num"]) return;
                                  const Value met =
                                      host("CCCommonUtilsForLua").call("isSpeEffNumConditionOk", data["num"]);
                                  if (met.flag()) data.set("ret", "1");
                                }};

}  // namespace

}  // namespace kingdom
