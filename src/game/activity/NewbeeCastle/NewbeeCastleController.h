#pragma once

#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/LiBao/LibaoCommonFunc.h"

namespace kingdom {

/// Rewards for the levels of the player's castle, which are claimed one after the other. Begins anew with each log-in.
class NewbeeCastleController : public Singleton<NewbeeCastleController> {
 public:
  /// The server has told which level comes next; its reward has been claimed.
  static constexpr const char* getLevelNotifyKey = "getNewBeeCasterLevelNotify";
  static constexpr const char* getRewardNotifyKey = "getNewBeeCasterRewardNotify";
  static constexpr const char* claimCommand = "castleLevelUp.reward";

  struct Level {
    std::int64_t level = 0;
    std::vector<ItemData> items = {};
  };

  /// The level of the castle, where the last one goes on with its honour.
  static std::int64_t castleLevel();

  /// Whose reward is the next to claim; nothing until the server has told.
  std::optional<std::int64_t> getCurLevel() const { return curLevel; }
  static void getCurRewardLevel();
  void getLevelReward() const;
  /// All levels that have a reward, from the lowest.
  const std::vector<Level>& getXMLData();
  /// Whether there is, or will be, something for the player.
  bool checkEnableState();

  /// What the game wants, by its key; answers go into the data.
  void fireCommonEvent(const std::string& key, Value& data);

 private:
  std::optional<std::int64_t> curLevel;
  std::vector<Level> levels;
};

}  // namespace kingdom
