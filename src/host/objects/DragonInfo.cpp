/*
 * Answers calls on two kinds of record, DragonInfo and DragonSkillInfo, through tables that pair
 * an operation name with a function. Plain fields are read from the record the call is made on,
 * while names, limits and qualities come from table rows found through its itemId or skillId.
 * Where more of the dragon is needed, its entry is looked up again by uuid. Values are read when
 * the call is made, not when the tables are built.
 */
#include "CommonLib/externPlus.h"
#include "host/objects/dragonRecords.h"

namespace kingdom {

namespace {

using namespace dragonRecords;

/// A time of the record, in seconds.
HostOperation secondsOf(const char* name) {
  // Divides by 1000, so a stored 90000 is answered as 90. Only the pointer to the name is
  // captured, so it must outlive the table, as a string literal does.
  return [name](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty(name).number() / 1000; };
}

/// What the table says of the level or the kind of a dragon, or of a skill.
HostOperation fromRow(Value (*row)(const ReferenceHost&, const Value&), const char* field) {
  return [=](ReferenceHost& host, const HostCall& call) -> Value {
    // The row function is given just these two ids, not the whole record, so one that reads
    // another field has to be called with recordOf instead.
    const Value record{{"itemId", call.self->getProperty("itemId")}, {"skillId", call.self->getProperty("skillId")}};
    return row(host, record)[field];
  };
}

// Goes by uuid to the host's own entry for the dragon, because the operations that use it pass on
// a whole entry, not single properties.
Value recordOf(const ReferenceHost& host, const HostCall& call) {
  return dragonOf(host, call.self->getProperty("uuid"));
}
HostOperation ofTrip(const char* field) {
  return [field](ReferenceHost&, const HostCall& call) { return call.self->getProperty("travelInfo")[field]; };
}

const HostOperations dragonInfo{"DragonInfo",
                                {
                                    {"getBaseId", fromRow(levelRow, "base_id")},
                                    {"getExp", property("exp")},
                                    {"getExploreEndTime",
                                     [](ReferenceHost&, const HostCall& call) -> Value {
                                       // The same conversion as secondsOf, written out because the
                                       // time lies inside travelInfo and secondsOf reads only
                                       // top-level properties.
                                       return call.self->getProperty("travelInfo")["travelEndTime"].number() / 1000;
                                     }},
                                    {"getExploreReward", ofTrip("rewardItems")},
                                    {"getExploreState", ofTrip("travelState")},
                                    {"getHatchFinishTime", secondsOf("incubateEndTime")},
                                    {"getInMarch", property("inMarch")},
                                    {"getIntimacy", property("friendly")},
                                    {"getIntimacyCDEndTime",
                                     [](ReferenceHost& host, const HostCall& call) -> Value {
                                       return cooldownEnd(recordOf(host, call), call[0].integer());
                                     }},
                                    {"getIntimacyTopLimit", fromRow(levelRow, "friendship")},
                                    {"getIntimacyTypeAvailable",
                                     [](ReferenceHost& host, const HostCall& call) -> Value {
                                       return isExchangeOpen(host, recordOf(host, call), call[0].integer());
                                     }},
                                    {"getItemId", property("itemId")},
                                    {"getLevel", fromRow(levelRow, "level")},
                                    {"getName", fromRow(kindRow, "name")},
                                    {"getNickName", property("nickName")},
                                    {"getOrder", fromRow(kindRow, "order")},
                                    {"getPower", property("power")},
                                    {"getSkill", property("skillInfo")},
                                    {"getSkillUnlockLevel",
                                     [](ReferenceHost& host, const HostCall& call) {
                                       // The column holds a value for each skill position, and the
                                       // argument picks one of them.
                                       return entryOf(kindRow(host, recordOf(host, call))["skill_unlock_lv"],
                                                      call[0].integer());
                                     }},
                                    {"getState", property("dragonState")},
                                    {"getUseFlag", property("useFlag")},
                                    {"getUuid", property("uuid")},
                                }};

/// What the skill does at its level.
Value describe(ReferenceHost& game, const HostCall& call) {
  // The host parameter is called game here because the name host would hide the function host()
  // that is called below.
  const std::string id = call.self->getProperty("skillId").text();
  const std::string text = rowOf(game, id)["desc"].text();
  const Value level = call.self->getProperty("level");
  // A skill without a text gives an empty string, and the controller is then not asked for the
  // value to put in.
  return text.empty() ? "" : getLang(text, host("DragonController").call("getDragonSkillDescValue", id, level));
}

const HostOperations dragonSkillInfo{
    "DragonSkillInfo",
    {
        {"getBelongId",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The test is for presence, so a "belongs" column that is there wins even when its
           // value is empty.
           const Value& row = rowOf(host, call.self->getProperty("skillId").text());
           return row.has("belongs") ? row["belongs"] : row["skill_learn_object"];
         }},
        {"getDescription", describe},
        {"getExp", property("exp")},
        {"getIndex",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const Value index = call.self->getProperty("index");
           // An index that tests false is answered as -1, so the caller still gets a number.
           return index ? index : Value(-1);
         }},
        {"getItemId", property("skillId")},
        {"getLevel", property("level")},
        {"getMaxLv", fromRow(skillRow, "maxlv")},
        {"getOwnerId", property("ownerId")},
        {"getQuality", fromRow(skillRow, "quality")},
        {"getSpecialFlag",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Turns the type into a yes or no: type 2 gives 1, and any other type gives 0.
           return rowOf(host, call.self->getProperty("skillId").text())["type"].integer() == 2 ? 1 : 0;
         }},
        {"getState",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The state is derived from the owner alone: 1 while ownerId is empty, 2 once it is
           // filled.
           return call.self->getProperty("ownerId").text().empty() ? 1 : 2;
         }},
        {"getStrenLevel", property("strenLevel")},
        {"getTotalExp", property("totalExp")},
        {"getUuid", property("uuid")},
    }};

}  // namespace

}  // namespace kingdom
