#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The player's march that stands at a tile (1) or heads for it (0); "" when there is none.
HostOperation ownMarch(int state) {
  return [state](ReferenceHost& host, const HostCall& call) -> Value {
    for (const auto& march : host.data["worldMarches"].items()) {
      const bool isIt = march["endPointIndex"] == call[0] && march["stateType"] == state && march["ownerType"] == 0;
      if (isIt) return march["uuid"];
    }
    return "";
  };
}

/// The marches are the sample data's "worldMarches": {"uuid", "endPointIndex", "stateType", "ownerType"}.
/// The tiles of the sample world are numbered row by row.
constexpr std::int64_t side = 1201;

const HostOperations worldController{
    "WorldController",
    {
        {"dumpMarchInfosForLua",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           for (const auto& march : host.data["worldMarches"].copy().items()) {
             if (!call[0](make<HostRecord>("WorldMarchInfo", march)).flag()) break;
           }
           return {};
         }},
        {"getCityInfoByIndex",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& city = host.data["cities"][call[0].text()];
           return city ? Value(make<HostRecord>("WorldCityInfo", city)) : Value();
         }},
        {"getCurrentMarchCount", entry("marches")},
        {"getIndexByPoint",
         [](ReferenceHost&, const HostCall& call) -> Value {
           return call[0][1].integer() * side + call[0][0].integer();
         }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("WorldController", host.data["world"]);
         }},
        {"getKingActivityStateByType", entry("kingWar")},
        {"getMyMarchUuidAtIndex", ownMarch(1)},
        {"getMyMarchUuidToIndex", ownMarch(0)},
        {"getPointByIndex",
         [](ReferenceHost&, const HostCall& call) -> Value {
           return Value::list({call[0].integer() % side, call[0].integer() / side});
         }},
        {"getTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.milliseconds(); }},
    }};

/// A city of the sample data: {"cityType": 106, "data": {...}, "position": [x, y]}
const HostOperations worldCityInfo{"WorldCityInfo",
                                   {
                                       {"GetPositionInMap", property("position")},
                                       {"getLuaData", property("data")},
                                       {"getLuaMap", property("data")},
                                       {"getPlayerInfo",
                                        [](ReferenceHost&, const HostCall& call) -> Value {
                                          const Value player = call.self->getProperty("player");
                                          return player ? Value(make<HostRecord>("WorldPlayerInfo", player)) : Value();
                                        }},
                                   }};

}  // namespace

}  // namespace kingdom
