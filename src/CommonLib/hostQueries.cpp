// What the game asks of features that are still to come: an event each, answered by writing into its dictionary.

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {

enum class Form { Text, YesNo, TrueFalse, Flag, Thing };

Value inForm(Form form, const Value& answer) {
  switch (form) {
    case Form::YesNo: return answer.flag() ? "1" : "0";
    case Form::TrueFalse: return answer.flag() ? "true" : "false";
    case Form::Flag: return answer.flag();
    case Form::Thing: return answer;
    default: return answer.text();
  }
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
    {"on_getKingThroneQianChengCnt", "FortressController.extCnt", "ret", Form::Text, 0},
    {"on_getKingThroneServerId", "FortressController.getKingThroneServerId", "serverId", Form::Text, 0},
    {"on_getFortressStageName", "FortressController.getFortressStageName", "name", Form::Text, "", "stage"},
    {"on_canJoinWKActivity", "FortressController.canJoinWKActivity", "ret", Form::YesNo, false},
    {"on_getHealEff", "FortressController.m_healEff", "ret", Form::Text, 0},
    {"on_getMaxAllot", "FortressController.m_maxAllot", "ret", Form::Text, 999999999},
    {"on_getOpenLevel", "FortressController.openLevel", "ret", Form::Text, 0},
    {"isManualVisible", "ManualManager.isManualVisible", "manual", Form::TrueFalse, false},
    {"isManualShowInMainCity", "ManualManager.isManualShowInMainCity", "manual", Form::TrueFalse, false},
    {"funNoFinishIconFlag", "DailyTaskController.getNoFinishIconFlag", "ret", Form::Flag, false},
    {"getDailyTaskNode", "DailyTaskView.create", "dailytask", Form::Thing},
};

const HostEvent canJoin{"on_checkServerCanJoin", [](Value& data, const std::string&) {
                          const Value server = data["serverId"];
                          if (!server) return;
                          const bool can = askFeature("FortressController.checkServerCanJoin", server).flag();
                          data.set("ret", can ? "1" : "0");
                        }};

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
