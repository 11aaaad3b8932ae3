#include "game/NewDragon/dragonAttributes.h"

#include "CommonLib/externPlus.h"
#include "game/NewDragon/DragonConst.h"

namespace kingdom {

namespace {

double effect(int number) { return host("CCCommonUtilsForLua").call("getEffectValueByNum", number).number(); }

}  // namespace

DragonAttributes attributesAt(const std::string& level) {
  const auto number = [&](const char* field) { return toNumber(CCCommonUtilsForLua::getPropById(level, field)); };
  return {.attack = number("attack") * (1 + effect(DragonEffectNum::PowerEnhance) / 100),
          .range = number("att_distance"),
          .critRate = number("crit_rate") + effect(DragonEffectNum::CritRateEnhance),
          .critDamage = number("crit_damage") + effect(DragonEffectNum::CritDamageEnhance),
          .intimacy = number("friendship")};
}

}  // namespace kingdom
