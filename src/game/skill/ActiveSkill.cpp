/*
 * Turns a skill id into a picture of that skill at one moment. The range of the id gives the
 * owner, and the owner decides which reader gathers the texts, the learnt state and the remaining
 * seconds. The seconds are worked out during the call and don't count down afterwards, so a screen
 * has to read the skill again to stay current. The lord's skills can also be listed and asked for
 * their type.
 */
#include "game/skill/ActiveSkill.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "game/hero/HeroSkill.h"
#include "game/skill/Lord.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

// An end in the past gives 0 and not a negative number, which isResting relies on. An end of 1000
// gives 60 at 940 and 0 at 1060.
double secondsUntil(double end, std::int64_t now) { return std::max(end - static_cast<double>(now), 0.0); }

// The type tells how many values the text takes from "base": one, two divided by a bar, or none.
// With two, "10|20" fills in 10 and 20; a base that doesn't split into exactly two parts leaves
// the description empty.
std::string lordSkillText(const std::string& id) {
  const std::string text = getPropById(id, "description");
  const std::string base = getPropById(id, "base");
  switch (lordSkillType(id)) {
    case LordSkillType::Harvest:
    case LordSkillType::Buff:
    case LordSkillType::Traps: return getLang(text, base);
    case LordSkillType::TwoBuffs: {
      const auto values = splitString(base, "|");
      return values.size() == 2 ? getLang(text, values[0], values[1]) : "";
    }
    default: return getLang(text);
  }
}

// Without a timer the skill keeps its defaults: nothing left and not on.
void readTimes(ActiveSkill& skill) {
  const Value timer = lordSkillManager().call("getSkillCDInfoById", skill.id);
  if (!timer) return;
  const std::int64_t now = getWorldTime();
  const std::int64_t end = timer.getProperty("endTime").integer();
  const std::int64_t effectEnd = timer.getProperty("effectEndTime").integer();
  if (end != 0) skill.coolDownLeft = secondsUntil(static_cast<double>(end), now);
  // The end of the effect counts only if the timer has an end of the rest as well.
  if (end != 0 && effectEnd != 0) skill.effectLeft = secondsUntil(static_cast<double>(effectEnd), now);
  // The game leaves it to us to notice that this one has come to its end.
  if (skill.id == LordSkills::guard && end != 0 && end < now) timer.setProperty("stat", 0);
  // Comes after the reset above, so a guard that has just run out is no longer on in this same
  // reading. Skills other than these two never count as on, whatever their "stat" says.
  const bool canGoOn = skill.id == LordSkills::guard || skill.id == LordSkills::warCry;
  skill.isOn = canGoOn && timer.getProperty("stat").integer() == 1;
}

std::optional<ActiveSkill> readLordSkill(const std::string& id) {
  const Lord lord = Lord::own();
  if (!lord) return std::nullopt;
  ActiveSkill skill{.id = id,
                    .owner = SkillOwner::Lord,
                    .name = getLang(getPropById(id, "name")),
                    .description = lordSkillText(id),
                    .icon = getPropById(id, "icon") + ".png",
                    .isLearnt = lord.getRecord().call("checkHaveStudy", id, lord.page()).flag()};
  // Finds the timer by skill.id, so the id has to be filled in before.
  readTimes(skill);
  return skill;
}

std::optional<ActiveSkill> readDragonSkill(const std::string& id) {
  const auto known = DragonActiveSkillManager::getInstance().getDataById(id);
  if (!known) return std::nullopt;
  return ActiveSkill{.id = id,
                     .owner = SkillOwner::Dragon,
                     .name = known->name,
                     .description = known->describe(known->level),
                     .icon = getPropById(id, "icon") + ".png",
                     .isLearnt = known->isUnlocked,
                     .effectLeft = secondsUntil(known->activeUntil, getTimeStamp()),
                     .coolDownLeft = secondsUntil(known->coolUntil, getTimeStamp())};
}

std::optional<ActiveSkill> readHeroSkill(const std::string& id) {
  // This object can be made for an id that belongs to no hero; the empty hero id gives that away.
  const HeroActiveSkill known{{id}};
  if (known.heroId().empty()) return std::nullopt;
  return ActiveSkill{.id = id,
                     .owner = SkillOwner::Hero,
                     .name = known.name(),
                     .description = known.effectText(),
                     .icon = known.icon(),
                     .isLearnt = known.isOwned(),
                     .effectLeft = secondsUntil(known.activeUntil(), getTimeStamp()),
                     .coolDownLeft = secondsUntil(known.coolUntil(), getTimeStamp())};
}

}  // namespace

// Both ends of each range belong to it, and the ranges don't overlap: 87999 is a hero's skill,
// 88000 nobody's.
SkillOwner ownerOfSkill(const std::string& id) {
  const std::int64_t number = wholeNumber(id);
  if (number >= 600000 && number <= 699999) return SkillOwner::Lord;
  if (number >= 85100 && number <= 87999) return SkillOwner::Hero;
  if (number >= 4906101 && number <= 4907000) return SkillOwner::Dragon;
  return SkillOwner::None;
}

std::optional<ActiveSkill> readActiveSkill(const std::string& id) {
  switch (ownerOfSkill(id)) {
    case SkillOwner::Lord: return readLordSkill(id);
    case SkillOwner::Dragon: return readDragonSkill(id);
    case SkillOwner::Hero: return readHeroSkill(id);
    case SkillOwner::None: break;
  }
  return std::nullopt;
}

std::int64_t lordSkillType(const std::string& id) { return wholeNumber(getPropById(id, "type")); }

std::vector<std::string> lordActiveSkills() {
  // The index stands first in the pair, so the sort goes by it and falls back on the id, compared
  // as text, when two indexes are equal.
  std::vector<std::pair<std::int64_t, std::string>> found;
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("sk").entries()) {
    // Leaves out the skills that are always at work, whose types lie below March.
    if (row["type"].integer() >= LordSkillType::March) found.emplace_back(row["activeskill_index"].integer(), id);
  }
  std::ranges::sort(found);
  std::vector<std::string> ids;
  for (auto& skill : found) ids.push_back(std::move(skill.second));
  return ids;
}

bool isLordSkillActivated(const std::string& id) { return lordSkillManager().call("checkSkillActivating", id).flag(); }

}  // namespace kingdom
