/*
 * Reads a level's row and adds the player's effects to attack and the critical values, while range
 * and intimacy stay as the row has them.
 */
#include "game/NewDragon/dragonAttributes.h"

#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonConst.h"
#include "screen/effects.h"

namespace kingdom {

DragonAttributes attributesAt(const std::string& level) {
  const auto number = [&](const char* field) { return toNumber(CCCommonUtilsForLua::getPropById(level, field)); };
  // This effect is a percentage: 200 attack with an effect of 15 becomes 230. The critical effects
  // below are added as they are.
  return {.attack = number("attack") * (1 + playerEffect(DragonEffectNum::PowerEnhance) / 100),
          .range = number("att_distance"),
          .critRate = number("crit_rate") + playerEffect(DragonEffectNum::CritRateEnhance),
          .critDamage = number("crit_damage") + playerEffect(DragonEffectNum::CritDamageEnhance),
          .intimacy = number("friendship")};
}

}  // namespace kingdom
