#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations worldController{
    "WorldController",
    {
        {"getInstance", instance("WorldController")},
        {"getKingActivityStateByType", entry("kingWar")},
        {"getPointByIndex", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
    }};

}  // namespace

}  // namespace kingdom
