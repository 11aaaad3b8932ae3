// What the game asks of features that are still to come: an event each, answered by writing into its dictionary.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {

enum class Form { Text, YesNo, TrueFalse, Flag };

Value inForm(Form form, const Value& answer) {
  switch (form) {
    case Form::YesNo: return answer.flag() ? "1" : "0";
    case Form::TrueFalse: return answer.flag() ? "true" : "false";
    case Form::Flag: return answer.flag();
    default: return answer.text();
  }
}

enum class Input { None, Text, Integer, Needed };

/// A question that one operation of a feature answers. `otherwise` stands for a feature without data.
struct Query {
  Query(std::string event, std::string operation, std::string key, Form form, Value otherwise = {},
        Input input = Input::None, std::string inputKey = {}) {
    HostEvent(std::move(event), [=](Value& data, const std::string&) {
      if (!data.isDictionary()) return;
      const Value& given = data[inputKey];
      if (input == Input::Needed && !given) return;
      Value answer;
      if (input == Input::None) answer = askFeature(operation);
      if (input == Input::Text) answer = askFeature(operation, given.text());
      if (input == Input::Integer) answer = askFeature(operation, given.integer());
      if (input == Input::Needed) answer = askFeature(operation, given);
      data.set(key, inForm(form, answer ? answer : otherwise));
    });
  }
};

const Query queries[] = {
    {"on_getKingThroneQianChengCnt", "FortressController.extCnt", "ret", Form::Text, 0},
    {"on_checkServerCanJoin",
     "FortressController.checkServerCanJoin",
     "ret",
     Form::YesNo,
     {},
     Input::Needed,
     "serverId"},
    {"on_getKingThroneServerId", "FortressController.getKingThroneServerId", "serverId", Form::Text, "0"},
    {"on_getFortressStageName", "FortressController.getFortressStageName", "name", Form::Text, "", Input::Integer,
     "stage"},
    {"on_canJoinWKActivity", "FortressController.canJoinWKActivity", "ret", Form::YesNo},
    {"on_getHealEff", "FortressController.m_healEff", "ret", Form::Text, 0},
    {"on_getMaxAllot", "FortressController.m_maxAllot", "ret", Form::Text, 999999999},
    {"on_getOpenLevel", "FortressController.openLevel", "ret", Form::Text, 0},
    {"on_check_isRecallOpen", "RecallController.isRecallOpen", "open", Form::Flag},
    {"on_check_isShouldShowRecallPop", "RecallController.isCanRwdToday", "show", Form::Flag},
    {"isManualVisible", "ManualManager.isManualVisible", "manual", Form::TrueFalse},
    {"isManualShowInMainCity", "ManualManager.isManualShowInMainCity", "manual", Form::TrueFalse},
};

const HostEvent throneBattle{"on_isInNewThroneBattle", [](Value& data, const std::string&) {
                               constexpr int battle = 8;
                               if (!data.isDictionary()) return;
                               data.set("ret",
                                        askFeature("FortressController.getCurStage").integer() == battle ? "1" : "0");
                             }};

const HostEvent effectCondition{"on_isSpeEffNumConditionOk", [](Value& data, const std::string&) {
                                  if (!data["num"]) return;
                                  const Value met =
                                      host("CCCommonUtilsForLua").call("isSpeEffNumConditionOk", data["num"]);
                                  if (met.flag()) data.set("ret", "1");
                                }};

}  // namespace

}  // namespace kingdom
