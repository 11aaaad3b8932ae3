/*
 * Answers the activity calls of the game's Lua layer from the sample data: ids, details, pages,
 * the resource battle and the screen to open. Activities are kept under "activities" by id, and
 * activityObject turns an entry into the object that getActObj hands out and requestDetails sends
 * with its events. Where the layer makes no object, a record of kind "ActivityEventObj" stands in,
 * and the second table answers its calls from its properties. Stages follow the world clock, while
 * checkIsToday follows the server's.
 */
#include "CommonLib/hostEvents.h"
#include "game/controller/activityStage.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// What the sample data's "resBattle" say; of a level or kind, when one is asked for.
HostOperation resBattle(const char* name) {
  return [name](ReferenceHost& host, const HostCall& call) {
    const Value& answer = host.data["resBattle"][name];
    // With no argument the entry itself is the answer; with one, its text is the key inside the
    // entry. So getLeftCntByResLv called with 3 reads "leftByLevel" and then "3".
    return call.arguments.size() == 0 ? answer : answer[call[0].text()];
  };
}

/// The object of an event that the game holds. The layer makes those of the kinds that it draws; the game keeps them.
Value activityObject(ReferenceHost& host, const std::string& id) {
  // An id without a dictionary comes back just as it was found, before any event is fired.
  Value event = host.data["activities"][id];
  if (!event.isDictionary()) return event;
  if (!event.has("object")) {
    // While the layer handles the event below it may ask for this same activity. The mark ends
    // that inner call with an empty value; without it the two would call each other endlessly.
    if (event.has("isMaking")) return {};  // and does not hold it before it is there
    // The copy is taken before the mark is set, so the layer's "params" do not carry "isMaking".
    const Value request{{"params", event.copy()}};
    event.set("isMaking", true);
    onFireEvent("on_createActLuaObj", request);
    // The handler answers by writing "obj" into the request. Storing it in the event lets later
    // calls skip the making, so callers share one object.
    event.set("object", request["obj"]).set("isMaking", {});
  }
  // If the handler gave no object, a record over the event's own entries is returned.
  return event.has("object") ? event["object"] : Value(make<HostRecord>("ActivityEventObj", event));
}

/// The event that opens the screen of a type of activity.
const char* openerOf(std::int64_t type) {
  using namespace ActivityType;
  constexpr int luckyEggs = 29;  // only in the sample
  // Type 29 thus opens "open_ActivityViewPlus", and a type named in neither test falls through to
  // "on_open_ActivityUI".
  if (type == Common || type == ResourceBattle || type == NewResourceBattle || type == luckyEggs)
    return "open_ActivityViewPlus";
  return type == Group ? "open_GroupActivityView" : "on_open_ActivityUI";
}

// Serves both getAllActivityIds and getSortedActivityIds, so the sorted list has simply the order
// of entries(). Without "activities" the answer is an empty value, not an empty list.
Value activityIds(ReferenceHost& host, const HostCall&) {
  if (!host.data.has("activities")) return {};
  Value ids = Value::list();
  for (const auto& [id, activity] : host.data["activities"].entries()) ids.add(id);
  return ids;
}

/// Each object fetches its own details.
Value requestDetails(ReferenceHost& host, const HostCall&) {
  // Going through activityObject makes objects that are not there yet. It writes inside the single
  // event, not into the table being walked.
  for (const auto& [id, event] : host.data["activities"].entries()) {
    onFireEvent("on_objForLua_requestActivityDetail", activityObject(host, id));
  }
  return {};
}

