// What the training and the unlocking of the new army ask of objects that many share. Which armies a building trains is
// in the sample data's "trainedArmies", by its "open_arms", and on which kind of queue in "queueTypes", by its type.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations armies{"ArmyController", {{"getCreateSoldierIds", [](ReferenceHost& host, const HostCall& call) {
                                                  return host.data["trainedArmies"][call[0].text()];
                                                }}}};
const HostOperations army{"ArmyInfo", {{"getRealItemId", property("armyId")}}};
const HostOperations buildings{"FunBuildController",
                               {{"getBuildKey", [](ReferenceHost&, const HostCall& call) -> Value {
                                   return call[0].integer() * 1000 + call[1].integer();
                                 }}}};
const HostOperations city{"ImperialScene", {{"onPlayMoveTroops", heard}}};
const HostOperations queues{"CCCommonUtilsForLua",
                            {{"getQueueTypeByBuildType", [](ReferenceHost& host, const HostCall& call) -> Value {
                                const Value& type = host.data["queueTypes"][call[0].text()];
                                return type ? type : Value(-1);
                              }}}};

}  // namespace

}  // namespace kingdom
