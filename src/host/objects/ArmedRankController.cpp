// Military ranks. The sample data's "armedRank" is how the player stands, by the names of its properties: {"level": 3,
// "armedHonor": 500, "prizeReceived": true}; replies change it by the same names. "armedLevels" name and picture the
// levels, "armedSkills" are the skills and "armedEffects" the texts of statuses, each by id.

#include "host/objects/answers.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

// Creates the entry when it is missing, so that callers have a stored dictionary to write into and
// not an empty value.
Value dictionary(ReferenceHost& host, const char* name) {
  if (!host.data.has(name)) host.data.set(name, Value::dictionary());
  return host.data[name];
}

/// A reply may tell of the player, of the way to the next level, and of skills: {"skills": {"91001": {"level": 2}}}.
Value takeReply(ReferenceHost& host, const HostCall& call) {
  // Merges into what is known: a reply of {"level": 4} changes the level and leaves an
  // "armedHonor" of 500 alone.
  Value rank = dictionary(host, "armedRank");
  for (const char* name :
       {"level", "armedPoint", "armedHonor", "armedPointLastWeek", "armedRankLastWeek", "prizeReceived"}) {
    if (call[0].has(name)) rank.set(name, call[0][name]);
  }
  // The share of the way to the next level is worked out only when the reply has "nextRankExp";
  // otherwise the earlier "armedExpPercent" stays.
  if (call[0].has("nextRankExp"))
    rank.set("armedExpPercent", ratio(call[0]["rankingExp"].number(), call[0]["nextRankExp"].number()));
  const Value skills = call[0]["skills"];
  for (const auto& [id, told] : skills.entries()) {
    // Sets just the names that were told, so a new "level" for 91001 leaves that skill's "name"
    // and "desc" as they were.
    Value skill = dictionary(host, "armedSkills")[id];
    for (const auto& [name, value] : told.entries()) skill.set(name, value);
  }
  return {};
}

// Makes new records at each call, keyed by skill id, so two calls do not return the same objects.
Value skillRecords(ReferenceHost& host, const HostCall&) {
  Value records = Value::dictionary();
  const Value skills = host.data["armedSkills"];
  for (const auto& [id, skill] : skills.entries()) records.set(id, make<HostRecord>("ArmedSkillInfo", skill));
  return records;
}

// The layer's way in to the ranks: updateArmedRankData changes the stored data through takeReply,
// and the getters read the same entries. Level names and icons are found by the text of the first
// argument.
const HostOperations controller{
    "ArmedRankController",
    {
        {"getArmedLevelIcon",
         [](ReferenceHost& host, const HostCall& call) { return host.data["armedLevels"][call[0].text()]["icon"]; }},
        {"getArmedLevelName",
         [](ReferenceHost& host, const HostCall& call) { return host.data["armedLevels"][call[0].text()]["name"]; }},
        {"getArmedPrizeArr", entry("armedPrizes")},
        {"getArmedRankInfo",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // Through dictionary() the record has something to stand on even before the sample data
           // or a reply tell of a rank.
           return make<HostRecord>("ArmedRankInfo", dictionary(host, "armedRank"));
         }},
        {"getArmedSkillDic", skillRecords},
        {"getEffectInfoByStatus",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The stored effect is a bare text, so it is wrapped under "desc", the name that
           // getDescFinal reads. A status without a text gives an empty value.
           const Value text = host.data["armedEffects"][call[0].text()];
           return text ? Value(make<HostRecord>("ArmedEffectInfo", Value{{"desc", text}})) : Value();
         }},
        {"getInstance", instance("ArmedRankController")},
        {"updateArmedBuffArr", heard},
        {"updateArmedPrizeArr",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Replaces the whole list, unlike takeReply, which merges. getArmedPrizeArr reads this
           // same entry.
           host.data.set("armedPrizes", call[0]);
           return {};
         }},
        {"updateArmedRankData", takeReply},
    }};

// These property names must match those that takeReply writes; "armedExpPercent" is the one it
// calculates and does not copy.
const HostOperations rank{"ArmedRankInfo",
                          {
                              {"getArmedExpPercent", property("armedExpPercent")},
                              {"getArmedHonor", property("armedHonor")},
                              {"getArmedPoint", property("armedPoint")},
                              {"getArmedPointLastWeek", property("armedPointLastWeek")},
                              {"getArmedRankLastWeek", property("armedRankLastWeek")},
                              {"getLevel", property("level")},
                              {"getPrizeReceived", property("prizeReceived")},
                          }};

// Reads the entries of one skill in "armedSkills", so a name changed in a reply must be spelt as
// it is here.
const HostOperations skill{"ArmedSkillInfo",
                           {
                               {"getCostValue", property("costValue")},
                               {"getDesc", property("desc")},
                               {"getLevel", property("level")},
                               {"getName", property("name")},
                               {"getNeedLevel", property("needLevel")},
                               {"getPic", property("pic")},
                           }};

// Answers for the records made by getEffectInfoByStatus, whose one property is "desc".
const HostOperations effect{"ArmedEffectInfo", {{"getDescFinal", property("desc")}}};

}  // namespace

}  // namespace kingdom
