/*
 * Brings the different forms of reward entries into one `Reward`, then finds a name, picture and
 * frame for it and puts them into a row. `readReward` decides what counts as id and what as
 * amount; `faceOf` relies on that and picks its source by type. `showReward` draws the face and
 * clears what it cannot fill. Lists behind a reward id are looked up in and requested from the
 * game's own data.
 */
#include "screen/Reward.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

// Text counts only if it reads as a number: "12" gives 12, while "abc" gives nothing instead of 0,
// so that no false count is shown.
std::optional<std::int64_t> amountIn(const Value& value) {
  const bool isNumber = value.isNumber() || (value.isText() && !std::isnan(toNumber(value.textRef(), NAN)));
  return isNumber ? std::optional(value.integer()) : std::nullopt;
}

/// Effects that have no name of their own.
std::string effectText(const std::string& effectId) {
  if (effectId == "502600") return getLang("138074");
  if (effectId == "502601") return getLang("138075");
  if (effectId == "502602") return getLang("138076");
  return {};
}

// The game's own name comes first, then the fixed texts; an effect found in neither has an empty
// name, and `showReward` then leaves out the count.
RewardFace faceOfEffect(const std::string& effectId) {
  const std::string name = nameById(effectId);
  return {.name = name.empty() ? effectText(effectId) : name,
          .picture = host("CCCommonUtilsForLua").call("getICon", effectId).text(),
          .frame = qualityFrame(5)};
}

bool isDragon(const Reward& reward) { return reward.type == R_DRAGON_MODEL || reward.type == R_DRAGON_RING; }

std::string nameOf(const Reward& reward) {
  if (reward.type == R_DRAGON_MODEL) return getLang("140357");
  if (reward.type == R_DRAGON_RING) return getLang("140358");
  return host("RewardController").call("getNameByType", reward.type, wholeNumber(reward.id)).text();
}

Picture pictureOf(const Reward& reward) {
  const CCLoadSpriteType kind = reward.type == R_GOODS   ? CCLoadSpriteType_GOODS
                                : reward.type == R_EQUIP ? CCLoadSpriteType_EQUIP
                                                         : CCLoadSpriteType_DEFAULT;
  // There are several dragons: what stands in the place of an amount tells which one it is.
  constexpr std::int64_t none = -1;
  // Items pass their id and dragons their amount, so a dragon entry with amount 3 asks for picture
  // 3. All else passes -1.
  const std::int64_t which = reward.isItem()    ? wholeNumber(reward.id)
                             : isDragon(reward) ? reward.amount.value_or(none)
                                                : none;
  return {host("RewardController").call("getPicByType", reward.type, which).text(), kind};
}

std::int64_t colorOf(const Reward& reward) {
  constexpr int common = 2;
  // An item whose colour is not a number falls back to the common one, 2.
  if (reward.isItem()) return wholeNumber(CCCommonUtilsForLua::getPropById(reward.id, "color"), common);
  constexpr int precious[] = {R_GOLD, R_CRYSTAL, R_WIN_POINT, R_DRAGON_MODEL, R_DRAGON_RING};
  return std::ranges::count(precious, reward.type) > 0 ? 5 : common;
}

}  // namespace

bool Reward::isItem() const { return type == R_GOODS || type == R_EQUIP; }

Reward readReward(const Value& record) {
  const Value& value = record["value"];
  Reward reward{.type = static_cast<int>(record["type"].integer()), .label = record["label"].text()};
  if (value.isDictionary()) {
    // What was bought also tells how many the player has now.
    reward.id = value[value.has("itemId") ? "itemId" : "id"].text();
    // The added amount goes before the total: "num" 50 with "rewardAdd" 5 gives 5.
    reward.amount = amountIn(value[value.has("rewardAdd") ? "rewardAdd" : "num"]);
  } else if (reward.type == R_EFFECT) {
    // A bare value of an effect is its id, so the amount stays empty.
    reward.id = value.text();
  } else if (!reward.isItem()) {
    // An item with a bare value gets neither id nor amount, since the value does not tell which it
    // is; `faceOf` then returns an empty face.
    reward.amount = amountIn(value);
  }
  return reward;
}

std::vector<Reward> readRewards(const Value& list) {
  std::vector<Reward> rewards;
  for (const auto& record : list.items()) rewards.push_back(readReward(record));
  return rewards;
}

Value getCachedRewardData(const std::string& rewardId) {
  return host("GlobalData").call("getCachedRewardData", rewardId);
}

void requestRewardData(const std::string& rewardId) { host("GlobalData").call("checkAndRequestRewardData", rewardId); }

RewardFace faceOf(const Reward& reward) {
  if (reward.type == R_EFFECT && !reward.id.empty()) return faceOfEffect(reward.id);
  if (reward.isItem() && reward.id.empty()) return {};
  // An id that reads as 0, as an empty one does, names no single piece, so the lookup of the
  // equipment is skipped for it.
  const bool isKind = wholeNumber(reward.id) == 0;  // some lists tell only that it is equipment
  if (reward.type == R_EQUIP && !isKind && !getEquipInfo(reward.id)) return {};
  return {nameOf(reward), pictureOf(reward), qualityFrame(colorOf(reward))};
}

void showReward(const Reward& reward, const RewardPlace& place) {
  const RewardFace face = faceOf(reward);
  const Picture frame = place.frameSide < 0 ? Picture() : face.frame;
  // With side 54, a frame side of 0 draws the frame at 54 and 60 draws it at 60; below 0 the frame
  // is an empty picture.
  showIcon(place.icon, {{frame, place.frameSide > 0 ? place.frameSide : place.side}, {face.picture, place.side}});
  if (place.name) place.name->setString(face.name);
  // No name means that the thing is unknown, so its amount is left out too. The empty text also
  // wipes the count of a row's former reward.
  const bool isCounted = reward.amount && !face.name.empty();
  if (place.count) place.count->setString(isCounted ? place.sign + CC_CMDITOA(*reward.amount) : "");
}

}  // namespace kingdom
