#include "screen/Reward.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

namespace {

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

RewardFace faceOfEffect(const std::string& effectId) {
  const std::string name = host("CCCommonUtilsForLua").call("getNameById", effectId).text();
  return {.name = name.empty() ? effectText(effectId) : name,
          .picture = host("CCCommonUtilsForLua").call("getICon", effectId).text(),
          .frame = qualityFrame(5)};
}

std::string nameOfType(int type) {
  if (type == R_DRAGON_MODEL) return getLang("140357");
  if (type == R_DRAGON_RING) return getLang("140358");
  return host("RewardController").call("getNameByType", type, 0).text();
}

bool isPrecious(int type) {
  return type == R_GOLD || type == R_CRYSTAL || type == R_WIN_POINT || type == R_DRAGON_MODEL || type == R_DRAGON_RING;
}

}  // namespace

bool Reward::isItem() const { return type == R_GOODS || type == R_EQUIP; }

Reward readReward(const Value& record) {
  const Value& value = record["value"];
  Reward reward{.type = static_cast<int>(record["type"].integer()), .label = record["label"].text()};
  if (reward.isItem()) {
    reward.id = value["id"].text();
    reward.amount = amountIn(value["num"]);
  } else if (reward.type == R_EFFECT) {
    reward.id = value.text();
  } else {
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
  return host("GlobalData").call("shared").call("getCachedRewardData", rewardId);
}

void requestRewardData(const std::string& rewardId) {
  host("GlobalData").call("shared").call("checkAndRequestRewardData", rewardId);
}

RewardFace faceOf(const Reward& reward) {
  if (reward.type == R_EFFECT) return faceOfEffect(reward.id);
  if (!reward.isItem()) {
    const Value picture = host("RewardController").call("getPicByType", reward.type, reward.amount.value_or(0));
    return {nameOfType(reward.type), picture.text(), qualityFrame(isPrecious(reward.type) ? 5 : 2)};
  }
  if (reward.id.empty()) return {};
  return {.name = itemText(reward.id, "name"),
          .picture = host("CCCommonUtilsForLua").call("getIcon", reward.id).text(),
          .frame = qualityFrame(Value(CCCommonUtilsForLua::getPropById(reward.id, "color")).integer())};
}

}  // namespace kingdom
