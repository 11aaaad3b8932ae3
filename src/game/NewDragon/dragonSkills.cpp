/*
 * Holds the rules for dragon skills: their texts and needs, which ones can be fed or learnt, what
 * feeding would cost the player, and the sorted list of all. bestSkillsLost compares a list such
 * as skillsToFeed returns with chosen uuids such as SkillMeal::uuids returns. SkillMeal alone
 * keeps state: serve sets the experience and the need that add then measures the chosen food
 * against.
 */
#include "game/NewDragon/dragonSkills.h"

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

#include "CommonLib/externPlus.h"
#include "game/utility/numberTexts.h"
#include "screen/names.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

// The kind is searched for as text within the learners. An empty id would be found in any text, so
// it is ruled out first.
bool isAmong(const std::string& learners, const Dragon& dragon) {
  return learners == "all" || (!dragon.baseId.empty() && learners.find(dragon.baseId) != std::string::npos);
}

}  // namespace

bool isOpenNow(std::string_view feature) { return host("CCCommonUtilsForLua").call("isFunOpenByKey", feature).flag(); }

std::string skillTitle(const std::string& skillId, std::int64_t level) {
  return nameById(skillId) + " Lv." + std::to_string(level);
}

std::string skillText(const std::string& skillId, std::int64_t level, std::string_view field) {
  return getLang(getPropById(skillId, field), numberText(DragonController::getDragonSkillDescValue(skillId, level)));
}

// The table is keyed by quality and level rather than by skill, so the quality is looked up first;
// the first row that matches both counts.
double skillNeed(const std::string& skillId, std::int64_t level) {
  const double quality = toNumber(getPropById(skillId, "quality"));
  for (const auto& entry : CCCommonUtilsForLua::getGroupByKey("dragon_skill_exp").entries()) {
    const Value& row = entry.second;
    if (row["quality"].number() == quality && row["level"].integer() == level) return row["exp"].number();
  }
  return 1;
}

// A slot that opens at level 10 is locked at 9 and open at 10.
bool isSlotLocked(const Dragon& dragon, const DragonSkill& worn) {
  return dragon.level < DragonController::getDragonSkillUnlockLevel(dragon.uuid, worn.index);
}

std::vector<DragonSkill> skillsToFeed(const std::vector<DragonSkill>& owned, const std::string& fedUuid) {
  std::vector<DragonSkill> food;
  std::ranges::copy_if(owned, std::back_inserter(food), [&](const DragonSkill& skill) {
    return skill.uuid != fedUuid && skill.state == DragonSkillState::Idle &&
           getPropById(skill.itemId, "born_dragon").empty();
  });
  // The least valuable come first. The row's id is compared as a number, so 9 stands before 10.
  std::ranges::stable_sort(food, {}, [](const DragonSkill& skill) {
    return std::tuple(skill.quality, toNumber(skill.itemId), skill.level);
  });
  return food;
}

std::string learnersInTable(const DragonSkill& skill) { return getPropById(skill.itemId, "skill_learn_object"); }

std::vector<DragonSkill> skillsToLearn(const std::vector<DragonSkill>& owned, const Dragon& dragon,
                                       const DragonSkill& replaced,
                                       const std::function<std::string(const DragonSkill&)>& learners) {
  // Goes by the row of a skill, not by its uuid: a second copy of a worn skill counts as worn as
  // well.
  const auto isWorn = [&](const std::string& skillId) {
    return std::ranges::any_of(owned, [&](const DragonSkill& skill) {
      return skill.itemId == skillId && std::ranges::find(dragon.skills, skill.uuid) != dragon.skills.end();
    });
  };
  std::vector<DragonSkill> learnable;
  std::ranges::copy_if(owned, std::back_inserter(learnable), [&](const DragonSkill& skill) {
    // A dragon is not offered a skill that it wears in another slot. The replaced skill's own row
    // is exempt, so another copy of it, perhaps of a higher level, can take its place.
    return skill.state == DragonSkillState::Idle && isAmong(learners(skill), dragon) &&
           (skill.itemId == replaced.itemId || !isWorn(skill.itemId));
  });
  // Only quality counts; equals keep the order in which they are owned.
  std::ranges::stable_sort(learnable, std::greater(), &DragonSkill::quality);
  return learnable;
}

