#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations rewardController{
    "GCMRewardController",
    {
        {"getInstance", instance("GCMRewardController")},
        {"retReward",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           for (const auto& held : call[0]["goods"].items()) {
             Value item = host.data["items"][held["itemId"].text()];
             if (item) item.set("count", held["count"].integer());
           }
           return {};
         }},
        {"retReward2",
         [](ReferenceHost&, const HostCall& call) { return host("RewardController").call("retReward", call[0]); }},
    }};

}  // namespace

}  // namespace kingdom
