/*
 * Works out what hero skills are worth, cost and how long they last, from the rows of the game's
 * tables and the player's state in HeroManager. Exclusive skills grow with their level and depend
 * on the star that unlocks them. Active skills get their state from a flag and two end times, and
 * their numbers from the row plus bonuses of their hero. A hero or an owned skill may be absent,
 * so the methods fall back to plain values such as 0, level 1 or `never`. shownHeroSkills() sifts
 * the whole table into the list for display.
 */
#include "game/hero/HeroSkill.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEffects.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

std::string HeroSkill::field(std::string_view name) const { return CCCommonUtilsForLua::getPropById(id, name); }

std::string HeroSkill::name() const { return getLang(field("name")); }

std::string HeroSkill::description() const { return getLang(field("description")); }

std::string HeroSkill::icon() const { return field("icon") + ".png"; }

std::int64_t HeroSkill::type() const { return toInteger(number("type")); }

std::int64_t HeroSkill::maxLevel() const { return toInteger(number("max_lv")); }

std::string HeroSkill::heroId() const { return field("general"); }

HeroRef HeroSkill::hero() const { return HeroManager::getInstance().hero(heroId()); }

std::int64_t HeroExclusiveSkill::unlockStar() const {
  // Without a hero the loop doesn't run and the result is `never`. Otherwise the lowest star that
  // lists the skill wins.
  const HeroRef owner = hero();
  for (std::int64_t star = 1; owner && star <= owner->maxStar(); ++star) {
    if (std::ranges::count(owner->skillsOfStar(star), id) > 0) return star;
  }
  return never;
}

bool HeroExclusiveSkill::isUnlocked() const {
  const HeroRef owner = hero();
  // `never` is far above the stars in use, so a skill that no star unlocks stays locked without a
  // case of its own.
  return owner && owner->star() >= unlockStar();
}

std::int64_t HeroExclusiveSkill::level() const {
  const HeroRef owner = hero();
  return owner ? owner->skillLevel(id) : 1;
}

double HeroExclusiveSkill::value(std::int64_t level) const {
  // With a base of 10 and 2 per level, level 1 gives 10 and level 4 gives 16. Level 0 is set
  // apart, as the formula would give 8 for it.
  return level == 0 ? 0 : number("base") + static_cast<double>(level - 1) * number("add");
}

std::string HeroExclusiveSkill::valueText(std::int64_t level) const {
  // The sign is only written in front; value() itself is not negated.
  return (field("sign") == "1" ? "+" : "-") + numberText(value(level)) + unit();
}

std::string HeroExclusiveSkill::effectName() const { return getLang(field("description1")); }

HeroCost HeroExclusiveSkill::cost(std::int64_t level) const {
  if (level <= 0 || level >= maxLevel()) return {};
  const auto items = listOf(field("item"));
  const auto counts = listOf(field("num"));
  // The lists have one entry per step, so the step from level 1 to 2 is at place 0. With 5 levels
  // the last step, from 4 to 5, is at place 3.
  const auto place = static_cast<std::size_t>(level - 1);
  // Lists that don't match or are too short give no cost instead of a read past their end.
  if (items.size() != counts.size() || place >= items.size()) return {};
  return {items[place], wholeNumber(counts[place])};
}

bool HeroActiveSkill::isOwned() const { return HeroManager::getInstance().activeSkill(id) != nullptr; }

bool HeroActiveSkill::isActive() const { return activeUntil() > static_cast<double>(getTimeStamp()); }

bool HeroActiveSkill::isCoolingDown() const { return coolUntil() > static_cast<double>(getTimeStamp()); }

HeroActiveSkill::State HeroActiveSkill::state() const {
  const auto* owned = HeroManager::getInstance().activeSkill(id);
  if (!owned) return State::Unlearnt;
  // Active is tested first because both times may lie ahead. With ends at 500 and 900, the skill
  // is active at 400, cooling down at 600 and ready from 900 on.
  if (owned->state != 0 && isActive()) return State::Active;
  return owned->state != 0 && isCoolingDown() ? State::CoolingDown : State::Ready;
}

