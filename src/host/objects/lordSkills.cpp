/*
 * Builds the lord's skill trees from the sample data and answers the operations that read and
 * change them. lordOf lays out a tree for each line on each page and puts the finished record back
 * into the host's data, so the operations share one set of skill records and a level set by one is
 * seen by the next. Skills are found by page, then line, then skill id, under "generalSkillMaps".
 * Operations of the lord and of a skill fetch him through lordOf, while several of the manager's
 * take him as their first argument. Points spent are not stored but summed from the levels.
 */
#include <algorithm>

#include "game/talents/talents.h"
#include "host/objects/answers.h"
#include "host/objects/lord.h"

namespace kingdom {

namespace {

// Both lordOf and addGeneralAbility walk these keys, so a line has a tree of its own on each page
// and its levels differ by page.
constexpr const char* pages[] = {"0", "1"};

// The highest level comes from the skill's row, not from the caller. isLocked compares "level"
// with it, so both must stand in the record as integers.
Value skillRecord(const ReferenceHost& host, const std::string& id, std::int64_t level) {
  return make<HostRecord>("GeneralSkillInfo",
                          Value{{"skillId", id}, {"level", level}, {"maxLevel", rowOf(host, id)["max_lv"].integer()}});
}

/// The skills of a line, in the tree that its row lays out.
Value makeLine(const ReferenceHost& host, const std::string& line, const Value& levels) {
  // The level of each skill is looked up by its id in the levels given. addGeneralAbility gives
  // none, since nothing has been spent on a line that was just added.
  Value skills = Value::dictionary();
  const Value row = rowOf(host, line);
  for (const auto& place : layOutTalents(row["skill"].text(), row["position"].text(), row["relation"].text())) {
    const Value skill = skillRecord(host, place.id, levels[place.id].integer());
    // The ids of the skills that this one leads to. isLocked finds the parents of a skill by
    // searching these lists, so a skill left out here would count as a first one and be open at
    // once.
    Value next = Value::list();
    for (const auto& opened : place.next) next.add(opened);
    skill.setProperty("x", place.column);
    skill.setProperty("y", place.row);
    skill.setProperty("next", next);
    skills.set(place.id, skill);
  }
  return skills;
}

// Page and line are read as text because the maps have text keys. checkSkillActivating passes the
// page as an integer, and 0 must find the same page as "0".
Value lineOn(const Value& lord, const Value& page, const Value& line) {
  return lord.getProperty("generalSkillMaps")[page.text()][line.text()];
}

/// The line of a skill on a page, or nothing.
std::string lineWith(const Value& lord, const Value& page, const Value& skill) {
  // The lines are searched in turn and the first that holds the skill is the answer. The empty
  // text stands for a skill that is not on this page, which isLocked relies on.
  for (const auto& [line, skills] : lord.getProperty("generalSkillMaps")[page.text()].entries()) {
    if (skills.has(skill.text())) return line;
  }
  return {};
}

// A level costs one point, so the levels are simply added: skills at levels 2, 0 and 3 make 5
// points.
std::int64_t spent(const Value& lord, const Value& page, const Value& line) {
  std::int64_t points = 0;
  for (const auto& skill : lineOn(lord, page, line).entries()) points += skill.second.getProperty("level").integer();
  return points;
}

// The caller need not know the line, as it is found from the skill. A skill that is not on the
// page has no record and counts as not learnt.
bool isLearnt(const Value& lord, const Value& page, const Value& skill) {
  const Value record = lineOn(lord, page, lineWith(lord, page, skill))[skill.text()];
  return record && record.getProperty("level").integer() > 0;
}

/// A skill opens when one that leads to it is at its highest level. The first leads itself.
bool isLocked(const Value& lord, const Value& page, const Value& skill) {
  const std::string line = lineWith(lord, page, skill);
  // Starts as true for a skill on the page and is cleared by a parent that is not yet full. A
  // parent at 5 of 5 opens the skill at once, even if another stands at 1 of 5; with only the
  // parent at 1 of 5 it stays locked. With no parent it is open, and a skill that is not on the
  // page is locked.
  bool isFirst = !line.empty();
  for (const auto& entry : lineOn(lord, page, line).entries()) {
    const Value& parent = entry.second;
    if (std::ranges::count(parent.getProperty("next").items(), Value(skill.text())) == 0) continue;
    if (parent.getProperty("level") == parent.getProperty("maxLevel")) return false;
    isFirst = false;
  }
  return !isFirst;
}

// Mind the order of arguments: the first three operations get the skill or line first and the page
// second, while the helpers take the page first. resetGsmLevel gets the page first.
const HostOperations lord{
    "GeneralInfo",
    {
        {"checkHaveStudy",
         [](ReferenceHost& host, const HostCall& call) -> Value { return isLearnt(lordOf(host), call[1], call[0]); }},
        {"getAbilityBySkillId",
         [](ReferenceHost& host, const HostCall& call) -> Value { return lineWith(lordOf(host), call[1], call[0]); }},
        {"getUsePoint",
         [](ReferenceHost& host, const HostCall& call) -> Value { return spent(lordOf(host), call[1], call[0]); }},
        {"resetGsmLevel",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The records stay in the tree and only their levels fall to 0. As spent points are
           // summed from the levels, this alone gives the points back.
           for (const auto& skill : lineOn(lordOf(host), call[0], call[1]).entries())
             skill.second.setProperty("level", 0);
           return {};
         }},
        {"setAbilityByIdx",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           for (const auto& line : call[0].items()) {
             for (const auto& [id, level] : line.entries()) {
               // Each entry of the line is tried as a skill, its own "id" included; that one finds
               // no record and is passed over. {"id": "50000", "600100": 2} thus sets only skill
               // 600100, to level 2.
               if (const Value skill = lineOn(lordOf(host), call[1], line["id"])[id])
                 skill.setProperty("level", level.integer());
             }
           }
           return {};
         }},
    }};

