/*
 * Answers lookups of groups from the sample data; both ways to reach the controller make a new
 * record without properties.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations localController{
    "LocalController",
    {
        {"DBXMLManager", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("LocalController"); }},
        {"getGroupByKey",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& group = host.data["groups"][call[0].text()];
           // An unknown key gives an empty dictionary, so a script can go through the result
           // without testing it first.
           return group ? group : Value::dictionary();
         }},
        {"shared", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("LocalController"); }},
    }};

}  // namespace

}  // namespace kingdom
