/*
 * Hands the game's general objects out as records made from the sample data, and answers small
 * questions about time, queues, lucky days and the version.
 */
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

// Each call makes a new record, so a property set on one is not found on the next. The lambda
// keeps only the pointer, so the kind has to be a literal or live as long.
HostOperation instance(const char* kind) {
  return [kind](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>(kind); };
}

const HostOperations global{
    "GlobalData",
    {
        // The sample game keeps one clock, so a server time is the client's.
        {"changeTime", [](ReferenceHost&, const HostCall& call) { return call[0]; }},
        {"getPlayerInfo",
         [](ReferenceHost& host, const HostCall&) -> Value {
           const Value& player = host.data["player"];
           // Without a player the answer is an empty value and not a record without fields, so
           // callers can test for it.
           return player ? Value(make<HostRecord>("PlayerInfo", player)) : Value();
         }},
        {"getTimeZone", [](ReferenceHost& host, const HostCall&) { return host.data["timeZone"]; }},
        {"toTable",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // The answer is a dictionary of one entry, the property under its own name.
           return {{call[0].text(), call.self->getProperty(call[0].text())}};
         }},
    }};

// Queue ids are built from thousands: 41 gives 41000, and the workshop's queue 41001 follows the
// same scheme.
const HostOperations queues{
    "QueueController",
    {
        {"getInstance", instance("QueueController")},
        {"getQID", [](ReferenceHost&, const HostCall& call) -> Value { return call[0].integer() * 1000; }},
        {"getQueueInfoByUuid",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& queue = host.data["queues"][call[0].text()];
           return queue ? Value(make<HostRecord>("QueueInfo", queue)) : Value();
         }},
    }};

const HostOperations luckyDay{"CLuckdayController",
                              {{"checkLuckyDayType", [](ReferenceHost& host, const HostCall& call) -> Value {
                                  return host.data["luckyDayTypes"][call[0].text()].flag();
                                }}}};

const HostOperations logs{"LogController",
                          {{"postEventLogWithJstr", [](ReferenceHost&, const HostCall&) { return Value(); }}}};
// The version is a text and not a number.
const HostOperations version{"CCCommonUtilsForLua",
                             {{"getVersionCode", [](ReferenceHost&, const HostCall&) -> Value { return "100"; }}}};
const HostOperations statistics{"AppLibHelper",
                                {{"sendAdjustStatistic", [](ReferenceHost&, const HostCall&) { return Value(); }}}};
const HostOperations account{"SetAccountView",
                             {{"create", [](ReferenceHost&, const HostCall&) -> Value { return make<Node>(); }}}};

}  // namespace

}  // namespace kingdom
