#include "game/utility/gameConst.h"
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

bool isItem(const Value& type) { return type.integer() == R_GOODS || type.integer() == R_EQUIP; }

Value pictureOf(ReferenceHost& host, const HostCall& call) {
  const std::string type = call[0].text();
  if (isItem(type)) return iconOf(host, call[1].text());
  const bool isDragon = call[0].integer() == R_DRAGON_MODEL;
  return "reward_" + type + (isDragon ? "_" + call[1].text() : "") + ".png";
}

const HostOperations rewardController{"RewardController",
                                      {
                                          {"getNameByType",
                                           [](ReferenceHost& host, const HostCall& call) -> Value {
                                             return isItem(call[0]) ? nameOf(host, call[1].text())
                                                                    : "Reward " + call[0].text();
                                           }},
                                          {"getPicByType", pictureOf},
                                          {"retReward", credit},
                                      }};

}  // namespace

}  // namespace kingdom
