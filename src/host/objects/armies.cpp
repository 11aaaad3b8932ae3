// The player's soldiers stand in the sample data's "armies", the traps in "traps", and the wounded in "hospital", each
// by their ids: {"107408": {"armyId": "107408", "name": "Wolf riders", "free": 200, "march": 50, "power": 2}}.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// What the server says of a record is written into it.
Value takeAll(ReferenceHost&, const HostCall& call) {
  for (const auto& [name, value] : call[0].entries()) call.self->setProperty(name, value);
  return {};
}

const HostOperations army{"ArmyInfo",
                          {
                              {"getBodyIcon", property("bodyIcon")},
                              {"getBuildId", property("buildId")},
                              {"getName", property("name")},
                              {"isNewArms",
                               [](ReferenceHost& host, const HostCall& call) -> Value {
                                 return rowOf(host, call.self->getProperty("armyId").text())["new_arms"].flag();
                               }},
                              {"setFinishiTime",
                               [](ReferenceHost&, const HostCall& call) -> Value {
                                 call.self->setProperty("finishTime", call[0]["queue"]["finishTime"]);
                                 return {};
                               }},
                          }};

const HostOperations building{"FunBuild", {{"SetInfoFromServer", takeAll}}};

}  // namespace

}  // namespace kingdom
