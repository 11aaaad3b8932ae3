/*
 * Reads one gift pack from a line of texts parted by commas. Most values stand at fixed places,
 * while popType is looked for at the end of the line. A line is refused before anything is filled
 * in unless its artwork begins with "LiBao_".
 */
#include "game/LiBao/packSale.h"

#include "CommonLib/externPlus.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// Where the game writes what, counted from 1.
enum Place {
  Id = 1,
  Gold = 3,
  Dollars = 4,
  Items = 7,
  OldPrice = 9,
  Name = 10,
  Product = 11,
  End = 13,
  CycleHours = 14,
  Artwork = 19,
  SendMail = 21,
  Guide = 22,
  Slogan = 24,
  BestSale = 25,
  Badge = 28,
  Stamp = 29
};

}  // namespace

std::optional<PackSale> readPackSale(std::string_view line) {
  const auto texts = CCCommonUtilsForLua::splitString(line, ",");
  const std::size_t count = texts.size();
  // A place beyond the end reads as "", so short lines need no checks of their own. Places start
  // at 1, and 0 must not be asked for.
  const auto at = [&](std::size_t place) { return place <= count ? texts[place - 1] : ""; };
  if (!at(Artwork).starts_with("LiBao_")) return std::nullopt;

  PackSale sale;
  Pack& pack = sale.pack;
  pack.id = at(Id);
  pack.type = PackType::Gift;
  pack.gold = wholeNumber(at(Gold));
  pack.dollars = at(Dollars);
  pack.item = at(Items);
  pack.price = at(OldPrice);
  pack.name = at(Name);
  pack.productId = at(Product);
  pack.end = toNumber(at(End));
  pack.picture = at(Artwork);
  pack.slogan = at(Slogan);
  sale.badge = at(Badge);
  sale.stamp = at(Stamp);
  // A cycle in minutes takes the place of the badge.
  const double minutes = toNumber(sale.badge);
  // A badge of "90" gives a cycle of 1.5 hours.
  pack.cycleHours = minutes > 0 ? minutes / 60 : toNumber(at(CycleHours));
  if (count >= BestSale) sale.isBest = at(BestSale) == "1";
  sale.isForOthers = at(SendMail) == "1";
  sale.bindsAccount = at(Guide) == "bindGuide";
  // The artwork test has passed, so there are at least 19 texts and count - 1 is a valid place.
  // "1" means small with details, another value but "0" means details alone, and a missing pair
  // means neither.
  const std::string popType = at(count - 1) == "popType" ? at(count) : "0";
  sale.isSmall = popType == "1";
  sale.hasDetails = popType != "0";
  return sale;
}

}  // namespace kingdom
