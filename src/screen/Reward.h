#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Label.h"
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

/// From the forms in which the server lists rewards: {"type": 7, "value": {"id", "num"}}, what was bought with "itemId"
/// and "rewardAdd", and {"type": 5, "value": 100}.
Reward readReward(const Value& record);
std::vector<Reward> readRewards(const Value& list);

/// The list that stands behind a reward id; empty until the game has it.
Value getCachedRewardData(const std::string& rewardId);
/// Lets the game fetch it. MSG_GET_REWARD_DETAIL_BACK with the id tells that it is there.
void requestRewardData(const std::string& rewardId);

/// How the game shows a reward. What it does not know is empty; unknown equipment has no face at all.
struct RewardFace {
  std::string name;
  Picture picture;
  Picture frame;  ///< of its quality
};
RewardFace faceOf(const Reward& reward);

/// Where a row shows a reward. Labels that are left out stay as they are.
struct RewardPlace {
  Node& icon;
  double side;           ///< of the picture
  double frameSide = 0;  ///< of the frame of its quality behind it; 0 for the same, below 0 for no frame
  Ref<Label> name = nullptr;
  Ref<Label> count = nullptr;
  const char* sign = "X";  ///< in front of the count, whose thousands stand apart: "X1,500"
};
/// In the stead of what the place showed. A reward that does not tell how many it is has no count.
///
///     showReward(reward, {.icon = *ui.m_iconNode, .side = 54, .name = ui.m_nameLabel, .count = ui.m_numLabel});
void showReward(const Reward& reward, const RewardPlace& place);

}  // namespace kingdom
