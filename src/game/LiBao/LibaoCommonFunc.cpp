/*
 * Turns items and rewards into icon, name and count on nodes that the caller supplies, and
 * remembers the chosen option of a pack in the device's defaults. A reward is first converted to
 * ItemData, so rewards and items share one path through createItemInfoShow. createItemInfoNode
 * builds its own labels and then takes the same path.
 */
#include "game/LiBao/LibaoCommonFunc.h"

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// The name of an item whose icon is shown now; nothing for unknown equipment.
std::optional<std::string> show(const ItemData& item, const ItemPlace& place) {
  // Whatever is not Goods is looked up as equipment. Only goods get a tip, and resources get no
  // lifetime behind their name.
  if (item.type == ItemData::Goods) {
    showItem(place.icon, item.itemId, place.side);
    if (place.hasTip) addItemTip(place.icon, item.itemId, place.side, place.clip);
    return itemName(item.itemId) + (isResource(item.itemId) ? "" : LibaoCommonFunc::lifetimeText(item.itemId));
  }
  const auto equip = showEquipment(place.icon, item.itemId, place.side);
  return equip ? std::optional(equip->name) : std::nullopt;
}

std::string optionKey(const std::string& packId) { return packId + "key.libao.group.index"; }

}  // namespace

void LibaoCommonFunc::createItemInfoShow(const ItemData& item, const ItemPlace& place) {
  const auto name = show(item, place);
  const std::string count = name ? "X" + CC_CMDITOA(item.num) : "";
  // An empty name also means an empty count, so unknown equipment clears both labels and leaves no
  // text of the item before.
  if (place.name) place.name->setString(name.value_or("") + (place.isCountInName ? count : ""));
  if (place.count) place.count->setString(count);
}

void LibaoCommonFunc::createRewardItemInfo(const Reward& reward, const ItemPlace& place) {
  createItemInfoShow(setRewardToItemData(reward), place);
}

void LibaoCommonFunc::createItemInfoNode(Node& line, const ItemData& item, double width, double iconSide,
                                         bool hasCount) {
  constexpr double margin = 10;
  // With an iconSide of 60 the icon's middle is at (40, 30) and the name begins at 80. The count,
  // if it has its own label, ends 10 before the width.
  const Point middle{margin + iconSide / 2, iconSide / 2};
  const auto write = [&](Point anchor, double x) {
    const auto label = line.add(make<Label>("", 22));
    label->setColor({255, 220, 160});
    label->setAnchorPoint(anchor);
    label->setPosition(x, middle.y);
    return label;
  };
  const auto frame = line.add(make<Node>());
  frame->setPosition(middle);
  showIcon(*frame, {{"icon_kuang.png", iconSide}});
  const auto icon = line.add(make<Node>());
  icon->setPosition(middle);
  const auto name = write({0, 0.5}, margin + iconSide + margin);
  name->setDimensions({250, 0});
  name->setAlignment(Align::Left);
  const auto count = hasCount ? write({1, 0.5}, width - margin) : nullptr;
  createItemInfoShow(item,
                     {.icon = *icon, .side = iconSide - 4, .name = name, .count = count, .isCountInName = !hasCount});
}

std::string LibaoCommonFunc::lifetimeText(const std::string& itemId) {
  const std::int64_t minutes = wholeNumber(CCCommonUtilsForLua::getPropById(itemId, "vanishTime"));
  if (minutes <= 0) return {};
  // Parts of an hour are dropped. 1440 minutes are 24 hours and still told in hours, 1500 give 25
  // and so 1 day and 1 hour, 2880 give just 2 days.
  const std::int64_t hours = minutes / 60;
  if (hours <= 24) return getLang("101505", hours);
  return hours % 24 == 0 ? getLang("101504", hours / 24) : getLang("101506", hours / 24, hours % 24);
}

ItemData LibaoCommonFunc::setRewardToItemData(const Reward& reward) {
  const std::int64_t count = reward.amount.value_or(0);
  if (reward.type == R_EQUIP) return {ItemData::Equipment, reward.id, count};
  // A reward that is neither equipment nor goods has its type number as item id, which is how show
  // recognises resources.
  return {ItemData::Goods, reward.type == R_GOODS ? reward.id : std::to_string(reward.type), count};
}

int LibaoCommonFunc::getGroupIndexById(const std::string& packId) {
  // The fallback 1 stands for the first option, as long as no number was stored under the key.
  return static_cast<int>(wholeNumber(engine().defaults.getStringForKey(optionKey(packId)), 1));
}

void LibaoCommonFunc::setGroupIndexById(const std::string& packId, int index) {
  engine().defaults.setStringForKey(optionKey(packId), std::to_string(index));
}

}  // namespace kingdom
