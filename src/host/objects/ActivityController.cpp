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
        {"getHealEff", entry("hospitalPercent")},
        {"getInstance",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return make<HostRecord>("ActivityController", Value{{"hospitalLimit", host.data["hospitalLimit"]},
                                                               {"m_neutralState", host.data["neutralState"]}});
         }},
        {"getSortedActivityPageIds", entry("activityPages")},
        {"isInNewThroneBattle",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data.has("hospitalPercent"); }},
        {"openActivityView", heard},
        {"shouActUIById", heard},
    }};

/// The picture that a property of the activity names, or nothing.
HostOperation frame(const char* property) {
  return [property](ReferenceHost&, const HostCall& call) -> Value {
    const Value name = call.self->getProperty(property);
    return name ? Value(engine().frames.find(name.text())) : Value();
  };
}

const HostOperations activityEventObj{"ActivityEventObj",
                                      {
                                          {"getAdFrame", frame("Advertise_pic")},
                                          {"getIconFrame", frame("icon")},
                                          {"requestActivityDetail", heard},
                                      }};

}  // namespace

}  // namespace kingdom
