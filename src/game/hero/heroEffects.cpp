/*
 * Adds up effects from their different sources: a hero's own, those of the equipment worn, and the
 * player's with the buildings'. A hero's own effects are summed as of the present time stamp, so
 * the result can change between calls. Equipment and buildings are asked through host controllers.
 */
#include "game/hero/heroEffects.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/utility/utilityFunc.h"
#include "screen/effects.h"
#include "screen/fields.h"

namespace kingdom {

double heroEffect(const std::string& heroId, const std::string& effect) {
  const HeroRef hero = HeroManager::getInstance().hero(heroId);
  // An unknown hero counts as 0.
  return hero ? runningSum(hero->effects, {effect}, getTimeStamp()) : 0;
}

std::vector<HeroEffectKind> heroEffectKinds(const Hero& hero) {
  const Value table = CCCommonUtilsForLua::getGroupByKey("general_detail");
  std::vector<Value> rows;
  for (const auto& entry : table.entries()) rows.push_back(entry.second);
  // Rows of equal order keep the table's order, as the sort is stable.
  std::ranges::stable_sort(rows, {}, [](const Value& row) { return row["order"].number(); });
  std::vector<HeroEffectKind> kinds;
  for (const auto& row : rows) {
    std::vector<std::string> effects;
    // Just the first part of each entry, the effect's id, is summed over.
    for (const auto& entry : fields(row["effect"].text())) effects.push_back(entry[0]);
    kinds.push_back({row["name"].text(), getLang(row["name"]), runningSum(hero.effects, effects, getTimeStamp()),
                     attributeFormat(row)});
  }
  return kinds;
}

double heroEquipmentBonus(const std::string& heroId, const std::string& effect) {
  const std::int64_t id = wholeNumber(effect);
  if (id == 0) return 0;
  auto& equipment = host("EquipmentController");
  double sum = 0;
  std::map<std::string, int> suits;
  constexpr int slots = 6;
  for (int slot = 0; slot < slots; ++slot) {
    const std::string uuid = equipment.call("FindOnEquipBySite", slot, heroId).text();
    // An empty slot gives an empty Value and is skipped.
    const Value piece = uuid.empty() ? Value() : equipment.call("getMyEquipInfoByUuid", uuid);
    if (!piece) continue;
    sum += piece.call("getEffectValueByNum", id).number();
    // Counts the worn pieces of each suit, for the bonuses below.
    if (piece.call("isSuitEquip").flag()) ++suits[piece.call("getSuitId").text()];
  }
  for (const auto& [suitId, worn] : suits) {
    const Value suit = equipment.call("getSuitInfoById", suitId);
    // Bonuses are asked for at every second piece and add up: 5 worn pieces bring those for 2 and
    // for 4. A suit that isn't found brings none.
    for (int needed = 2; suit && needed <= worn; needed += 2) {
      const Value bonus = suit.call("getSuitBuffInfoByNeedCnt", needed);
      if (bonus && bonus.call("isAppliedToHero", heroId).flag()) sum += bonus.call("getEffectValueByNum", id).number();
    }
  }
  return sum;
}

double playerEffect(const std::vector<std::string>& effects) {
  double sum = 0;
  for (const auto& id : effects) {
    if (id.empty()) continue;
    // The inner call takes a number and so is another overload, not this function again. An id
    // listed twice counts twice.
    sum += playerEffect(wholeNumber(id)) + host("FunBuildController").call("getBuildingEffectByType", id).number();
  }
  return sum;
}

double without(double sum, double part) {
  // Six decimals hide what binary fractions leave behind: 0.3 - 0.1 is 0.19999999999999998 and
  // comes out as 0.2. A tiny negative rest rounds to -0, which adding 0.0 turns into 0.
  constexpr double precision = 1e6;
  return std::round((sum - part) * precision) / precision + 0.0;  // never "-0"
}

}  // namespace kingdom
