#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Books the items among rewards to the player.
Value credit(ReferenceHost& host, const HostCall& call) {
  for (const auto& reward : call[0].items()) {
    const Value& granted = reward["value"];
    Value item = host.data["items"][granted["id"].text()];
    if (item) item.set("count", item["count"].integer() + granted["num"].integer());
  }
  return {};
}

const HostOperations rewardController{
    "RewardController",
    {
        {"getNameByType", [](ReferenceHost&, const HostCall& call) -> Value { return "Reward " + call[0].text(); }},
        {"getPicByType",
         [](ReferenceHost&, const HostCall& call) -> Value { return "reward_" + call[0].text() + ".png"; }},
        {"retReward", credit},
    }};

}  // namespace

}  // namespace kingdom
