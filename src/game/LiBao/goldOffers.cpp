/*
 * Picks the gold top-ups for sale, finds the pack to sell in place of one, and names the picture
 * for a product. The packs are read from LiBaoController at each call, and nothing is kept here.
 */
#include "game/LiBao/goldOffers.h"

#include <algorithm>

#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

Packs goldOffers() {
  Packs offers;
  for (const auto& [id, pack] : LiBaoController::getInstance().getPacks()) {
    if (pack->type == PackType::Gold && pack->picture != "hide") offers.push_back(pack);
  }
  // Prices are compared as numbers, since as text "19.99" would come before "9.99".
  std::ranges::stable_sort(offers, {}, [](const PackRef& pack) { return toNumber(pack->dollars); });
  const std::string channel = GlobalDataCtr::getAnalyticID();
  // Added after the sort, which reads the price of every entry and could not take a null.
  if (channel == "mycard" || channel == "gash") offers.push_back(nullptr);
  return offers;
}

PackRef bestOffer(const PackRef& topUp) {
  const auto& catalogue = LiBaoController::getInstance();
  const auto listed = catalogue.pack(topUp->id);
  PackRef best = listed ? listed : topUp;
  const auto now = static_cast<double>(getWorldTime());
  for (const auto& [id, pack] : catalogue.getPacks()) {
    const bool isForGold = pack->type == PackType::BonusGold || (pack->type == PackType::Gift && pack->isWithdrawn());
    // Prices must match as text. When several packs qualify, the last one in the catalogue wins.
    if (isForGold && pack->isOnSale(now) && pack->dollars == topUp->dollars) best = pack;
  }
  return best;
}

std::string goldPicture(std::string productId) {
  constexpr std::string_view prefix = "gold_";
  if (const auto at = productId.find(prefix); at != std::string::npos) productId.erase(at, prefix.size());
  // "gold_3" leaves "3" and picks the third picture, while "gold_8" is held at the fifth.
  const auto heap = std::clamp<std::int64_t>(wholeNumber(productId, 1), 1, 5);
  return "Icon_Gold_0" + std::to_string(heap) + "_gold_new.png";
}

}  // namespace kingdom
