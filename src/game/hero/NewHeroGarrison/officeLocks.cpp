#include "game/hero/NewHeroGarrison/officeLocks.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

enum Condition { Open, CastleLevel, Prestige, LordLevel };

std::int64_t prestige() {
  const Value points = askFeature("CivilizationController.getCivilizationPrestige");
  return askFeature("CivilizationController.getReputaTionLevelByPoint", points).integer();
}

bool isMissing(std::int64_t condition, std::int64_t needed) {
  switch (condition) {
    case CastleLevel: return cityLevel() + host("FunBuildController").call("getMainCityHonorLv").integer() < needed;
    case Prestige:
      // Who has not chosen a civilization yet cannot gain any.
      return askFeature("CivilizationController.getCivilizationType").integer() > 0 && prestige() < needed;
    case LordLevel: return playerRecord().getProperty("level").integer() < needed;
    default: return false;
  }
}

std::string lockText(std::int64_t condition, const std::string& needed) {
  return getLang(condition == CastleLevel ? "169900" : condition == Prestige ? "169901" : "169902", needed);
}

std::string prestigeTitle(const std::string& level) {
  const Value levels = CCCommonUtilsForLua::getGroupByKey("reputation_level");
  for (const auto& [id, row] : levels.entries()) {
    if (row["reputation_level"].text() != level) continue;
    const std::string grade = row["value"].text();
    return getLang(row["dialog"]) + (grade.empty() ? "" : getLang(grade));
  }
  return {};
}

}  // namespace

std::string officeLock(const HeroOffice& office) {
  for (const auto& entry : fields(office.field("unlock"))) {
    if (entry.size() < 2) continue;
    const std::int64_t condition = Value(entry[0]).integer();
    if (condition == Open) break;
    if (isMissing(condition, Value(entry[1]).integer())) return lockText(condition, entry[1]);
  }
  return {};
}

std::string postLock(const HeroOffice& office, HeroOffice::Post post) {
  for (const auto& entry : fields(office.field("pos_unlock"))) {
    if (entry.size() != 3 || Value(entry[0]).integer() != post + 1) continue;
    const std::int64_t condition = Value(entry[1]).integer();
    if (!isMissing(condition, Value(entry[2]).integer())) continue;
    return lockText(condition, condition == Prestige ? prestigeTitle(entry[2]) : entry[2]);
  }
  return {};
}

}  // namespace kingdom
