/*
 * Reads the merchant's offers from the game's controller and finds the names, pictures and prices
 * to show for them. Nothing is stored here: each call reads the records again, and an offer is a
 * copy from that moment, which may be out of date later. `faceOf` and `showMerchantOffer` split
 * offers in the same way into equipment, resources and, for the rest, items.
 */
#include "game/CommonPopup/Merchant/merchantOffers.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

Value toolController() { return host("ToolController").call("getInstance"); }

MerchantOffer readOffer(const Value& record) {
  // A missing record gives a default offer. `bestMerchantOffer` passes that on when there is no
  // best offer, so its callers get no empty optional to check.
  if (!record) return {};
  const auto number = [&](const char* property) { return record.getProperty(property).integer(); };
  return {.kind = number("type"),
          .itemId = number("itemId"),
          .itemNum = number("itemNum"),
          .price = number("price"),
          .priceType = number("priceType"),
          .priceHot = number("priceHot"),
          .num = number("num"),
          .color = number("color")};
}

std::optional<OfferFace> itemFace(const MerchantOffer& offer) {
  const Value item = toolRecord(offer.itemId);
  if (!item) return std::nullopt;
  OfferFace face{.name = item.call("getName").text(),
                 .description = getLang(item.getProperty("des")),
                 .icon = iconById(std::to_string(offer.itemId)),
                 .color = item.getProperty("color").integer(),
                 .formerPrice = offer.priceHot};
  // The offer's own former price comes first. Without one, an offer for gold takes that of the
  // item, which is for a single piece: 50 for one makes 500 for 10. Offers in another currency
  // stay without a former price.
  if (face.formerPrice <= 0 && offer.priceType == WorldResourceType::Gold)
    face.formerPrice = item.getProperty("price_hot").integer() * offer.itemNum;
  constexpr std::int64_t chest = 5;
  // Only chests get contents, and by these a row decides between a bubble and its plain
  // description.
  if (item.getProperty("type").integer() == chest) face.contents = item.call("getPara").text();
  return face;
}

std::optional<OfferFace> equipmentFace(const MerchantOffer& offer) {
  const Value piece = equipRecord(offer.itemId);
  if (!piece) return std::nullopt;
  return OfferFace{.name = getLang(piece.call("getName")),
                   .description = getLang(piece.call("getDes")),
                   .icon = iconById(piece.call("getEquipId").text()),
                   .color = piece.call("getColor").integer(),
                   .formerPrice = offer.priceHot};
}

}  // namespace

bool MerchantOffer::isEquipment() const { return kind == MerchantTool_EQUIP; }

bool MerchantOffer::isResource() const { return kind == MerchantTool_RESOURCE; }

std::vector<MerchantOffer> merchantOffers() {
  std::vector<MerchantOffer> offers;
  for (const auto& record : toolController().getProperty("m_toolMerchantInfos").items())
    offers.push_back(readOffer(record));
  return offers;
}

std::optional<MerchantOffer> merchantOfferAt(int index) {
  // `index` counts from 0. A place without a record gives an empty result, by which a row or an
  // agreed purchase learns that the offer is gone.
  const Value record = toolController().getProperty("m_toolMerchantInfos")[index];
  return record ? std::optional(readOffer(record)) : std::nullopt;
}

MerchantOffer bestMerchantOffer() { return readOffer(toolController().getProperty("merchantBestTool")); }

void setMerchantPurchase(int place) { toolController().setProperty("m_merchantCurrIndex", place); }

std::optional<OfferFace> faceOf(const MerchantOffer& offer) {
  if (offer.isEquipment()) return equipmentFace(offer);
  if (!offer.isResource()) return itemFace(offer);
  // A resource has no record to look up, so it has a face in any case, but without a description
  // or contents.
  return OfferFace{
      .name = resourceName(offer.itemId), .icon = resourceIcon(offer.itemId), .formerPrice = offer.priceHot};
}

void showMerchantOffer(Node& place, const MerchantOffer& offer, const OfferSides& sides) {
  // Rows draw into the same node again and again, so the former icon has to go first. Equipment
  // without a record then leaves the place empty.
  place.removeAllChildren();
  if (offer.isEquipment()) {
    const Value piece = equipRecord(offer.itemId);
    if (!piece) return;
    const Picture picture(iconById(std::to_string(offer.itemId)), CCLoadSpriteType_EQUIP);
    showIcon(place, {{qualityFrame(piece.call("getColor").integer()), sides.frame}, {picture, sides.equipment}});
  } else if (offer.isResource()) {
    showIcon(place, {{qualityFrame(0), sides.frame}, {resourceIcon(offer.itemId), sides.resource}});
  } else {
    CCCommonUtilsForLua::createGoodsIcon(offer.itemId, refTo(place), {sides.frame, sides.frame});
  }
}

Ref<Node> createPriceIcon(std::int64_t priceType) {
  // Small numbers are resources. From the maximum up the price type is the id of an item that is
  // paid with, and its icon is put together from a frame and a picture.
  if (priceType < WorldResourceType::WorldResource_Max) return CCLoadSprite::createSprite(resourceIcon(priceType));
  const auto icon = make<Node>();
  if (const auto frame = CCLoadSprite::createSprite("Items_icon_kuang2.png")) icon->add(frame)->setScale(0.4);
  // The picture gets a node of its own, added after the frame so that it lies in front and keeps
  // clear of the frame's scale.
  const auto picture = icon->add(make<Node>());
  CCCommonUtilsForLua::createGoodsIcon(priceType, picture, {35, 35});
  return icon;
}

}  // namespace kingdom
