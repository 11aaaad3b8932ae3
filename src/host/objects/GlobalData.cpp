#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

/// The player's record: its properties are the sample data's "player", which writing changes too.
const HostOperations global{
    "GlobalData",
    {
        {"getTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.milliseconds(); }},
        {"getTimeStamp", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.serverSeconds(); }},
        {"getWorldTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.worldSeconds(); }},
        {"shared",
         [](ReferenceHost& host, const HostCall&) -> Value {
           if (!host.data.has("player")) host.data.set("player", Value::dictionary());
           return make<HostRecord>("GlobalData", host.data["player"]);
         }},
    }};

const HostOperations tables{
    "LocalController",
    {
        {"DBXMLManager", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("LocalController"); }},
        {"getGroupByKey",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& group = host.data["groups"][call[0].text()];
           return group ? group : Value::dictionary();
         }},
        {"shared", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("LocalController"); }},
    }};

}  // namespace

}  // namespace kingdom
