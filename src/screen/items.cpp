/*
 * Answers what screens want to know of items and equipment by their ids, and shows them as icons,
 * bubbles and windows. Counts and properties come from the game's records, names and descriptions
 * of items from its tables by way of getLang. Ids from 0 to below 10 are resources, which
 * isResource tells apart, since their names and icons come from elsewhere. Icons are built on
 * showIcon or the game's own goods icon, and both ways empty the place first.
 */
#include "screen/items.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/PressTip.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/names.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

// Also of an item that the player has none of, unlike "getToolInfoForLua".
Value toolRecord(const Value& itemId) { return host("ToolController").call("getToolInfoByIdForLua", itemId.integer()); }

Value equipRecord(const Value& equipId) {
  return host("EquipmentController").call("getInstance").call("getEquipInfoById", equipId.integer());
}

// A snapshot: the fields are copied out of the record, so a count held in it goes stale when the
// player wins or uses the item. Ask again, or use itemCount.
std::optional<ToolInfo> getToolInfo(const std::string& itemId) {
  const Value record = toolRecord(itemId);
  if (!record) return std::nullopt;
  const auto number = [&](const char* property) { return record.getProperty(property).integer(); };
  // An item used at 1000 with a pause of 300 is ready at 1300. Without a pause the time of the
  // last use isn't asked for and readyTime stays 0.
  const std::int64_t pause = record.call("getCDTime").integer();
  return ToolInfo{
      .name = record.call("getName").text(),
      .count = record.call("getCNT").integer(),
      .price = number("price"),
      .limitLv = number("limitLv"),
      .type = number("type"),
      .type2 = number("type2"),
      .color = number("color"),
      .des = record.getProperty("des").text(),
      .uuid = record.getProperty("uuid").text(),
      .para1 = record.getProperty("para1").text(),
      .para2 = record.getProperty("para2").text(),
      .para3 = record.getProperty("para3").text(),
      .limitTime = record.getProperty("limitTime").integer(),
      .readyTime = pause > 0 ? record.call("getLastUseTime").integer() + pause : 0,
  };
}

std::int64_t itemCount(const std::string& itemId) {
  // The function holds its own copy of the id, so it doesn't depend on the caller's string. An
  // item without a record counts as 0.
  return readBy({MSG_TOOL_CHANGE, MSG_REFREASH_TOOL_DATA}, [itemId] {
    const Value record = toolRecord(itemId);
    return record ? record.call("getCNT").integer() : 0;
  });
}

// Sets the total, not an increase, and posts no message here, unlike bookRewards. False means that
// there was no record to change.
bool setItemCount(const std::string& itemId, std::int64_t count) {
  const Value record = toolRecord(itemId);
  if (record) record.call("setCNT", count);
  return !record.isNothing();
}

std::string itemText(const std::string& itemId, std::string_view field) {
  return getLang(CCCommonUtilsForLua::getPropById(itemId, field));
}

std::optional<EquipInfo> getEquipInfo(const std::string& equipId) {
  const Value record = equipRecord(equipId);
  if (!record) return std::nullopt;
  return EquipInfo{getLang(record.call("getName")), record.call("getColor").integer()};
}

bool isResource(const std::string& itemId) {
  // Also the fallback for an id that isn't a number, which therefore counts as an item: "3" is a
  // resource, "10" and "abc" are not, nor is "-1".
  constexpr double firstItem = 10;
  const double number = toNumber(itemId, firstItem);
  return number >= 0 && number < firstItem;
}

std::string itemName(const std::string& itemId) {
  if (!isResource(itemId)) return itemText(itemId, "name");
  return resourceName(wholeNumber(itemId));
}

Picture itemPicture(const std::string& itemId) { return {iconById(itemId), CCLoadSpriteType_GOODS}; }

std::string itemFrame(const std::string& itemId) {
  return qualityFrame(wholeNumber(CCCommonUtilsForLua::getPropById(itemId, "color")));
}

void showItem(Node& place, const std::string& itemId, double side) {
  const std::int64_t number = wholeNumber(itemId);
  // Resources share the frame of quality 2, and their picture is 4 smaller so that the frame shows
  // around it: 96 in a frame of 100. showIcon empties the place itself, which is why the other
  // path has to do so on its own.
  if (isResource(itemId)) {
    const std::string name = resourceIcon(number);
    return showIcon(place, {{qualityFrame(2), side}, {Picture(name, CCLoadSpriteType_RESOURCE), side - 4}});
  }
  place.removeAllChildren();
  CCCommonUtilsForLua::createGoodsIcon(number, refTo(place), {side, side});
}

std::optional<EquipInfo> showEquipment(Node& place, const std::string& equipId, double side) {
  // Emptied before the lookup, so an unknown id leaves an empty place and not the former
  // equipment.
  place.removeAllChildren();
  const auto equip = getEquipInfo(equipId);
  if (!equip) return std::nullopt;
  const std::string name = iconById(equipId);
  showIcon(place, {{qualityFrame(equip->color), side}, {Picture(name, CCLoadSpriteType_EQUIP), side - 4}});
  return equip;
}

// The area that reacts is centred on the origin of the place. Call this after showItem or
// showEquipment for the same place, as they remove all its children and with them the tip. Calling
// it twice without that leaves two tips.
void addItemTip(Node& place, const std::string& itemId, double side, const Ref<Node>& clip) {
  const auto area = place.add(make<Node>());
  area->setContentSize({side, side});
  area->setAnchorPoint({0.5, 0.5});
  place.addChild(make<PressTip>(
      area, [itemId] { return createItemBubble(itemId); }, clip, PressTip::Place::AboveFinger));
}

Ref<Node> createItemBubble(const std::string& itemId) {
  // A resource gets a bubble with its name alone, since its id isn't looked up in the item table.
  const std::string description = isResource(itemId) ? "" : itemText(itemId, "description");
  return createBubble(itemName(itemId), description);
}

Ref<PopupView> openItemSource(const std::string& itemId, const Value& param, const std::string& fromView) {
  return openWindow("game.CommonPopup.ItemGetMethodView",
                    {{"itemId", itemId}, {"param", param}, {"fromView", fromView}});
}

void askHowManyToUse(const std::string& itemId) {
  openHostScreen("ToolNumSelectView", {{"itemId", itemId}, {"opFrom", "0"}, {"targetId", ""}});
}

}  // namespace kingdom
