#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "value/Value.h"

/// The skills of the new army, which the player strengthens level by level.
namespace kingdom::Vazad6Manager {

inline constexpr const char* STRENGTHEN_CHANGED = "Vazad6_strengthen_ChangeData";

/// What the server says that strengthening takes and gives. The bases grow by their increments.
struct StrengtheningRules {
  std::string itemId;
  std::int64_t cost = 0;
  std::int64_t costIncrement = 0;
  std::int64_t exp = 0;
  std::int64_t expIncrement = 0;
  std::int64_t topLevel = 0;
};
const StrengtheningRules& strengtheningRules();

/// A skill that an army has. Each level is a skill with an id of its own; "" where there is none.
struct ArmySkill {
  std::string id;  ///< of the base skill, which all levels share
  std::string armyId;
  std::string uuid;
  std::string uid;
  std::int64_t level = 0;
  std::int64_t exp = 0;  ///< within the level
  std::string nowSkillId;
  std::int64_t nextLevel = 0;
  std::string nextSkillId;
  std::int64_t preLevel = 0;
  std::string preSkillId;
};
/// From the server's record of it.
ArmySkill readArmySkill(const Value& record, std::int64_t topLevel);

/// The base skills of an army in the order of their places; the last one is its main skill. None unless it has four.
std::vector<std::string> baseSkillsOf(const std::string& armyId);

/// By the ids of the base skills.
const std::map<std::string, ArmySkill>& armyData();
/// One that was never strengthened is at level 0 and shown as its base skill.
ArmySkill getArmySkill(const std::string& baseId);
bool checkIsHaveArmy(const std::string& armyId);
/// Takes one record of the server, or a list of them. Those of other skills stay. Whoever changes what open screens
/// show posts STRENGTHEN_CHANGED afterwards.
void RefreshArmyData(const Value& records, std::int64_t todayCount);

std::int64_t getTodayStrenCount();
/// When the next strengthening is the first of a day again; 0 before the server has been asked.
std::int64_t strengtheningDayEnd();
void setTodayStrenCount(std::int64_t count);

/// Whether a skill can go on, waits for a higher building, or is as high as any can be.
enum class StrenType { normal = 1, tempMax = 2, TopMax = 3 };
StrenType getStrenType(std::int64_t level);
/// The highest level that the player can reach now.
std::int64_t getStrenMaxLevel();

/// What the next strengthening takes and gives. Both grow with each one of the day.
struct StrengtheningStep {
  std::int64_t cost = 0;  ///< in items
  std::int64_t exp = 0;
};
StrengtheningStep nextStrengthening();

/// A step of the log-in.
void readStrengtheningRules(const Value& rules);

}  // namespace kingdom::Vazad6Manager
