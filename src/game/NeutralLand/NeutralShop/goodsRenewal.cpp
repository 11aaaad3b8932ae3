/*
 * Works out how long a shop's goods stay, counting whole periods from a known start.
 */
#include "game/NeutralLand/NeutralShop/goodsRenewal.h"

#include <cmath>

#include "game/utility/numberTexts.h"

namespace kingdom {

std::optional<double> GoodsRenewal::timeLeft(double now) const {
  if (start <= 0 || days <= 0) return std::nullopt;
  const double period = days * SEC_OF_DAY;
  // Ten days into periods of seven, ceil(10 / 7) = 2, so 14 - 10 = 4 days are left. At least 1
  // keeps the first renewal a full period after the start, even before it.
  const double next = std::max(std::ceil((now - start) / period), 1.0);
  return start + next * period - now;
}

}  // namespace kingdom
