/*
 * Composes the text that tells what an activity is about. The id decides: the lucky day has a text
 * of its own and ignores the activity's story, two other ids fill their story with names or
 * numbers, and the rest show it as it stands. The game's state is read during the call, so a text
 * on display does not follow later changes.
 */
#include "game/CommonPopup/activityStory.h"

#include "CommonLib/externPlus.h"
#include "game/CommonPopup/activityPageRules.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/tables.h"
#include "screen/game.h"

namespace kingdom {

using CCCommonUtilsForLua::getPropById;

namespace {

std::string luckyAction(const Value& luckyId) {
  if (luckyId.integer() <= 0 || toNumber(getPropById(luckyId, "action")) <= 0) return {};
  return getLang(getPropById(luckyId, "typename"));
}

/// The castle's honour levels count like levels of its own.
std::int64_t castleLevel() {
  const Value castle = host("FunBuildController").call("getFunbuildForLua", FUN_BUILD_MAIN_CITY_ID);
  const std::int64_t stars = castle ? castle.getProperty("starNum").integer() : 0;
  // A castle of level 30 with 5 stars counts as 35, and hospitalStory looks for its limit under
  // that level.
  return cityLevel() + stars;
}

/// In a throne battle the wounded have more room. The game keeps how much, in percent, and reads it elsewhere too.
std::int64_t hospitalShare() {
  constexpr const char* addition = "dragonPlayoffHospitalAddition";
  const Value world = host("WorldController").call("getInstance");
  const Value activities = host("ActivityController").call("getInstance");
  if (activities.call("isInNewThroneBattle").flag()) world.setProperty(addition, activities.call("getHealEff"));
  // Outside a battle nothing was written above, so this reads what the world already holds. A
  // value of 0 or less counts as 100, which leaves the room unchanged.
  const std::int64_t percent = world.getProperty(addition).integer();
  return percent > 0 ? percent : 100;
}

std::string hospitalStory(const std::string& story) {
  constexpr int wounded = 2;
  const Value limits = host("ActivityController").call("getInstance").getProperty("hospitalLimit");
  const std::int64_t bonus = hospitalBonus(limits.text(), castleLevel());
  const std::int64_t room = host("ArmyController").call("getInstance").call("getMaxNumByType", wounded).integer();
  // The share applies to the room and not to the bonus: 2000 at 150 percent with a bonus of 300
  // gives 3300. Multiplying first matters, since 150 / 100 alone would be cut to 1.
  return getLang(story, CC_CMDITOA(bonus), CC_CMDITOA(room * hospitalShare() / 100 + bonus));
}

std::string kingStory(const std::string& story, const std::string& king) {
  const auto effects = splitString(getPropById("1503012", "effectValue"), ";");
  // Both numbers are needed, so a shorter list gives an empty text and not an access past its end.
  return effects.size() < 2 ? "" : getLang(story, king, effects[0], effects[1]);
}

}  // namespace

std::string activityStory(const std::string& id, const Value& activity) {
  const std::string story = activity.getProperty("story").text();
  if (id == luckyDayId) return luckyDayStory();
  if (id == "57176") return kingStory(story, activity.getProperty("kingNameHospital").text());
  if (id == "57177") return hospitalStory(story);
  return getLang(story);
}

std::string luckyDayStory() {
  const Value today = host("CLuckdayController").call("getInstance");
  const std::int64_t times = today.getProperty("m_totalTimes").integer();
  const std::int64_t left = times - today.getProperty("m_getEffectTimes").integer();
  return getLang("9400543", times, getPropById("99027", "k7"), luckyAction(today.getProperty("m_iLuckyId")), left);
}

}  // namespace kingdom
