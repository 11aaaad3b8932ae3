#include "game/NeutralLand/neutralLoad.h"

#include "CommonLib/externPlus.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

double neutralLoadCap(double bonus) {
  const std::int64_t level = cityLevel() + host("FunBuildController").call("getMainCityHonorLv").integer();
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("sp_load").entries()) {
    // The last two digits of an id are the level.
    if (wholeNumber(id) % 100 == level) return row["load"].number() * (100 + bonus) / 100;
  }
  return 0;
}

}  // namespace kingdom