std::vector<std::string> bestSkillsLost(const std::vector<DragonSkill>& food, const std::vector<std::string>& chosen) {
  struct Best {
    std::pair<std::int64_t, std::int64_t> rank{-1, -1};  ///< quality and level
    bool isLeft = false;                                 ///< one of them is not chosen
  };
  std::map<std::string, Best> best;
  for (const auto& skill : food) {
    const std::pair rank(skill.quality, skill.level);
    Best& known = best[skill.itemId];
    // Copies below the best are passed over, and a better one starts afresh with isLeft false.
    // With levels 2, 3 and 3 of one quality, choosing one of the 3s loses nothing; choosing both
    // reports "Lv.3", even though the 2 is left.
    if (rank < known.rank) continue;
    if (rank > known.rank) known = {rank, false};
    known.isLeft |= std::ranges::find(chosen, skill.uuid) == chosen.end();
  }
  std::vector<std::string> lost;
  for (const auto& [skillId, known] : best) {
    if (!known.isLeft) lost.push_back(skillTitle(skillId, known.rank.second));
  }
  return lost;
}

std::vector<ListedSkill> listedSkills(bool whole) {
  std::vector<ListedSkill> listed;
  std::set<std::string, std::less<>> known;
  for (const auto& skill : DragonController::getDragonSkills()) {
    // Copies of one skill are listed one by one, but a single copy is enough to keep its kind out
    // of those to get.
    known.insert(skill.itemId);
    listed.push_back({skill.itemId, skill.quality, skill.level, skill});
  }
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("dragon_skill").entries()) {
    if (!known.contains(id) && (whole || row["isShowInList"].text() == "1") &&
        host("CCCommonUtilsForLua").call("isPropOnById", id).flag())
      listed.push_back({.skillId = id, .quality = row["quality"].integer(), .owned = {}});
  }
  // Quality and level are negated to put the highest first. Whether a skill is worn weighs more
  // than both, so a poor idle skill stands before the best worn one.
  std::ranges::stable_sort(listed, {}, [](const ListedSkill& skill) {
    return std::tuple(!skill.owned.has_value(), skill.isWorn(), -skill.quality, -skill.level);
  });
  return listed;
}

// What is chosen stays chosen and counts towards the new need; clear empties the meal.
void SkillMeal::serve(double newExp, double newNeed) {
  exp = newExp;
  need = newNeed;
}

// With a need of 100 and food worth 60 each, the second is taken, as 60 is short of 100, and the
// third is refused at 120. The first is taken even if the experience is enough already. A skill
// that is in the meal gives true and is not counted twice.
bool SkillMeal::add(const DragonSkill& skill) {
  if (has(skill.uuid)) return true;
  if (!chosen.empty() && total() >= need) return false;
  chosen.push_back({skill.uuid, static_cast<double>(skill.totalExp) * share});
  return true;
}

void SkillMeal::remove(const std::string& uuid) {
  std::erase_if(chosen, [&](const Food& food) { return food.uuid == uuid; });
}

bool SkillMeal::has(const std::string& uuid) const {
  return std::ranges::find(chosen, uuid, &Food::uuid) != chosen.end();
}

std::vector<std::string> SkillMeal::uuids() const {
  std::vector<std::string> all;
  for (const auto& food : chosen) all.push_back(food.uuid);
  return all;
}

double SkillMeal::total() const {
  double sum = exp;
  for (const auto& food : chosen) sum += food.exp;
  return sum;
}

}  // namespace kingdom
