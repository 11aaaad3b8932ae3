// The sample data's "quests" are the controller's properties: {"currentAchList": {"2900101": {...}}, "m_stageNum": 9}.
// Beside them stands the quest that the game advises, {"itemId": "2900201", "para1": "4"}, and the one that follows it.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

Value record(const Value& quest) { return make<HostRecord>("QuestInfo", quest); }

// The properties are put together anew at each call. Quests inside a list or a dictionary become
// QuestInfo records, one level deep, while plain values such as m_stageNum pass as they are.
Value controller(ReferenceHost& host, const HostCall&) {
  Value properties = Value::dictionary();
  for (const auto& [name, value] : host.data["quests"].entries()) {
    Value shown = value;
    if (value.isList()) {
      shown = Value::list();
      for (const auto& quest : value.items()) shown.add(record(quest));
    } else if (value.isDictionary()) {
      shown = Value::dictionary();
      for (const auto& [id, quest] : value.entries()) shown.set(id, record(quest));
    }
    properties.set(name, shown);
  }
  return make<HostRecord>("QuestController", properties);
}

/// What was claimed leaves the list, or gives way to the next advice, and counts for the stage.
void claim(ReferenceHost& host, const std::string& id) {
  Value quests = host.data["quests"];
  Value running = quests["currentAchList"];
  // Read before the entry is cleared, since its reward is still needed below.
  Value claimed = running[id];
  running.set(id, {});
  // The advised quest goes before a running one of the same id, and its reward is the one paid.
  // The following quest then moves up and leaves its own place empty, so claiming that one as well
  // ends the advice.
  if (host.data["recommendedQuest"]["itemId"].text() == id) {
    claimed = host.data["recommendedQuest"];
    host.data.set("recommendedQuest", host.data["followingQuest"]);
    host.data.set("followingQuest", {});
  }
  // Lands in credit of RewardController.cpp, which books the items.
  kingdom::host("RewardController").call("retReward", claimed["reward"]);
  // The stage counts up, say from 9 to 10, before the notice goes out, so that whoever hears it
  // reads the new state.
  quests.set("m_stageNum", quests["m_stageNum"].integer() + 1);
  host.notifications.post("questStateUpdate", true);
}

const HostOperations questController{
    "QuestController",
    {
        {"getInstance", controller},
        {"getRecommendQuest",
         [](ReferenceHost& host, const HostCall&) -> Value {
           const Value& quest = host.data["recommendedQuest"];
           // Once the last advice is claimed there is no quest left, and the answer is nothing
           // rather than an empty record.
           return quest ? record(quest) : Value();
         }},
        {"getReward",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The id is taken out of the call now, by value, because the claim runs later. The host
           // is held by reference and has to outlive the wait.
           answerLater([&host, id = call[0].text()] { claim(host, id); });
           return {};
         }},
        {"getStageRDById",
         [](ReferenceHost& host, const HostCall& call) { return host.data["cachedRewards"][call[0].text()]; }},
        {"goToQuestTarget", heard},
        {"isStageRDExist",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["cachedRewards"].has(call[0].text());
         }},
        {"startGetRewardById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           answerLater([&host, id = call[0].text()] {
             if (!host.data.has("cachedRewards")) host.data.set("cachedRewards", Value::dictionary());
             // The reward is stored before the notice, so that a listener can fetch it at once
             // with getStageRDById.
             Value(host.data["cachedRewards"]).set(id, host.data["rewards"][id]);
             host.notifications.post("get.rt.reward.info", id);
           });
           return {};
         }},
        {"startGetStageRd",
         [](ReferenceHost& host, const HostCall&) -> Value {
           answerLater([&host] {
             Value quests = host.data["quests"];
             quests.set("m_stageRdId", quests["nextStage"]);
             host.notifications.post("quest.stage.update");
           });
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
