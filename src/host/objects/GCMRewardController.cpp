#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The items that the player has now.
Value book(ReferenceHost& host, const HostCall& call) {
  for (const auto& held : call[0]["goods"].items()) {
    Value item = host.data["items"][held["itemId"].text()];
    if (item) item.set("count", held["count"].integer());
  }
  return {};
}

/// Rewards that he has won. With true he is told of them.
Value grant(ReferenceHost& host, const HostCall& call) {
  const Value names = kingdom::host("RewardController").call("retReward", call[0]);
  if (call[1].flag()) host.hints.push_back(names.text());
  return names;
}

const HostOperations rewardController{
    "GCMRewardController",
    {{"getInstance", instance("GCMRewardController")}, {"retReward", book}, {"retReward2", grant}}};

}  // namespace

}  // namespace kingdom
