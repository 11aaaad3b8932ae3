#pragma once

#include <optional>
#include <string>
#include <vector>

#include "screen/icons.h"
#include "value/Value.h"

namespace kingdom {

/// An entry of a reward list.
struct Reward {
  int type = 0;                        ///< of RewardType
  std::string id;                      ///< of an item, a piece of equipment or an effect; of others the type says all
  std::optional<std::int64_t> amount;  ///< nothing when the entry does not tell
  std::string label;                   ///< of a line of text among rewards

  bool isItem() const;
};

/// From the form in which the server lists rewards: {"type": 7, "value": {"id", "num"}} or {"type": 5, "value": 100}.
Reward readReward(const Value& record);
std::vector<Reward> readRewards(const Value& list);

/// The list that stands behind a reward id; empty until the game has it.
Value getCachedRewardData(const std::string& rewardId);
/// Lets the game fetch it. MSG_GET_REWARD_DETAIL_BACK with the id tells that it is there.
void requestRewardData(const std::string& rewardId);

/// How the game shows a reward. What it does not know is empty.
struct RewardFace {
  std::string name;
  Picture picture;
  Picture frame;  ///< of its quality
};
RewardFace faceOf(const Reward& reward);

}  // namespace kingdom
