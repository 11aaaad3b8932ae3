#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/Node.h"

/// What the travelling merchant sells today. The game keeps it.
namespace kingdom {

struct MerchantOffer {
  std::int64_t kind = 0;       ///< MerchantToolType
  std::int64_t itemId = 0;     ///< of an item or a piece of equipment, or the number of a resource; 0 for no offer
  std::int64_t itemNum = 0;    ///< that one purchase gives
  std::int64_t price = 0;      ///< of one purchase
  std::int64_t priceType = 0;  ///< a resource, or from WorldResource_Max on the id of an item
  std::int64_t priceHot = 0;   ///< what it was before; 0 when the offer does not tell
  std::int64_t num = 0;        ///< purchases left
  std::int64_t color = 0;      ///< its quality

  bool isEquipment() const;
  bool isResource() const;
  /// Whether both sell the same, whatever they cost and how much is left.
  bool sellsSame(const MerchantOffer& other) const {
    return itemId == other.itemId && itemNum == other.itemNum && color == other.color;
  }
  bool operator==(const MerchantOffer&) const = default;
};

std::vector<MerchantOffer> merchantOffers();
/// The one at a place, counted from 0; nothing when there are fewer.
std::optional<MerchantOffer> merchantOfferAt(int index);
/// The best one of the day. Its id is 0 when there is none.
MerchantOffer bestMerchantOffer();
/// Tells the game which offer is being bought, by its place counted from 1; 0 for none.
void setMerchantPurchase(int place);

/// How an offer is shown.
struct OfferFace {
  std::string name;
  std::string description;       ///< none of a resource
  std::string icon;              ///< its picture, for the game's dialog
  std::int64_t color = -1;       ///< for the dialog, too
  std::int64_t formerPrice = 0;  ///< to be struck out; 0 for none
  std::string contents;          ///< of a chest
};
/// Nothing for what the game does not know.
std::optional<OfferFace> faceOf(const MerchantOffer& offer);

/// How large the parts of a picture are.
struct OfferSides {
  double frame;  ///< also that of an item's whole icon
  double resource;
  double equipment;
};
/// Shows what is sold, in the stead of what the place showed.
void showMerchantOffer(Node& place, const MerchantOffer& offer, const OfferSides& sides);
/// What a price is paid in: the picture of a resource, or a small icon of an item. Null when the game has no picture.
Ref<Node> createPriceIcon(std::int64_t priceType);

}  // namespace kingdom
