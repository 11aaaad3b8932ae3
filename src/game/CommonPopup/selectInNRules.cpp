/*
 * Reads what a gift item offers from its table row and keeps the list of packages that the player
 * has ticked.
 */
#include "game/CommonPopup/selectInNRules.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

GiftOffer readGiftOffer(const Value& row) {
  const auto places = [&](const char* field) { return listOf(row[field].text()); };
  const auto ids = places("reward");
  auto names = places("name");
  auto icons = places("icon");
  // The ids set the number of packages: missing names and icons become empty, surplus ones are
  // dropped.
  names.resize(ids.size());
  icons.resize(ids.size());

  GiftOffer offer;
  for (std::size_t i = 0; i < ids.size(); ++i) offer.packages.push_back({ids[i], names[i], icons[i], false, {}});
  // A negative count has to become 0 before the cast, which would make it huge.
  offer.count = static_cast<std::size_t>(std::max<std::int64_t>(row["count"].integer(), 0));
  offer.description = row["desction"].text();
  return offer;
}

// The list is kept in the order of ticking. With two allowed and A, B ticked, ticking C leaves B,
// C.
void tick(std::vector<std::string>& chosen, const std::string& packageId, std::size_t most) {
  if (std::erase(chosen, packageId) > 0) return;
  chosen.push_back(packageId);
  if (chosen.size() > most) chosen.erase(chosen.begin());
}

}  // namespace kingdom
