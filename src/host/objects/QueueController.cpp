/*
 * Answers for queues: an id is the given number times 1000, so 2 gives 2000, and a queue's record
 * is looked up by its uuid, with nothing as the answer when the sample data has none.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations queueController{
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

}  // namespace

}  // namespace kingdom
