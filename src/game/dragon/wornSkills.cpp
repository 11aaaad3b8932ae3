/*
 * Works out texts, levels and slot qualities from the game's tables, and draws what several dragon
 * screens share: the glow, the dragon's head and the row of icons. The functions keep no state
 * between calls.
 */
#include "game/dragon/wornSkills.h"

#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonInfo.h"
#include "game/utility/tables.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

// "5|10" gives 5 and 10; an empty text gives no numbers at all.
std::vector<double> numbers(const std::string& list) {
  std::vector<double> all;
  if (list.empty()) return all;
  for (const auto& entry : splitString(list, "|")) all.push_back(toNumber(entry));
  return all;
}

}  // namespace

// Each number is its base plus one addition for every level above the first. With "desc_num"
// 10|20, "base_add" 2|3 and "init_lv" 1, level 4 is 3 steps up and gives 16 and 29. Without
// additions the base numbers stay.
std::string numberedSkillText(const std::string& skillId, std::int64_t level, std::string_view field) {
  const auto additions = numbers(getPropById(skillId, "base_add"));
  auto values = numbers(getPropById(skillId, "desc_num"));
  const double steps = static_cast<double>(level) - toNumber(getPropById(skillId, "init_lv"));
  Value places = Value::list();
  for (std::size_t i = 0; i < values.size(); ++i) {
    // A single addition holds for all.
    const double addition = additions.empty() ? 0 : additions[additions.size() == values.size() ? i : 0];
    places.add(numberText(values[i] + steps * addition));
  }
  return getLangWithTable(getPropById(skillId, field), places);
}

std::int64_t levelReached(const DragonSkill& skill, double exp) {
  std::map<std::int64_t, double> needs;
  for (const auto& entry : CCCommonUtilsForLua::getGroupByKey("dragon_skill_exp").entries()) {
    const Value& row = entry.second;
    if (row["quality"].integer() == skill.quality) needs[row["level"].integer()] = row["exp"].number();
  }
  std::int64_t level = skill.level;
  // Pays for one level after another: with needs of 100 at level 3 and 150 at level 4, 260 leads
  // from 3 to 5. The test for the row must precede needs[level], which would insert a need of 0
  // and give the level for nothing.
  for (; level < skill.maxLevel && needs.contains(level) && exp >= needs[level]; ++level) exp -= needs[level];
  return level;
}

std::int64_t slotQuality(const Dragon& dragon, int slot) {
  return toInteger(numberAt(getPropById(dragon.baseId, "skill_slot_quality"), slot).value_or(0));
}

void addSlotGlow(Node& icon, std::int64_t quality) {
  if (quality < 3) return;
  const int glow = quality == 3 ? 1 : 0;
  addParticles(icon, "DragonSkill_", glow, glow)->setPosition(-2, -2);
}

void showDragonHead(Node& place, const std::string& baseId) {
  const std::string head = getPropById(baseId, "head_icon") + ".png";
  showIcon(place, {{knownPicture(head, "dragon_head1.png")}});
}

void fillSkillRow(ScrollView& row, const std::vector<Ref<Node>>& skills, double pitch, Point place) {
  row.getContainer()->removeAllChildren();
  for (const auto& skill : skills) {
    // A null icon leaves a gap, since the place still moves on and the width counts it: five
    // entries at a pitch of 120 make 600.
    if (skill) row.getContainer()->add(skill)->setPosition(place);
    place.x += pitch;
  }
  row.setScrollSize({pitch * static_cast<double>(skills.size()), row.getViewSize().height});
  // The offset is not reset, so it has to be brought back within bounds when the row has become
  // shorter.
  row.clampOffset();
}

}  // namespace kingdom
