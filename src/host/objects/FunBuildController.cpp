#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations funBuildController{
    "FunBuildController",
    {
        {"checkSpeBuildLock", entry("exchangeLocked")},
        {"getCityItemStatus", entry("cityStatuses")},
        {"getFunbuildForLua",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& building = host.data["buildings"][call[0].text()];
           return building ? Value(make<HostRecord>("FunBuild", building)) : Value();
         }},
        {"getGoodsDurationByItemType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["toolController"]["m_durationItems"].has(call[0].text());
         }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("FunBuildController", host.data["buildingRules"]);
         }},
        {"getMainCityLv", entry("cityLevel")},
        {"getMaxLvBuildByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["highestBuildings"][call[0].text()].integer();
         }},
        {"getWallLv", entry("wallLevel")},
        {"moveToBuildByBuildType", heard},
    }};

const HostOperations funBuild{
    "FunBuild",
    {
        {"isUnLock",
         [](ReferenceHost&, const HostCall& call) -> Value { return !call.self->getProperty("locked").flag(); }},
    }};

}  // namespace

}  // namespace kingdom
