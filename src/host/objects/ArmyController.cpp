/*
 * Answers script questions about armies out of the host's sample data: the limit by type and the
 * stars by id are both looked up by the text of the first argument. Soldier icons come from the
 * shared drawing helper, and nothing is remembered here between calls.
 */
#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations armyController{
    "ArmyController",
    {
        {"getMaxNumByType",
         [](ReferenceHost& host, const HostCall& call) -> Value { return host.data["armyLimits"][call[0].text()]; }},
        {"getStarlvById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["armies"][call[0].text()]["stars"].integer();
         }},
    }};

const HostOperations armyInfo{"ArmyInfo", {{"getHeadIcon", property("icon")}}};

const HostOperations soldierIcon{
    "SoldierIconCell",
    {{"create", [](ReferenceHost& host, const HostCall& call) -> Value { return drawn(host, call[0].text()); }}}};

}  // namespace

}  // namespace kingdom
