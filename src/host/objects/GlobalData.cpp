/*
 * Builds the player's record and the records that hang from it out of the sample data, and answers
 * questions about time, rewards, armies and modules. The shared operation is the main path: it
 * fills the player entry with sub-records and lists, then wraps that entry as GlobalData.
 * getPlayerInfo wraps the same entry as PlayerInfo, so both views share their properties. Rewards
 * take two steps: a request stores the reward later and posts a message, after which
 * getCachedRewardData can read it.
 */
#include "host/objects/answers.h"
#include "host/objects/lord.h"

namespace kingdom {

namespace {

/// Makes an entry of the player's record a record of its own, when it is not one yet.
void makeRecord(Value& player, const char* name, const char* kind) {
  // The test keeps a record made by an earlier call. Without it, each call would wrap the record
  // in another one and drop the identity that callers may hold.
  if (!player[name].isObject()) player.set(name, make<HostRecord>(kind, player[name]));
}

// Makes new records under the same ids on every call, so the lists follow the tables but their
// records are not the ones handed out before.
Value records(const char* kind, const Value& all) {
  Value list = Value::dictionary();
  for (const auto& [id, properties] : all.entries()) list.set(id, make<HostRecord>(kind, properties));
  return list;
}

/// What the player has of a resource that may be bound: "lWood" and "lWood_bind".
HostOperation total(const char* property) {
  // The name is copied into a string because "_bind" is appended to it at each call.
  return [name = std::string(property)](ReferenceHost&, const HostCall& call) -> Value {
    // With lWood at 300 and lWood_bind at 50, totalWood answers 350.
    return call.self->getProperty(name).integer() + call.self->getProperty(name + "_bind").integer();
  };
}

const HostOperations resourceInfo{"ResourceInfo",
                                  {
                                      {"totalFood", total("lFood")},
                                      {"totalIron", total("lIron")},
                                      {"totalStone", total("lStone")},
                                      {"totalWood", total("lWood")},
                                  }};

/// The player's record: its properties are the sample data's "player", which writing changes too.
const HostOperations globalData{
    "GlobalData",
    {
        // The sample game keeps one clock, so a server time is the client's.
        {"changeTime", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"checkAndRequestRewardData",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The id is copied because the call is over when the answer runs. The host is held by
           // reference and must still exist then.
           answerLater([&host, id = call[0].text()] {
             if (!host.data.has("cachedRewards")) host.data.set("cachedRewards", Value::dictionary());
             // The reward is stored before the message is posted, so a listener that reads the
             // cache at once finds it.
             Value(host.data["cachedRewards"]).set(id, host.data["rewards"][id]);
             host.notifications.post("MSG_GET_REWARD_DETAIL_BACK", id);
           });
           return {};
         }},
        {"checkHasBindWeibo",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["hasBoundAccount"].flag(); }},
        {"checkModelAllow",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return !host.data["forbiddenModules"][call[0].text()].flag();
         }},
        {"getArmyInfoById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const std::string id = call[0].text();
           // Armies are looked in first and traps serve as the fallback, so an id that stands in
           // both is answered from the armies.
           const Value army = host.data[host.data["armies"].has(id) ? "armies" : "traps"][id];
           return army ? Value(make<HostRecord>("ArmyInfo", army)) : Value();
         }},
        {"getCachedRewardData",
         [](ReferenceHost& host, const HostCall& call) { return host.data["cachedRewards"][call[0].text()]; }},
        {"getEndTimeByStatus",
         [](ReferenceHost& host, const HostCall& call) { return host.data["statusEnds"][call[0].text()]; }},
        {"getPlayerInfo",
         [](ReferenceHost& host, const HostCall&) -> Value {
           Value player = host.data["player"];
           if (!player) return {};
           // The alliance record is made here and not in shared, so it becomes a record only once
           // the player's info has been asked for.
           makeRecord(player, "allianceInfo", "AllianceInfo");
           return make<HostRecord>("PlayerInfo", player);
         }},
        {"getTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.milliseconds(); }},
        {"getTimeStamp", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.serverSeconds(); }},
        {"getTimeZone", [](ReferenceHost& host, const HostCall&) { return host.data["timeZone"]; }},
        {"getWorldTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.worldSeconds(); }},
        {"renewTime", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"shared",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // The entry must exist before it is fetched, so that what is set on player below lands
           // in the sample data.
           if (!host.data.has("player")) host.data.set("player", Value::dictionary());
           Value player = host.data["player"];
           makeRecord(player, "generalConfig", "GeneralConfig");
           makeRecord(player, "rankListInfo", "RankListInfo");
           makeRecord(player, "resourceInfo", "ResourceInfo");
           makeRecord(player, "sacrificeInfo", "SacrificeInfo");
           makeRecord(player, "scienceInfo", "ScienceInfo");
           // Must follow the makeRecord for scienceInfo, since setProperty needs a record there.
           // The map is made anew each time and so follows "researched".
           player["scienceInfo"].setProperty("infoMap", records("Science", host.data["researched"]));
           makeRecord(player, "worldConfig", "WorldConfig");
           // Unlike the sub-records above, this list and those below are replaced at every call,
           // so changes to their tables show up at the next one.
           player.set("allQueuesInfo", records("QueueInfo", host.data["buildQueues"]));
           player.set("armyList", records("ArmyInfo", host.data["armies"]));
           // Without a lord, generals is left as it was.
           if (const Value lord = lordOf(host)) player.set("generals", {{"lord", lord}});
           if (host.data.has("monthCards"))
             player.set("monthCardInfoList", records("MonthCardInfo", host.data["monthCards"]));
           player.set("fortList", records("ArmyInfo", host.data["traps"]));
           player.set("treatList", records("ArmyInfo", host.data["hospital"]));
           return make<HostRecord>("GlobalData", player);
         }},
        {"toTable",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // Gives a dictionary with one entry, the property asked for under its own name.
           return {{call[0].text(), call.self->getProperty(call[0].text())}};
         }},
    }};

// The alliance id is passed through text and the membership through flag, so callers get a string
// and a truth value whatever form the data has.
const HostOperations playerInfo{
    "PlayerInfo",
    {
        {"getAllianceId",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("allianceId").text(); }},
        {"getBodyPic", property("bodyPic")},
        {"getPic", property("pic")},
        {"getRegCountry", [](ReferenceHost&, const HostCall& call) { return call.self->getProperty("regCountry"); }},
        {"isInAlliance",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("isInAlliance").flag(); }},
    }};

}  // namespace

}  // namespace kingdom
