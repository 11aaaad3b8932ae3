#pragma once

#include "game/shop/ShopItemController.h"

namespace kingdom {

/// What the player can do about something that is sold for the civilization's score.
struct ScoreOffer {
  std::int64_t price = 0;  ///< of one; 0 for what is not for sale
  bool isUnlocked = true;  ///< by the player's level of prestige
  bool isAffordable = true;
  std::int64_t leftToday = SellItemInfo::unlimited;

  bool canBuy() const { return isUnlocked && isAffordable && leftToday > 0; }
  std::int64_t most = 0;  ///< that the score and the day allow
};
ScoreOffer scoreOffer(const MallGoods& goods, std::int64_t score, std::int64_t prestigeLevel);

/// The text of a promotion, from its number: 7 is "30%". "" for none.
std::string discountText(const std::string& sale);

}  // namespace kingdom
