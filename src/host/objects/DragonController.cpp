#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations dragonController{"DragonController",
                                      {
                                          {"getActiveDragonInfo",
                                           [](ReferenceHost& host, const HostCall&) -> Value {
                                             const Value& dragon = host.data["activeDragon"];
                                             return dragon ? Value(make<HostRecord>("DragonInfo", dragon)) : Value();
                                           }},
                                      }};

const HostOperations dragonInfo{
    "DragonInfo",
    {
        {"getUuid", [](ReferenceHost&, const HostCall& call) { return call.self->getProperty("uuid"); }},
    }};

}  // namespace

}  // namespace kingdom
