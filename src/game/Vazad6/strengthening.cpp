/*
 * Keeps the strengthening rules, the army's skills and the day's count in one shared state, and
 * derives levels, ids and prices from them. The rules have to be read before any skills, because
 * the top level decides which records are accepted. RefreshArmyData() then stores the server's
 * records and the count, and the getters combine these with the player's building.
 */
#include "game/Vazad6/strengthening.h"

#include <algorithm>

#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/city/buildings.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/tables.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom::Vazad6Manager {

namespace {

struct Strengthening : Singleton<Strengthening> {
  StrengtheningRules rules;
  std::map<std::string, ArmySkill> skills;
  std::int64_t todayCount = 0;
  std::int64_t dayEnd = 0;  ///< when that count ends
};
Strengthening& state() { return Strengthening::getInstance(); }

/// The level stands in the last two digits of a skill's id.
std::string skillAt(const std::string& baseId, std::int64_t level) {
  // Keeps the id's length for levels 1 to 99 by cutting one more digit when the level has two.
  // From "1234500", level 7 gives "1234507" and level 12 gives "1234512".
  return baseId.substr(0, level < 10 ? 6 : 5) + std::to_string(level);
}

std::int64_t highestByBuilding() {
  const auto building = findBuilding(highestBuilding(FUN_BUILD_NEWARMY_IMPROVE));
  // Without the building the limit is 0, so no level counts as normal.
  return building ? wholeNumber(building->field("para1")) : 0;
}

/// An amount of items or experience; with the most of them, a day's strengthenings can still be added up.
std::int64_t countable(const Value& amount) { return std::clamp<std::int64_t>(amount.integer(), 0, 1'000'000'000); }

}  // namespace

const StrengtheningRules& strengtheningRules() { return state().rules; }

void readStrengtheningRules(const Value& rules) {
  state().rules = {.itemId = rules["k1"].text(),
                   .cost = countable(rules["k2"]),
                   .costIncrement = countable(rules["k3"]),
                   .exp = countable(rules["k4"]),
                   .expIncrement = countable(rules["k5"]),
                   .topLevel = rules["k7"].integer()};
}

ArmySkill readArmySkill(const Value& record, std::int64_t topLevel) {
  ArmySkill skill{.id = record["skillId"].text(),
                  .armyId = record["armyId"].text(),
                  .uuid = record["uuid"].text(),
                  .uid = record["uid"].text(),
                  .level = record["level"].integer(),
                  .exp = record["exp"].integer()};
  // Below level 1 there is no id for a level, so the ids stay empty; getArmySkill() puts the base
  // id in for display.
  if (skill.level < 1) return skill;
  skill.nowSkillId = skillAt(skill.id, skill.level);
  if (skill.level < topLevel) {
    skill.nextLevel = skill.level + 1;
    skill.nextSkillId = skillAt(skill.id, skill.nextLevel);
  }
  if (skill.level > 2) {
    skill.preLevel = skill.level - 1;
    skill.preSkillId = skillAt(skill.id, skill.preLevel);
  }
  return skill;
}

std::vector<std::string> baseSkillsOf(const std::string& armyId) {
  auto skills = splitString(CCCommonUtilsForLua::getPropById(armyId, "new_skill"), ";");
  // Callers take the last entry as the main skill, so a list of any other length is treated as no
  // skills at all.
  if (skills.size() != 4) skills.clear();
  return skills;
}

const std::map<std::string, ArmySkill>& armyData() { return state().skills; }

ArmySkill getArmySkill(const std::string& baseId) {
  const auto found = armyData().find(baseId);
  // An unknown skill is made up on the spot and not stored, so asking for it doesn't change
  // armyData() or what checkIsHaveArmy() finds.
  ArmySkill skill = found == armyData().end() ? ArmySkill{.id = baseId} : found->second;
  if (skill.nowSkillId.empty()) skill.nowSkillId = baseId;
  return skill;
}

bool checkIsHaveArmy(const std::string& armyId) {
  // An army counts as owned once a stored skill names it.
  return std::ranges::any_of(armyData(), [&](const auto& entry) { return entry.second.armyId == armyId; });
}

void RefreshArmyData(const Value& records, std::int64_t todayCount) {
  const std::int64_t top = state().rules.topLevel;
  for (const auto& record : records.isList() ? records.items() : Value::List{records}) {
    const ArmySkill skill = readArmySkill(record, top);
    // Replaces the entry with the same base id and leaves the others. While the rules are unread
    // the top level is 0, so any record from level 1 up would be dropped here.
    if (!skill.id.empty() && skill.level <= top) state().skills[skill.id] = skill;
  }
  setTodayStrenCount(todayCount);
}

// Once the day has ended the count reads as 0 by itself, even before the server sends a new one.
std::int64_t getTodayStrenCount() { return getTimeStamp() < state().dayEnd ? state().todayCount : 0; }
void setTodayStrenCount(std::int64_t count) {
  // With this cap and the one in countable(), a price comes to about 10^15 at most, which fits
  // easily into 64 bits.
  state().todayCount = std::clamp<std::int64_t>(count, 0, 1000000);
  state().dayEnd = GlobalDataCtr::getNextReset();
}
std::int64_t strengtheningDayEnd() { return state().dayEnd; }

StrengtheningStep nextStrengthening() {
  const auto& rules = state().rules;
  const std::int64_t before = getTodayStrenCount();
  // With a cost of 10, an increment of 5 and 3 strengthenings today, the next one costs 10 + 5 × 3
  // = 25.
  return {rules.cost + rules.costIncrement * before, rules.exp + rules.expIncrement * before};
}

StrenType getStrenType(std::int64_t level) {
  // Tested first, so a skill at the top is never said to wait for a building. With a building
  // limit of 8 and a top level of 10, level 7 is normal, 8 is tempMax and 10 is TopMax.
  if (level >= state().rules.topLevel) return StrenType::TopMax;
  return level >= highestByBuilding() ? StrenType::tempMax : StrenType::normal;
}

std::int64_t getStrenMaxLevel() {
  return std::max<std::int64_t>(std::min(highestByBuilding(), state().rules.topLevel), 0);
}

}  // namespace kingdom::Vazad6Manager
