/*
 * Turns the host's records of titles into plain structs and lists, and builds the nodes that show
 * badges. Each query asks the host anew, so a KnightTitle keeps the state of the moment in which
 * it was read; only isActive compares its end with the current time at each call. An id without a
 * record gives nullopt or an empty list of effects, so callers need no check of their own
 * beforehand.
 */
#include "game/CommonPopup/Knight/knightTitles.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/items.h"

namespace kingdom {

namespace {

HostObject& titles() { return host("KnightTitleController"); }

std::vector<std::int64_t> numbersOf(const Value& list) {
  std::vector<std::int64_t> numbers;
  for (const auto& number : list.items()) numbers.push_back(number.integer());
  return numbers;
}

/// How a record tells its effects: lists of names and values, and the sign and unit of each.
struct EffectNames {
  // The first two are properties that hold lists, the last two are methods that are called with a
  // place.
  const char *names, *values, *sign, *unit;
};
constexpr EffectNames ownEffects{"showDias", "values", "getEffPMByOrd", "getEffFormatByOrd"};
constexpr EffectNames functionEffects{"funShowDias", "funValues", "getFunPMByOrd", "getFunFormatByOrd"};

std::vector<KnightEffect> readEffects(const Value& record, const EffectNames& told, int most) {
  std::vector<KnightEffect> effects;
  if (!record) return effects;
  const Value names = record.getProperty(told.names);
  const Value values = record.getProperty(told.values);
  // Ends at the first place that lacks a name or a value, so an effect is never shown with half of
  // its parts, and `most` is only an upper bound.
  for (int place = 0; place < most && names[place] && values[place]; ++place) {
    // The lists count from 0 here, but the methods for sign and unit count from 1.
    const std::string unit = record.call(told.unit, place + 1).text();
    // Without a unit the value stays as the record writes it. With one it gets two decimals: sign
    // "+", value 5 and unit "%" make "+5.00%".
    const std::string value = unit.empty() ? values[place].text() : withDecimals(values[place].number(), 2);
    effects.push_back({getLang(names[place]), record.call(told.sign, place + 1).text() + value + unit});
  }
  return effects;
}

}  // namespace

// A timed title is over in the very second of its end, as the comparison is strict. isUnlocked
// counts for stone titles alone.
bool KnightTitle::isActive() const { return kind == Normal || (kind == Stone ? isUnlocked : end > getTimeStamp()); }

std::optional<KnightTitle> getKnightTitle(std::int64_t id) {
  const Value record = titles().call("getKnightInfoById", id);
  if (!record) return std::nullopt;
  KnightTitle title{.id = id,
                    .name = getLang(record.call("getName")),
                    .rank = record.call("getClassify").integer(),
                    .kind = static_cast<KnightTitle::Kind>(record.call("getType").integer()),
                    .isUnlocked = record.call("getBeUnlocked").flag(),
                    .isBuilt = record.call("isBuildLvConditionOkToUnlock").flag(),
                    .description = getLang(record.call("getDes")),
                    .end = record.call("getEndTime").integer(),
                    .period = record.call("getPeriodTime").integer(),
                    .neededRank = record.call("getPreClassify").integer(),
                    .hasNeededRank = record.call("isRankConditionOkToUnlock").flag()};
  const Value badges = record.getProperty("mateVec");
  for (const auto& badge : badges.items()) title.badges.push_back(badge.text());
  return title;
}

std::vector<std::int64_t> knightRanks() { return numbersOf(titles().call("getShowKnightListRank")); }

std::vector<std::int64_t> knightTitlesOf(std::int64_t rank) {
  return numbersOf(titles().call("getShowKnightIdsByRank", rank));
}

std::string knightRankName(std::int64_t rank) { return getLang(titles().call("getRankName", rank)); }

std::vector<KnightEffect> knightEffects(std::int64_t id, int most) {
  return readEffects(titles().call("getKnightInfoById", id), ownEffects, most);
}

std::vector<KnightEffect> allKnightEffects(std::int64_t id) {
  const Value record = titles().call("getKnightInfoById", id);
  // Own effects come first and those on functions after them, each group with its own limit, so
  // there are at most 37.
  auto effects = readEffects(record, ownEffects, 30);
  for (auto& effect : readEffects(record, functionEffects, 7)) effects.push_back(std::move(effect));
  return effects;
}

std::int64_t wornKnightTitle() {
  // A negative id from the host is turned into 0, so callers have one value to test for "none".
  return std::max<std::int64_t>(titles().call("getInstance").call("getCurrentOnId").integer(), 0);
}

void noteKnightTitle(std::int64_t id) {
  titles().call("getInstance").call("retPutOnKnightTitle", Value{{"knightId", std::to_string(id)}});
}

Ref<BadgeNode> createBadge(const std::string& itemId, BadgePicture picture) {
  const double side = picture == BadgePicture::Stone ? 80 : 90;
  const auto badge = make<BadgeNode>();
  if (picture == BadgePicture::Item) {
    showIcon(*badge->icon, {{itemPicture(itemId), side}});
  } else {
    // Pictures made for titles are named after the item's "icon" property: "x" becomes "x_b.png"
    // for a stone and "x_a.png" for a shining badge.
    const std::string name = CCCommonUtilsForLua::getPropById(itemId, "icon");
    const char* const ending = picture == BadgePicture::Stone ? "_b.png" : "_a.png";
    showIcon(*badge->icon, {{Picture(name + ending, CCLoadSpriteType_GOODS), side}});
  }
  // Without an item record the name stays empty, but the node is still returned.
  if (const Value item = toolRecord(itemId)) badge->name->setString(getLang(item.getProperty("para4")));
  // Needs the text to be set already, since its height counts: below a picture of 90, a name 30
  // high goes to -45 - 15 = -60.
  badge->name->setPositionY(-side / 2 - badge->name->getContentSize().height / 2);
  return badge;
}

}  // namespace kingdom
