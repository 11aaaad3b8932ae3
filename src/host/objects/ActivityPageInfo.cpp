/*
 * Answers for the page records that ActivityController's getActPageInfo makes, mostly by reading a
 * property of the record. The advert picture is looked up by its stored name at each call.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A page of the main screen's activity panel.
const HostOperations activityPageInfo{
    "ActivityPageInfo",
    {
        {"getAdFrame",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.findPicture(call.self->getProperty("picture").text());
         }},
        {"getCallActivityId", property("activity")},
        {"getCallActivityObj",
         [](ReferenceHost&, const HostCall& call) {
           // Going through the controller gives the same object that other callers of getActObj
           // receive, made on the first request if need be.
           return kingdom::host("ActivityController").call("getActObj", call.self->getProperty("activity"));
         }},
        {"getDesc", property("desc")},
        {"getEndTime", property("endTime")},
        {"getName", property("name")},
    }};

}  // namespace

}  // namespace kingdom
