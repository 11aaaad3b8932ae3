#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/NewDragon/DragonController.h"

/// How a dragon reaches its next level.
namespace kingdom {

/// An item that it takes, or the experience.
struct LevelUpNeed {
  std::string itemId;  ///< "" for experience
  std::string name;
  double held = 0;
  double usual = 0;     ///< how much it takes
  double relief = 0;    ///< per cent that a bonus takes off that
  bool isKnown = true;  ///< to the game; it is not met otherwise

  bool isExp() const { return itemId.empty(); }
  double needed() const;
  bool isMet() const { return isKnown && held >= needed(); }
};
/// The items as they are configured, then the experience.
std::vector<LevelUpNeed> levelUpNeeds(const Dragon& dragon);

/// How much experience the player can buy at once, and for what.
struct ExpOffer {
  std::int64_t exp = 0;
  std::int64_t gold = 0;
  int resource = 0;  ///< of WorldResourceType
  std::int64_t resourcePrice = 0;
};
ExpOffer expOffer(const Dragon& dragon);

/// The skill of a dragon whose slot opens next.
struct ComingSkill {
  DragonSkill skill;
  std::int64_t levels = 0;  ///< that it still takes
};
std::optional<ComingSkill> comingSkill(const Dragon& dragon);

}  // namespace kingdom
