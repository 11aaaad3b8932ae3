/*
 * Answers questions about the world map from the sample data: which marches are under way, which
 * cities stand where, and how tiles, indices and view points turn into one another. A tile goes
 * either as a point {x, y} or as one number that counts the tiles row by row, and the cities are
 * keyed by that number as text. A city that is looked up becomes a record that carries its index,
 * from which the second table works out its place on the map. The data is read anew at each call,
 * so a march that is taken out of "worldMarches" is missing from the next answer.
 */
#include <cmath>

#include "host/objects/answers.h"
#include "host/objects/worldMap.h"

namespace kingdom {

namespace {

/// The player's march that stands at a tile (1) or heads for it (0); "" when there is none.
HostOperation ownMarch(int state) {
  return [state](ReferenceHost& host, const HostCall& call) -> Value {
    for (const auto& march : host.data["worldMarches"].items()) {
      // All three must hold: the march ends at the tile asked for, is in the wanted state, and has
      // owner type 0. The first such march in the order of the list wins.
      const bool isIt = march["endPointIndex"] == call[0] && march["stateType"] == state && march["ownerType"] == 0;
      if (isIt) return march["uuid"];
    }
    return "";
  };
}

// Row by row: were the map 500 wide, the point {3, 2} would give 2 * 500 + 3 = 1003.
// getPointByIndex and GetPositionInMap take this apart again, so all three must keep to the same
// width.
std::int64_t indexOf(const Value& point) { return point[1].integer() * worldWidth + point[0].integer(); }

/// How far the map reaches, unless the sample data's "world" says otherwise: {"mapSize": {"x": 500, "y": 500}}
HostOperation mapSize(const char* axis) {
  // Only the pointer is captured, so the axis must be a string that outlives the table, as the
  // literals below do.
  return [axis](ReferenceHost& host, const HostCall&) -> Value {
    const Value& size = host.data["world"]["mapSize"];
    // Without a "mapSize" both axes get the width, since the map is taken to be square.
    return size ? size[axis] : Value(worldWidth);
  };
}

/// The marches are the sample data's "worldMarches": {"uuid", "endPointIndex", "stateType", "ownerType"}.
const HostOperations worldController{
    "WorldController",
    {
        {"dumpMarchInfosForLua",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The handler may change the marches while it is being called, so the loop goes over a
           // copy of the list.
           for (const auto& march : host.data["worldMarches"].copy().items()) {
             // The handler steers the loop: the first answer that is not true ends it, and the
             // later marches are not handed over.
             if (!runHandler(call[0], make<HostRecord>("WorldMarchInfo", march)).flag()) break;
           }
           return {};
         }},
        {"getCityInfoByIndex",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           Value city = host.data["cities"][call[0].text()];
           if (!city) return {};
           // The entry itself does not say where it stands. GetPositionInMap needs the index, so
           // it has to be in the record before that is asked.
           city.set("cityIndex", call[0]);
           return make<HostRecord>("WorldCityInfo", city);
         }},
        {"getCurrentMarchCount", entry("marches")},
        {"getIndexByPoint", [](ReferenceHost&, const HostCall& call) -> Value { return indexOf(call[0]); }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("WorldController", host.data["world"]);
         }},
        {"getKingActivityStateByType", entry("kingWar")},
        {"getMapNode",
         [](ReferenceHost& host, const HostCall&) -> Value { return worldMap(host.data["world"]["selfPoint"]); }},
        {"getMapXByType", mapSize("x")},
        {"getMapYByType", mapSize("y")},
        {"getMaxMarchCount", entry("mostMarches")},
        {"getMyMarchUuidAtIndex", ownMarch(1)},
        {"getMyMarchUuidToIndex", ownMarch(0)},
        {"getPointByIndex",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The remainder is the column and the quotient the row: with a width of 500, 1003 gives
           // {3, 2}.
           return Value::list({call[0].integer() % worldWidth, call[0].integer() / worldWidth});
         }},
        {"getTilePointByViewPoint",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // One step along the tiles' x moves 128 to the right and 64 down, one step along y
           // moves 128 to the left and 64 down. So across is x - y and down is x + y, with the
           // minus because view points lose height on the way down.
           const double across = call[0][0].number() / 128;
           const double down = call[0][1].number() / -64;
           // Half the sum is x and half the difference is y: the view point {256, -640} has across
           // 2 and down 10, which gives the tile {6, 4}. Rounding picks the nearest tile for
           // points in between.
           return Value::list({std::llround((down + across) / 2), std::llround((down - across) / 2)});
         }},
        {"getTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.milliseconds(); }},
        {"getViewPointByTilePoint",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const Point middle = onWorldMap(call[0][0].number(), call[0][1].number());
           return Value::list({middle.x, middle.y});
         }},
        {"isCanRelocationTile",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // A tile is free when no city has its index as a key. Marches and the edges of the map
           // do not count here.
           return !host.data["cities"].has(std::to_string(indexOf(call[0])));
         }},
        {"isInCrossMap", entry("world", "isCrossMap")},
        {"openMarchDeploy", heard},
        {"showMarchAlert", heard},
    }};

/// A city of the sample data: {"cityType": 106, "data": {...}}
const HostOperations worldCityInfo{"WorldCityInfo",
                                   {
                                       {"GetPositionInMap",
                                        [](ReferenceHost&, const HostCall& call) -> Value {
                                          const std::int64_t index = call.self->getProperty("cityIndex").integer();
                                          // The division is done in whole numbers before the cast,
                                          // so that the row carries no fraction.
                                          const Point at = onWorldMap(static_cast<double>(index % worldWidth),
                                                                      static_cast<double>(index / worldWidth));
                                          return Value::list({at.x, at.y});
                                        }},
                                       {"getLuaData", property("data")},
                                       {"getLuaMap", property("data")},
                                       {"getPlayerInfo",
                                        [](ReferenceHost&, const HostCall& call) -> Value {
                                          // A city without a "player" yields an empty Value rather
                                          // than an empty record, so a script can tell that nobody
                                          // lives there.
                                          const Value player = call.self->getProperty("player");
                                          return player ? Value(make<HostRecord>("WorldPlayerInfo", player)) : Value();
                                        }},
                                   }};

}  // namespace

}  // namespace kingdom
