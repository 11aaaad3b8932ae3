#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/NewDragon/DragonController.h"

/// How a dragon's intimacy is raised: with exchanges and gifts.
namespace kingdom {

/// What an exchange gives, bonuses included; nothing when the tables do not tell.
std::optional<double> exchangeGain(const Dragon& dragon, DragonIntimacyType type);
/// Greets the dragon, or tells why it doesn't want that now. Asks first when part of the gain would be lost.
void exchangeWithDragon(const std::string& uuid, DragonIntimacyType type);

/// An item that a dragon likes and that the player has.
struct DragonGift {
  std::string itemId;
  std::string uuid;  ///< what requests call it
  std::int64_t count = 0;
  double add = 0;  ///< the intimacy that one gives
};
/// An item that every dragon likes.
inline constexpr const char* usualDragonGift = "210374";
/// The smallest first.
std::vector<DragonGift> ownedGifts(const Dragon& dragon);

/// Opens the window in which gifts are chosen; without any, the one that tells where to get them.
void openDragonGifts(const std::string& uuid);
void openDragonExploration(const std::string& uuid);

}  // namespace kingdom
