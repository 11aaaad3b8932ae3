#include "screen/RewardDetails.h"

#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/Reward.h"

namespace kingdom {

RewardDetails::RewardDetails(std::function<void(const Value&)> show) : show(std::move(show)) {
  add(make<Observer>(MSG_GET_REWARD_DETAIL_BACK, [this](const Value& id) {
    if (id.text() == awaited) look();
  }));
}

void RewardDetails::ask(const std::string& id) {
  awaited = id;
  if (!look() && !id.empty()) requestRewardData(id);
}

bool RewardDetails::look() {
  if (awaited.empty()) return false;
  const Value rewards = getCachedRewardData(awaited);
  if (rewards.empty()) return false;
  awaited.clear();
  const auto answer = show;
  answer(rewards);
  return true;
}

}  // namespace kingdom
