#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/NewDragon/DragonController.h"

namespace kingdom {

/// A skill that a kind of dragon is born with and the player uses, as it is at the moment of asking. Times are in
/// seconds of the server's clock.
struct DragonActiveSkill {
  std::string id;
  std::string baseId;  ///< the row of its dragon's kind
  std::string name;
  bool isUnlocked = false;
  std::int64_t level = 0;
  std::int64_t initLevel = 0;  ///< with which it is unlocked
  std::int64_t maxLevel = 0;
  std::int64_t exp = 0;   ///< within the level
  std::int64_t need = 0;  ///< that the next level takes; 0 when it takes none
  double activeUntil = 0;
  double coolUntil = 0;

  // What unlocks it, and what raises it then
  std::int64_t unlockLevel = 0;  ///< of the dragon
  std::string unlockItem;
  std::int64_t unlockCount = 0;
  std::vector<std::string> foods;  ///< items

  bool isHighest() const { return level >= maxLevel; }
  bool isActive() const;
  bool isCoolingDown() const;
  std::string describe(std::int64_t atLevel) const;
  /// The player's dragon that has it.
  std::optional<Dragon> dragon() const;
};

/// How many items of `expEach` a skill takes for its next level, of those that the player has.
std::int64_t itemsToFeed(const DragonActiveSkill& skill, std::int64_t expEach, std::int64_t owned);

/// The active skills of the player's dragons. Requests answer nothing: the notifications "msg_dragonactiveskill_*_back"
/// tell, with the skill's id, that one has ended, whether it did any good or not.
class DragonActiveSkillManager : public Singleton<DragonActiveSkillManager> {
 public:
  static constexpr const char* dataBack = "msg_dragonactiveskill_data_back";
  static constexpr const char* unlockBack = "msg_dragonactiveskill_unlock_back";
  static constexpr const char* feedBack = "msg_dragonactiveskill_feed_back";
  static constexpr const char* useBack = "msg_dragonactiveskill_use_back";

  void initData(const Value& params);
  /// What the running skills give of an effect.
  double getEffectValueByNum(int effect) const;

  /// Those of a kind of dragon, by the level that unlocks them.
  static std::vector<std::string> getAllActiveIdsByDragonId(const std::string& baseId);
  /// Those of the player's grown dragons.
  static std::vector<std::string> getOwnDragonActiveSkillIds();
  /// Nothing for an id that no skill has.
  std::optional<DragonActiveSkill> getDataById(const std::string& skillId) const;
  /// The experience that an item gives to such a skill.
  static std::int64_t getItemExp(const std::string& itemId);

  static void startRequestData();
  static void startUnlockSkill(const std::string& skillId);
  static void startFeedItem(const std::string& skillId, const std::string& itemId, std::int64_t count);
  static void startUseSkill(const std::string& skillId);

 private:
  /// Of a skill that is unlocked.
  struct Progress {
    std::int64_t level = 0;
    std::int64_t exp = 0;
    double activeUntil = 0;
    double coolUntil = 0;
  };
  void read(const Value& record);

  std::map<std::string, Progress> unlocked;
};

}  // namespace kingdom