double HeroActiveSkill::timeLeft() const {
  const auto now = static_cast<double>(getTimeStamp());
  // Goes by state() and not by the times alone, so a skill whose flag is 0 has no time left even
  // if its ends lie ahead.
  switch (state()) {
    case State::Active: return activeUntil() - now;
    case State::CoolingDown: return coolUntil() - now;
    default: return 0;
  }
}

double HeroActiveSkill::activeUntil() const {
  const auto* owned = HeroManager::getInstance().activeSkill(id);
  return owned ? owned->activeUntil : 0;
}

double HeroActiveSkill::coolUntil() const {
  const auto* owned = HeroManager::getInstance().activeSkill(id);
  return owned ? owned->coolUntil : 0;
}

double HeroActiveSkill::bonusOf(std::string_view effectField) const {
  const std::string effect = field(effectField);
  // A field that reads as 0 names no effect. Without the hero there is no equipment to count
  // either.
  return toNumber(effect) != 0 && hero() ? heroEquipmentBonus(heroId(), effect) : 0;
}

double HeroActiveSkill::value() const {
  const auto values = listOf(field("base"));
  // Only the first entry of the list counts, and the bonus is added to it as it is: 20 with a
  // bonus of 5 gives 25, not 21.
  return (values.empty() ? 0 : toNumber(values.front())) + bonusOf("base_effect");
}

double HeroActiveSkill::coolDown() const {
  // The row gives minutes: 90 become 5400 seconds. The bonus is a percentage taken off, and one
  // above 100 ends at 0 instead of below it.
  const double seconds = number("cd_time") * SEC_OF_MIN;
  const double bonus = bonusOf("cdtime_effect");
  // Whole numbers first: 5400 less 10% is 4860 and not a hair below it.
  return bonus == 0 ? seconds : std::floor(std::max(seconds * (100 - bonus) / 100, 0.0));
}

std::string HeroActiveSkill::effectText() const {
  std::string text = getLang(field("description1"), numberText(value()) + unit());
  if (const std::string duration = field("description1_duration"); !duration.empty())
    text += getLang("5502544", numberText(toNumber(duration)));
  // The cooldown is told in hours, so 4860 seconds are passed on as 1.35.
  return text + getLang("5502545", effectNumber(coolDown() / SEC_OF_HOUR));
}

bool isUsedSkill(std::int64_t type) { return type != 0 && type != 2; }

std::vector<std::string> shownHeroSkills() {
  const auto& heroes = HeroManager::getInstance();
  std::vector<std::string> shown;
  std::set<std::string> dropped;
  const Value rows = CCCommonUtilsForLua::getGroupByKey("general_skill");
  for (const auto& [id, row] : rows.entries()) {
    const HeroRef owner = heroes.hero(row["general"].text());
    // Leaves out skills that the player doesn't use, those without a known hero and those whose
    // learning level the hero can never reach. One that is merely not learnt yet stays.
    if (!isUsedSkill(row["type"].integer()) || !owner || row["learn_lv"].integer() > owner->maxLevel()) continue;
    shown.emplace_back(id);
  }
  for (const auto& id : shown) {
    for (const auto& upgrade : listOf(rows[id]["replace"].text())) {
      // Where A is replaced by B and B by C, and the player has B, the first pair drops A and the
      // second drops C, so B is left. The ids are gathered first and erased later, because every
      // pair has to be compared against the full list.
      if (std::ranges::count(shown, upgrade) > 0) dropped.insert(heroes.activeSkill(upgrade) ? id : upgrade);
    }
  }
  std::erase_if(shown, [&](const std::string& id) { return dropped.contains(id); });
  // Being stable, it keeps the order of the table within the owned skills and within the others.
  std::stable_partition(shown.begin(), shown.end(),
                        [&](const std::string& id) { return heroes.activeSkill(id) != nullptr; });
  return shown;
}

}  // namespace kingdom
