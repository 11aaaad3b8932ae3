#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/NewDragon/DragonConst.h"
#include "value/Value.h"

namespace kingdom {

/// The layer's own record of a dragon, which DragonManager keeps as the server tells it, or of a kind that the player
/// may still get. Screens ask the game, which answers a `Dragon`. Times are in seconds.
struct DragonInfo {
  std::string itemId;  ///< the row of its level
  std::string uuid;
  DragonState dragonState = DragonState::UnActive;
  double friendly = 0;
  std::int64_t leftClickBubbleTimes = 0;
  double nextClickBubbleTime = 0;
  double incubateEndTime = 0;
  bool useFlag = false;  ///< the active one
  std::int64_t exp = 0;
  std::int64_t power = 0;
  bool inMarch = false;
  std::string nickName;
  std::string skillInfo;           ///< the uuids of its skills, joined by "|"
  std::map<int, double> commInfo;  ///< when the cooldown of an exchange ends
  DragonExploreState exploreState = DragonExploreState::Resting;
  std::int64_t exploreType = -1;
  double exploreEndTime = 0;
  Value exploreReward = Value::list();  ///< as the server lists rewards

  // From the tables
  std::string baseId;  ///< the row of its kind
  std::int64_t order = 0;
  std::int64_t level = 0;

  bool obtain = false;      ///< false for a kind that the player does not have: then only kind and order count
  bool clickTimes = false;  ///< the hatched egg has been tapped once
};

DragonInfo readDragonInfo(const Value& record);
/// As the game takes it: an entry for each field.
Value toDictionary(const DragonInfo& dragon);

/// The layer's own record of a skill that the player owns; the game answers a `DragonSkill`.
struct DragonSkillInfo {
  std::string uuid;
  std::string skillId;  ///< its row
  std::int64_t level = 1;
  std::int64_t exp = 0;
  std::int64_t totalExp = 0;
  std::string ownerId;  ///< of the dragon that wears it
  int index = -1;       ///< the slot, from 0 on
  DragonSkillState state = DragonSkillState::Idle;
};

DragonSkillInfo readDragonSkillInfo(const Value& record);
Value toDictionary(const DragonSkillInfo& skill);

/// An entry of a list of numbers, "10|20|30"; nothing when there is none.
std::optional<double> numberAt(std::string_view list, int index);

/// What a skill gives at a level. An entry of its row that cannot be read has the number 0.
struct DragonSkillEffect {
  int number = 0;
  double value = 0;
};
std::vector<DragonSkillEffect> dragonSkillEffects(const std::string& skillId, double level);

}  // namespace kingdom
