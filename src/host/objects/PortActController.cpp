#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The sample data's "loginRewards" are the properties of its instance, and for new players "newLoginDay" and
/// "newTaken". The timed reward can be taken from "nextTimed" on.
const HostOperations portActController{"PortActController",
                                       {
                                           {"canPopNewRDView", property("guidesSignIn")},
                                           {"flyReward", heard},
                                           {"getInstance",
                                            [](ReferenceHost& host, const HostCall&) -> Value {
                                              return make<HostRecord>("PortActController", host.data["loginRewards"]);
                                            }},
                                           {"getNewHaveGetReward", entry("loginRewards", "newTaken")},
                                           {"getNewLoginDay", entry("loginRewards", "newLoginDay")},
                                           {"getRemainTimes", entry("loginRewards", "nextTimed")},
                                           {"isCanRwd",
                                            [](ReferenceHost& host, const HostCall&) -> Value {
                                              return host.clocks.serverSeconds() >=
                                                     host.data["loginRewards"]["nextTimed"].integer();
                                            }},
                                       }};

}  // namespace

}  // namespace kingdom
