// What the game asks of features that are still to come: an event each, answered by writing into its dictionary.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {

enum class Form { TrueFalse, Flag, Thing };

Value inForm(Form form, const Value& answer) {
  switch (form) {
    case Form::TrueFalse: return answer.flag() ? "true" : "false";
    case Form::Flag: return answer.flag();
    case Form::Thing: break;
  }
  return answer;
}

/// A question that one operation of a feature answers under a key, perhaps about an entry of the game's data.
/// `otherwise` is the answer of a feature that has none; without it the key stays away.
struct Query {
  Query(std::string event, std::string operation, std::string key, Form form, Value otherwise = {},
        std::string entry = {}) {
    HostEvent(std::move(event), [=](Value& data, const std::string&) {
      if (!data.isDictionary()) return;
      const Value known = askFeature(operation, entry.empty() ? Value() : data[entry]);
      if (const Value answer = known ? known : otherwise) data.set(key, inForm(form, answer));
    });
  }
};

const Query queries[] = {
    {"isManualVisible", "ManualManager.isManualVisible", "manual", Form::TrueFalse, false},
    {"isManualShowInMainCity", "ManualManager.isManualShowInMainCity", "manual", Form::TrueFalse, false},
    {"funNoFinishIconFlag", "DailyTaskController.getNoFinishIconFlag", "ret", Form::Flag, false},
    {"getDailyTaskNode", "DailyTaskView.create", "dailytask", Form::Thing},
};

const HostEvent effectCondition{"on_isSpeEffNumConditionOk", [](Value& data, const std::string&) {
                                  if (!data["num"]) return;
                                  const Value met =
                                      host("CCCommonUtilsForLua").call("isSpeEffNumConditionOk", data["num"]);
                                  if (met.flag()) data.set("ret", "1");
                                }};

}  // namespace

}  // namespace kingdom