const HostOperations activityController{
    "ActivityController",
    {
        {"checkAndGetExc1Data", heard},
        {"checkAndGetExc2Data", heard},
        {"checkIsToday",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Whole-number division gives the day's number, so days change at multiples of 86400:
           // 86399 is in day 0 and 86400 in day 1.
           constexpr std::int64_t day = 86400;
           return call[0].integer() / day == host.clocks.serverSeconds() / day;
         }},
        {"getActObj", [](ReferenceHost& host, const HostCall& call) { return activityObject(host, call[0].text()); }},
        {"getActPageInfo",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // An id without a page gives an empty value, so the caller can test for it before
           // asking the record anything.
           const Value& page = host.data["activityPageInfo"][call[0].text()];
           return page ? Value(make<HostRecord>("ActivityPageInfo", page)) : Value();
         }},
        {"getActivityDetailInfo", requestDetails},
        {"getAllActivityIds", activityIds},
        {"getBsetOneResPos", resBattle("bestTile")},
        {"getCurRdEndTime", resBattle("roundEnd")},
        {"getCurRound", resBattle("round")},
        {"getFreshInterval", resBattle("hours")},
        {"getHealEff", entry("hospitalPercent")},
        {"getHighestLv", resBattle("highestLevel")},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           // Built afresh at each call, so the record starts from what the sample data say at that
           // moment.
           Value properties{{"dragonWorldCupSeason", host.data["worldCupSeason"]},
                            {"goldBoxEndTime", host.data["goldBoxEnd"]},
                            {"hospitalLimit", host.data["hospitalLimit"]},
                            {"m_neutralState", host.data["neutralState"]},
                            {"wa_fire_k1", host.data["dragonBattleFire"]},
                            {"wb_fire_k1", host.data["battleFieldFire"]},
                            {"m_RankRwdMap", host.data["rankRewards"]},
                            {"baozangHelpArr", host.data["mineHelps"]}};
           // The player's part in the neutral land's event: "m_neutralMyRank" and so on. What the gold box costs and
           // counts: "goldBoxCostDiscount" and so on.
           for (const char* event : {"neutralEvent", "goldBox"}) {
             // These entries keep their own names and are set last, so one that shares a name with
             // a property above replaces it.
             for (const auto& [name, value] : host.data[event].entries()) properties.set(name, value);
           }
           return make<HostRecord>("ActivityController", properties);
         }},
        {"getLeftCntByResLv", resBattle("leftByLevel")},
        {"getLeftResCntByType", resBattle("leftByKind")},
        {"getMaxRound", resBattle("rounds")},
        {"getOneResPosByType", resBattle("tileByKind")},
        {"getSortedActivityIds", activityIds},
        {"getSortedActivityPageIds", entry("activityPages")},
        {"isInNewThroneBattle",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data.has("hospitalPercent"); }},
        {"openActivityView", heard},
        {"parssDragonData", heard},
        {"shouActUIById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The type picks the event, and the id travels with it as the caller gave it.
           const Value& type = host.data["activities"][call[0].text()]["type"];
           onFireEvent(openerOf(type.integer()), {{"id", call[0]}});
           return {};
         }},
        {"showEnterViewByType", heard},
        {"showRandomActPop", heard},
        {"startGetWorldBossTime", heard},
    }};

/// Whether an event is for this player; "foreign" ones are not.
Value isForPlayer(ReferenceHost&, const HostCall& call) { return !call.self->getProperty("foreign").flag(); }

const HostOperations activityEventObj{
    "ActivityEventObj",
    {
        {"getCurActivityStageAndLeftTime",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The stage is worked out at each call from the object's own "startTime" and "endTime",
           // and the enum goes out as a plain number.
           const auto now = stageAt(host.clocks.worldSeconds(), call.self->getProperty("startTime").integer(),
                                    call.self->getProperty("endTime").integer());
           return make<HostRecord>("ActivityStageInfo",
                                   Value{{"curStage", static_cast<int>(now.stage)}, {"curStageLeftTime", now.left}});
         }},
        {"getGameTickStr",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return stageText(stageAt(host.clocks.worldSeconds(), call.self->getProperty("startTime").integer(),
                                    call.self->getProperty("endTime").integer()));
         }},
        {"getcastle_level", property("castle_level")},
        {"getmerge", property("merge")},
        {"isCountryValid", isForPlayer},
        {"isServerValid", isForPlayer},
        {"parse",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // Merges into the object: names missing from the argument keep the value they had.
           for (const auto& [name, value] : call[0].entries()) call.self->setProperty(name, value);
           return {};
         }},
    }};

// The record is made under the kind "ActivityEventObj", so the table above answers its calls. It
// starts without properties, and parse fills them in.
const HostOperations activityEventObjForLua{
    "ActivityEventObjForLua",
    {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("ActivityEventObj"); }}}};

}  // namespace

}  // namespace kingdom
