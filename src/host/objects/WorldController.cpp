#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations worldController{
    "WorldController",
    {
        {"getCityInfoByIndex",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& city = host.data["cities"][call[0].text()];
           return city ? Value(make<HostRecord>("WorldCityInfo", city)) : Value();
         }},
        {"getCurrentMarchCount", entry("marches")},
        // A point of the sample world is its index.
        {"getIndexByPoint", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("WorldController", host.data["world"]);
         }},
        {"getKingActivityStateByType", entry("kingWar")},
        {"getPointByIndex", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"getTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.milliseconds(); }},
    }};

const HostOperations worldCityInfo{"WorldCityInfo",
                                   {{"getPlayerInfo", [](ReferenceHost&, const HostCall& call) -> Value {
                                       const Value player = call.self->getProperty("player");
                                       return player ? Value(make<HostRecord>("WorldPlayerInfo", player)) : Value();
                                     }}}};

}  // namespace

}  // namespace kingdom