const HostOperations skill{
    "GeneralSkillInfo",
    {
        {"create", [](ReferenceHost& host,
                      const HostCall& call) { return skillRecord(host, call[0].text(), call[1].integer()); }},
        {"isLocked",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Only the page is an argument; the skill is the record on which the operation is
           // called.
           return isLocked(lordOf(host), call[0], call.self->getProperty("skillId"));
         }},
    }};

/// When a skill can be used again: {"skillTimers": {"603100": {"endTime": 0, "effectEndTime": 0, "stat": 1}}}.
Value timerOf(ReferenceHost& host, const Value& skill) {
  // The entry is looked up anew at each call, so a timer stored by updateOneSkillCDInfo is found
  // by the next question. A skill without an entry gets nothing rather than an empty record.
  const Value timer = host.data["skillTimers"][skill.text()];
  return timer ? Value(make<HostRecord>("SkillCDInfo", timer)) : Value();
}

const HostOperations manager{
    "GeneralManager",
    {
        {"addGeneralAbility",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // This counts on a copied Value sharing its list with the original: the addition is
           // made through a temporary copy and must reach the lord's own list. The maps below are
           // changed in the same way.
           Value(call[0].getProperty("ability")).add(call[1]);
           for (const char* page : pages)
             Value(call[0].getProperty("generalSkillMaps")[page])
                 .set(call[1].text(), makeLine(host, call[1].text(), {}));
           return {};
         }},
        {"checkSkillActivating",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value owner = lordOf(host);
           // A learnt skill is ready when its "stat" is 1 and both end times are below 1; they are
           // not compared with a clock. With {"endTime": 0, "effectEndTime": 0, "stat": 1} it is
           // ready, with an "endTime" of 50 it is not, and neither is a skill without a timer.
           const Value timer = host.data["skillTimers"][call[0].text()];
           return owner && isLearnt(owner, owner.getProperty("curMapIdx").integer(), call[0]) &&
                  timer["stat"].integer() == 1 && timer["endTime"].integer() < 1 &&
                  timer["effectEndTime"].integer() < 1;
         }},
        {"getSkillCDInfoById",
         [](ReferenceHost& host, const HostCall& call) -> Value { return timerOf(host, call[0]); }},
        {"getTotalFreeSkillPoint",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // Only the lines of the page asked about are counted, so the same points can be spent
           // anew on each page. Of 12 points, with levels 2 and 3 on page "0", 7 are free there,
           // and 12 on a page where nothing is learnt.
           std::int64_t points = call[0].getProperty("points").integer();
           for (const auto& line : call[0].getProperty("generalSkillMaps")[call[1].text()].entries())
             points -= spent(call[0], call[1], line.first);
           return points;
         }},
        {"removeGeneralAbility",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The list is built anew without the line instead of being changed while it is walked.
           // Ids are compared as text, so it does not matter whether either side is a number.
           Value left = Value::list();
           for (const Value& line : call[0].getProperty("ability").items()) {
             if (line.text() != call[1].text()) left.add(line);
           }
           call[0].setProperty("ability", left);
           Value(call[0].getProperty("generalSkillMaps")[call[2].text()]).set(call[1].text(), {});
           return {};
         }},
        {"resetGeneralAbility",
         [](ReferenceHost&, const HostCall& call) -> Value {
           call[0].setProperty("abilityToChoose", call[1]);
           return {};
         }},
        {"resetGeneralSkillEffectValue", heard},
        {"resetSkillCDMap", heard},
        {"saveSkillFail",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value skill = lineOn(lordOf(host), call[2], call[0])[call[1].text()];
           // Takes back one level, but never goes below 0: 3 becomes 2, and 0 stays 0.
           if (skill) skill.setProperty("level", std::max<std::int64_t>(skill.getProperty("level").integer() - 1, 0));
           return {};
         }},
        {"updateOneSkillCDInfo",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The sample data may have no timers at all, and the dictionary must be there before an
           // entry can be set in it.
           if (!host.data.has("skillTimers")) host.data.set("skillTimers", Value::dictionary());
           Value timer{{"endTime", call[0]["endTime"].integer()},
                       {"effectEndTime", call[0]["effectEndTime"].integer()},
                       {"stat", call[0]["stat"].integer()}};
           Value(host.data["skillTimers"]).set(call[0]["skillId"].text(), timer);
           return {};
         }},
    }};

}  // namespace

// The first call finds a dictionary, builds the record and stores it in its place. Later calls
// find something that is no longer a dictionary and return it as it is, which keeps the levels
// changed since. Building it afresh each time would undo them.
Value lordOf(ReferenceHost& host) {
  const Value described = host.data["lord"];
  if (!described.isDictionary()) return described;
  Value maps = Value::dictionary();
  for (const char* page : pages) {
    Value lines = Value::dictionary();
    for (const Value& line : described["ability"].items())
      lines.set(line.text(), makeLine(host, line.text(), described["levels"][page]));
    maps.set(page, lines);
  }
  // The maps are added to a copy, so the dictionary that describes the lord does not get them
  // itself.
  Value properties = described.copy();
  properties.set("generalSkillMaps", maps);
  const Value record = make<HostRecord>("GeneralInfo", properties);
  host.data.set("lord", record);
  return record;
}

}  // namespace kingdom
