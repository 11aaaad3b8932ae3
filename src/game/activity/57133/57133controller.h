#pragma once

#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "value/Value.h"

namespace kingdom {

/// What the members of an alliance buy together during one period. Times are seconds of the server's.
struct GroupBuy {
  enum class Phase { Coming, Buying, Settling, Over };
  /// What all of them earn with so many shares.
  struct Tier {
    std::int64_t level = 0;
    std::vector<Reward> rewards;
  };
  struct Purchase {
    std::string name;
    std::string shares;
    std::int64_t time = 0;
  };
  struct Pack {
    std::string id;
    std::int64_t shares = 0;
    std::string dollars;
    std::string productId;
  };

  std::int64_t start = 0;
  std::int64_t settlement = 0;
  std::int64_t end = 0;
  std::int64_t bought = 0;      ///< shares of the alliance
  std::int64_t ownShares = 0;   ///< of which are the player's
  std::int64_t mostShares = 0;  ///< that one player may buy
  bool canBuy = false;
  std::vector<Tier> tiers;
  std::vector<Purchase> purchases;  ///< the latest first
  std::vector<Pack> packs;

  Phase phaseAt(std::int64_t now) const;
  /// The first tier that the alliance has not reached, or the last.
  std::size_t currentTier() const;
  bool allows(const Pack& pack) const { return ownShares + pack.shares <= mostShares; }
};
GroupBuy readGroupBuy(const Value& reply);

/// A reward of a tier, and how much more of it the next one brings.
struct TierReward {
  ItemData item;
  std::optional<std::int64_t> increase;
};
std::vector<TierReward> tierRewards(const std::vector<GroupBuy::Tier>& tiers, std::size_t tier);

/// Keeps the present period of the group buy. Its number is not that of the event.
class activityController_57113 : public Singleton<activityController_57113> {
 public:
  /// Posted when the server has told of it.
  static constexpr const char* news = "activityGetInfo_57133";

  void initBaseInfo();
  /// Nothing before the first answer, which is asked for then.
  const std::optional<GroupBuy>& getActivityInfo();
  void getInfoCallBack(GroupBuy told);

 private:
  std::optional<GroupBuy> info;
};

}  // namespace kingdom
