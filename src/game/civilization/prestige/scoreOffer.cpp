/*
 * Derives price, locks and quantity of an offer from the goods and the player's score, and turns a
 * sale number into a discount.
 */
#include "game/civilization/prestige/scoreOffer.h"

#include <algorithm>

#include "screen/fields.h"

namespace kingdom {

ScoreOffer scoreOffer(const MallGoods& goods, std::int64_t score, std::int64_t prestigeLevel) {
  ScoreOffer offer{.price = std::max<std::int64_t>(goods.m_value1, 0),
                   .isUnlocked = goods.m_prestige_level.empty() || prestigeLevel >= wholeNumber(goods.m_prestige_level),
                   .isAffordable = score >= goods.m_value1,
                   .leftToday = goods.dailyLimit().left()};
  // Without a price there is nothing to divide the score by, and the quantity stays 0.
  if (offer.price > 0) offer.most = affordable(offer.leftToday, score, offer.price);
  return offer;
}

std::string discountText(const std::string& sale) {
  const double part = toNumber(sale);
  // A sale of 8.5 gives "15%"; 0, 10 and anything beyond them give no text.
  return part > 0 && part < 10 ? numberText((10 - part) * 10) + "%" : "";
}

}  // namespace kingdom
