/*
 * Answers calls that chat screens make on shared objects: the callback setters return nothing, and
 * a record made from the sample data's "activeDragon" gives out its own uuid.
 */
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

Value heard(ReferenceHost&, const HostCall&) { return {}; }

const HostOperations views{"PopupBaseView", {{"setCallbackNative", heard}, {"setCallbackViewName", heard}}};

const HostOperations dragons{"DragonController",
                             {{"getActiveDragonInfo", [](ReferenceHost& host, const HostCall&) -> Value {
                                 const Value& dragon = host.data["activeDragon"];
                                 // With no active dragon the answer is nothing, not an empty
                                 // record.
                                 return dragon ? Value(make<HostRecord>("DragonInfo", dragon)) : Value();
                               }}}};
const HostOperations dragon{
    "DragonInfo", {{"getUuid", [](ReferenceHost&, const HostCall& call) { return call.self->getProperty("uuid"); }}}};

}  // namespace

}  // namespace kingdom
