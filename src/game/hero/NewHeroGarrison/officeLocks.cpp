/*
 * Finds the condition that still keeps an office or one of its posts closed, and puts it into
 * words. Both searches read entries from a field of the office, let isMissing judge them and stop
 * at the first unmet one, so the player is told of one requirement at a time.
 */
#include "game/hero/NewHeroGarrison/officeLocks.h"

#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

enum Condition { Open, CastleLevel, Prestige, LordLevel };

CivilizationController& civilization() { return CivilizationController::getInstance(); }

bool isMissing(std::int64_t condition, std::int64_t needed) {
  switch (condition) {
    case CastleLevel: return cityLevel() + host("FunBuildController").call("getMainCityHonorLv").integer() < needed;
    case Prestige:
      // Who has not chosen a civilization yet cannot gain any.
      return civilization().getCivilizationType() > 0 && civilization().getCurCivilizationPrestigeLevel() < needed;
    case LordLevel: return playerRecord().getProperty("level").integer() < needed;
    // Open and unknown conditions count as met and lock nothing.
    default: return false;
  }
}

std::string lockText(std::int64_t condition, const std::string& needed) {
  return getLang(condition == CastleLevel ? "169900" : condition == Prestige ? "169901" : "169902", needed);
}

}  // namespace

std::string officeLock(const HeroOffice& office) {
  for (const auto& entry : fields(office.field("unlock"))) {
    if (entry.size() < 2) continue;
    const std::int64_t condition = wholeNumber(entry[0]);
    // Ends the search, so entries after this one no longer count.
    if (condition == Open) break;
    if (isMissing(condition, wholeNumber(entry[1]))) return lockText(condition, entry[1]);
  }
  return {};
}

std::string postLock(const HeroOffice& office, HeroOffice::Post post) {
  for (const auto& entry : fields(office.field("pos_unlock"))) {
    // An entry holds the post from 1, the condition and the level: 2, 1, 15 asks for castle level
    // 15 before the second post opens.
    if (entry.size() != 3 || wholeNumber(entry[0]) != post + 1) continue;
    const std::int64_t condition = wholeNumber(entry[1]);
    const std::int64_t needed = wholeNumber(entry[2]);
    if (!isMissing(condition, needed)) continue;
    // A prestige level is shown by its name, the others by their number.
    return lockText(condition, condition == Prestige ? civilization().getCivPrestigeNameByLevel(needed) : entry[2]);
  }
  return {};
}

}  // namespace kingdom
