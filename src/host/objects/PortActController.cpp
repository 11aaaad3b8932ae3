#include "host/objects/answers.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// Hands out the timed reward, "goods,200101,3", and lets the next one wait.
Value giveTimedReward(ReferenceHost& host, const HostCall&) {
  constexpr std::int64_t pause = 4 * 3600;
  const auto reward = fields(host.data["loginRewards"]["timed"].text(), "|,");
  if (!reward.empty() && reward[0].size() > 2) {
    Value item = host.data["items"][reward[0][1]];
    if (item) item.set("count", item["count"].integer() + Value(reward[0][2]).integer());
  }
  Value(host.data["loginRewards"]).set("nextTimed", host.clocks.serverSeconds() + pause);
  return {};
}

/// The sample data's "loginRewards" are the properties of its instance, and for new players "newLoginDay" and
/// "newTaken". The timed reward, "timed", can be taken from "nextTimed" on.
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
                                           {"getRewardInfo", entry("loginRewards", "timed")},
                                           {"isCanRwd",
                                            [](ReferenceHost& host, const HostCall&) -> Value {
                                              return host.clocks.serverSeconds() >=
                                                     host.data["loginRewards"]["nextTimed"].integer();
                                            }},
                                           {"startTimeRwd", giveTimedReward},
                                       }};

}  // namespace

}  // namespace kingdom
