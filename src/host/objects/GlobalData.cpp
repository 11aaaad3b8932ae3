#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The player's record: its properties are the sample data's "player", which writing changes too.
const HostOperations globalData{
    "GlobalData",
    {
        // The sample game keeps one clock, so a server time is the client's.
        {"changeTime", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"checkModelAllow",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return !host.data["forbiddenModules"][call[0].text()].flag();
         }},
        {"getPlayerInfo",
         [](ReferenceHost& host, const HostCall&) -> Value {
           const Value& player = host.data["player"];
           return player ? Value(make<HostRecord>("PlayerInfo", player)) : Value();
         }},
        {"getTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.milliseconds(); }},
        {"getTimeStamp", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.serverSeconds(); }},
        {"getTimeZone", [](ReferenceHost& host, const HostCall&) { return host.data["timeZone"]; }},
        {"getWorldTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.worldSeconds(); }},
        {"shared",
         [](ReferenceHost& host, const HostCall&) -> Value {
           if (!host.data.has("player")) host.data.set("player", Value::dictionary());
           return make<HostRecord>("GlobalData", host.data["player"]);
         }},
        {"toTable",
         [](ReferenceHost&, const HostCall& call) -> Value {
           return {{call[0].text(), call.self->getProperty(call[0].text())}};
         }},
    }};

const HostOperations playerInfo{
    "PlayerInfo",
    {
        {"isInAlliance",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("isInAlliance").flag(); }},
    }};

}  // namespace

}  // namespace kingdom
