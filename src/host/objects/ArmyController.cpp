#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations armyController{
    "ArmyController",
    {
        {"getMaxNumByType",
         [](ReferenceHost& host, const HostCall& call) -> Value { return host.data["armyLimits"][call[0].text()]; }},
    }};

}  // namespace

}  // namespace kingdom
