#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations worldController{
    "WorldController",
    {
        // A point of the sample world is its index.
        {"getIndexByPoint", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("WorldController", host.data["world"]);
         }},
        {"getKingActivityStateByType", entry("kingWar")},
        {"getPointByIndex", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
    }};

}  // namespace

}  // namespace kingdom
