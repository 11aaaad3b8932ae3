#pragma once

#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/LiBao/Pack.h"
#include "screen/Reward.h"

namespace kingdom {

/// The growth fund: a gift pack that is bought once and then brings a reward for each castle level on its list.
class GrowthFundController : public Singleton<GrowthFundController> {
 public:
  /// A claim has been answered.
  static constexpr const char* claimNews = "GrowthFund.getRewardKey";

  struct Level {
    std::string lv;  ///< that the castle has to have
    std::int64_t type = 0;
    std::vector<Reward> rewards;
    bool isTaken = false;

    /// By which `isAsked` knows a claim.
    std::string askedAs() const { return "growthrefund.reward " + lv; }
  };

  /// Takes the fund from the log-in data, if they have one.
  void initData(const Value& login);
  /// Whether the player has something to do with it: rewards to come, or a fund to buy.
  bool checkEnableState() const;

  /// In the server's order; none without a fund.
  const std::vector<Level>& getLevels() const { return levels; }
  bool isBought() const { return isBuy; }
  /// What the player buys; null when it is not on sale.
  PackRef getPack() const;
  void setGoldItemBuy(const std::string& packId);
  static void getRewardData(const Level& level);

 private:
  void take(const std::string& lv);

  std::vector<Level> levels;
  std::string exchangeId;  ///< of the pack
  bool isBuy = false;
};

}  // namespace kingdom
