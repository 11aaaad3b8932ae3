/*
 * Answers from the game's cached lists where it can and requests the rest. `awaited` holds the one
 * open question; `ask`, the notification and each entry on the stage all try it through `look`.
 * `grantRewardsBehind` has no node to wait in and hands each unknown id to `askGame`.
 */
#include "screen/RewardDetails.h"

#include "CommonLib/askGame.h"
#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/Reward.h"
#include "screen/grantedRewards.h"

namespace kingdom {

RewardDetails::RewardDetails(std::function<void(const Value&)> show) : show(std::move(show)) {
  add(make<Observer>(MSG_GET_REWARD_DETAIL_BACK, [this](const Value& id) {
    if (id.text() == awaited) look();
  }));
}

void RewardDetails::ask(const std::string& id) {
  awaited = id;
  // An empty id only drops the former question and requests nothing.
  if (!look() && !id.empty()) requestRewardData(id);
}

bool RewardDetails::look() {
  if (awaited.empty()) return false;
  const Value rewards = getCachedRewardData(awaited);
  if (rewards.empty()) return false;
  // Cleared before the answer, so that the callback may ask again without losing its new question,
  // and a repeated notification shows nothing twice.
  awaited.clear();
  const auto answer = show;
  answer(rewards);
  return true;
}

void grantRewardsBehind(const std::vector<std::string>& ids) {
  constexpr double patience = 60;
  Value known = Value::list();
  for (const auto& id : ids) {
    const Value rewards = getCachedRewardData(id);
    for (const auto& reward : rewards.items()) known.add(reward);
    if (!rewards.empty() || id.empty()) continue;
    askGame({.news = {MSG_GET_REWARD_DETAIL_BACK},
             .about = id,
             .isOver = [id] { return !getCachedRewardData(id).empty(); },
             .succeeded = [id] { grantRewards(getCachedRewardData(id)); },
             .patience = patience},
            [id] { requestRewardData(id); });
  }
  // Lists already known are granted together in one call; late ones follow one by one.
  grantRewards(known);
}

}  // namespace kingdom
