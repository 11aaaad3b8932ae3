#pragma once

#include "game/civilization/CivilizationTables.h"
#include "game/controller/SellItemInfo.h"

/// Items that the player gives for prestige.
namespace kingdom {

/// What the player can do about an item at this moment.
struct DonationOffer {
  std::int64_t held = 0;
  std::string uuid;            ///< of those that are held
  double room = 0;             ///< prestige that donations may still bring in this period
  std::int64_t needed = 0;     ///< how many of the item fill it; 0 also for one that brings nothing
  Ref<SellItemInfo> purchase;  ///< the shop's entry, for an item that the player has none of
  std::int64_t gold = 0;

  std::int64_t mostToGive() const { return std::min(held, needed); }
  /// They are given as soon as they are bought.
  std::int64_t mostToBuy() const;
};
DonationOffer donationOffer(const DonationItem& item);
/// How many items fill so much room.
std::int64_t itemsToFill(double room, std::int64_t pointsEach);

/// Whether donations bring anything now. The player is told what speaks against it, and chooses a civilization if he
/// has none yet.
bool mayDonate(const DonationOffer& offer);

/// `isAsked` while a donation waits for its answer. Only then is the room for the next one known.
inline constexpr const char* donation = "civilization.prestige.donate";

/// Gives so many of an item, which is known by its uuid, or those that there is still room for.
void donate(const std::string& uuid, std::int64_t count);

}  // namespace kingdom
