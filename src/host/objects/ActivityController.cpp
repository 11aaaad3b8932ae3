#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations activityController{
    "ActivityController",
    {
        {"getActObj",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const Value& event = host.data["activities"][call[0].text()];
           return event ? Value(make<HostRecord>("ActivityEventObj", event)) : Value();
         }},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("ActivityController", Value{{"m_neutralState", host.data["neutralState"]}});
         }},
        {"getSortedActivityPageIds", entry("activityPages")},
        {"openActivityView", heard},
        {"shouActUIById", heard},
    }};

const HostOperations activityEventObj{"ActivityEventObj",
                                      {
                                          {"getIconFrame",
                                           [](ReferenceHost&, const HostCall& call) -> Value {
                                             const Value icon = call.self->getProperty("icon");
                                             return icon ? Value(engine().frames.find(icon.text())) : Value();
                                           }},
                                          {"requestActivityDetail", heard},
                                      }};

}  // namespace

}  // namespace kingdom
