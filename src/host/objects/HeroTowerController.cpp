#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The tower is the sample data's "heroTower": {"cleanNeedEnerge": 5, "layerlist": ["1", "2"], "sale": 2, "price": 100,
/// "vipLeft": 0}, of which "layerlist" are the floors that can be swept. The server sends it anew.
const HostOperations heroTowerController{
    "HeroTowerController",
    {
        {"getCanCleanLayerNum",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["heroTower"]["layerlist"].size(); }},
        {"getCleanCanBuyMoney", entry("heroTower", "price")},
        {"getCleanCanBuyTimes", entry("heroTower", "sale")},
        {"getCleanVipLeftTimes", entry("heroTower", "vipLeft")},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("HeroTowerController", host.data["heroTower"]);
         }},
        {"updateHeroTowerData",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           Value tower = host.data["heroTower"];
           if (call[0].has("layerlist")) tower.set("layerlist", call[0]["layerlist"]);
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
