// The city's buildings stand in the sample data's "buildings", by their keys:
// {"419000001": {"name": "Wall", "level": 12, "starNum": 1, "starRate": 40, "para": ["500"]}}.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

// The type is the key without its last three digits: 419000001 / 1000 gives 419000 by integer
// division.
std::int64_t typeOf(const std::string& key) { return Value(key).integer() / 1000; }

Value buildingRecord(const ReferenceHost& host, const std::string& key) {
  // The building is a handle on the sample data's entry, so the fields set below are written there
  // too. An unknown key gives an empty value and no record.
  Value building = host.data["buildings"][key];
  if (!building) return {};
  // A type given in the data is kept. The searches by type below go by the key all the same, so
  // such a type does not change what they find.
  if (!building.has("type")) building.set("type", typeOf(key));
  building.set("itemId", Value(key).integer());
  return make<HostRecord>("FunBuild", building);
}

Value buildingByUuid(ReferenceHost& host, const HostCall& call) {
  // Goes through the buildings in turn and stops at the first whose uuid matches as text; without
  // a match the answer is empty.
  for (const auto& [key, building] : host.data["buildings"].entries()) {
    if (building["uuid"].text() == call[0].text()) return buildingRecord(host, key);
  }
  return {};
}

// Keeps each key beside its building, since greatest answers with the key and not with the
// building.
Value::Dictionary buildingsOfType(const ReferenceHost& host, const Value& type) {
  Value::Dictionary found;
  for (const auto& [key, building] : host.data["buildings"].entries()) {
    if (typeOf(key) == type.integer()) found.emplace_back(key, building);
  }
  return found;
}

/// The key of the building of a type that has most of something, or 0.
std::int64_t greatest(const ReferenceHost& host, const Value& type, const char* quantity) {
  // The list needs a name of its own, because most is an iterator into it and is still read in the
  // return.
  const auto buildings = buildingsOfType(host, type);
  const auto most =
      std::ranges::max_element(buildings, {}, [quantity](const auto& row) { return row.second[quantity].integer(); });
  // With equal values the first building wins: levels 12, 30 and 30 give the key of the second. No
  // building of the type gives 0.
  return most == buildings.end() ? 0 : Value(most->first).integer();
}

/// How many buildings of a type have at least so much of something.
std::int64_t countFrom(const ReferenceHost& host, const HostCall& call, const char* quantity) {
  // The bound is inclusive: star numbers 1, 2 and 3 with 2 asked for give a count of 2.
  return std::ranges::count_if(buildingsOfType(host, call[0]),
                               [&](const auto& row) { return row.second[quantity].integer() >= call[1].integer(); });
}

/// The controller's properties: the sample data's "buildingRules", and all buildings.
Value controller(ReferenceHost& host, const HostCall&) {
  // Copied first, so that adding curBuildsInfo below does not write the buildings into the sample
  // data's rules.
  Value properties = host.data["buildingRules"].copy();
  Value all = Value::dictionary();
  for (const auto& [key, building] : host.data["buildings"].entries()) all.set(key, buildingRecord(host, key));
  properties.set("curBuildsInfo", all);
  return make<HostRecord>("FunBuildController", properties);
}

const HostOperations funBuildController{
    "FunBuildController",
    {
        {"checkOpenUpstar",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The data lists the exceptions, so a type that is not named there is open.
           return !host.data["buildingsWithoutStars"][call[0].text()].flag();
         }},
        {"checkSpeBuildLock", entry("exchangeLocked")},
        {"getBuildFinalResCost", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"getBuildNumByTypeStarnum",
         [](ReferenceHost& host, const HostCall& call) -> Value { return countFrom(host, call, "starNum"); }},
        {"getCityItemStatus", entry("cityStatuses")},
        {"getFunBuildInfoByUuid", buildingByUuid},
        {"getFunbuildForLua",
         [](ReferenceHost& host, const HostCall& call) { return buildingRecord(host, call[0].text()); }},
        {"getGoodsDurationByItemType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["toolController"]["m_durationItems"].has(call[0].text());
         }},
        {"getInstance", controller},
        {"getIsFirst", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["cityEntered"].flag(); }},
        {"getMainCityLv", entry("cityLevel")},
        {"getMaxLvBuildByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& named = host.data["highestBuildings"][call[0].text()];
           // A building named in "highestBuildings" goes before the search by level, which runs
           // only when the type has no entry there.
           return named ? named : Value(greatest(host, call[0], "level"));
         }},
        {"getMaxStarnumBuildByType",
         [](ReferenceHost& host, const HostCall& call) -> Value { return greatest(host, call[0], "starNum"); }},
        {"getWallLv", entry("wallLevel")},
        {"isExistBuildByTypeLv",
         [](ReferenceHost& host, const HostCall& call) -> Value { return countFrom(host, call, "level") > 0; }},
        {"moveToBuildByBuildType", heard},
        {"setIsFirst",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Kept in the sample data and not in the controller's record, because getInstance makes
           // a new record on every call and getIsFirst reads the flag from the data.
           host.data.set("cityEntered", call[0]);
           return {};
         }},
    }};

const HostOperations funBuild{
    "FunBuild",
    {
        {"isUnLock",
         [](ReferenceHost&, const HostCall& call) -> Value { return !call.self->getProperty("locked").flag(); }},
    }};

}  // namespace

}  // namespace kingdom
