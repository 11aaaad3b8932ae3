/*
 * Answers two questions before a skill of the lord is used: whether something forbids it, and what
 * its buff would do to one that is running. whyNotUsable returns the first reason it meets as
 * finished text, and an empty text when there is none. It asks first whether the skill is closed
 * in this place, then whether war cry and guard collide, and last whether there is enough stamina.
 */
#include "game/skill/skillRules.h"

#include <map>

#include "CommonLib/externPlus.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/skill/ActiveSkill.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

constexpr const char* notOpen = "150794";
constexpr const char* notHere = "150811";
constexpr const char* otherIsOn = "150760";
constexpr const char* tooTired = "150812";

/// Kings and despots may call off the war cry during their duels.
bool isCalledOff() {
  // On a despot server this switch alone decides; the other is not asked.
  if (CrossThroneManager::isDespotServer()) return isFunOpenByKey("overlord_duel_off");
  return CrossThroneManager::isEmpireServer() && isFunOpenByKey("monarch_duel_off");
}

bool isAbroad() {
  const Value player = playerRecord();
  const Value home = player.getProperty("crossFightSrcServerId");
  // A home of 0 means that the player is not away. With home 12 he is abroad on server 15 but not
  // on 12.
  return home.integer() > 0 && home.integer() != player.getProperty("selfServerId").integer();
}

bool isOnBattleServer() {
  const auto server = serverType();
  return server == ServerType::BattleField || server == ServerType::DragonBattle;
}

std::string whyClosed(const std::string& id, SkillUser::Screen screen) {
  static const std::map<std::string, const char*> switches{{LordSkills::warCry, "45skill_combat"},
                                                           {LordSkills::resources, "45skill_development"},
                                                           {LordSkills::support, "45skill_support"}};
  const auto known = switches.find(id);
  // Only the three skills above have a switch; the others are never closed.
  if (known == switches.end()) return {};
  const bool isWarCry = id == LordSkills::warCry;
  if (isWarCry && screen == SkillUser::Screen::Panel && isCalledOff()) return notHere;
  if (!isFunOpenByKey(known->second)) return notOpen;
  // Abroad, the other two are refused on every server, the war cry only on battle servers.
  return isAbroad() && (!isWarCry || isOnBattleServer()) ? notHere : "";
}

std::int64_t groupOf(const std::string& buff) { return wholeNumber(CCCommonUtilsForLua::getPropById(buff, "group")); }

}  // namespace

std::string whyNotUsable(const std::string& id, SkillUser::Screen screen) {
  constexpr std::int64_t supportCost = 5;
  if (const std::string reason = whyClosed(id, screen); !reason.empty()) return getLang(reason);
  const bool isWarCryOn = isLordSkillActivated(LordSkills::warCry);
  // A war cry that is already on passes here, so that SkillUser::use can get as far as offering to
  // end it.
  if (id == LordSkills::warCry && !isWarCryOn && isLordSkillActivated(LordSkills::guard)) return getLang(otherIsOn);
  if (id == LordSkills::guard && isWarCryOn) return getLang(otherIsOn);
  // Exactly 5 is enough, 4 is not.
  if (id == LordSkills::support && ownedResource(WorldResourceType::Stamina) < supportCost) return getLang(tooTired);
  return {};
}

// Strength is the number of the buff's group. Against a running group 3, a buff of group 2 is too
// weak, while 3 or 4 replaces it. If nothing runs, or what runs has no group above 0, the buff
// counts as new.
BuffChange buffChangeBy(const std::string& id) {
  const std::int64_t buff = wholeNumber(CCCommonUtilsForLua::getPropById(id, "para1"));
  const std::int64_t running = host("GlobalData").call("getActiveStatusByGroup", buff).integer();
  const std::int64_t runningGroup = running > 0 ? groupOf(std::to_string(running)) : 0;
  if (runningGroup <= 0) return BuffChange::New;
  return groupOf(std::to_string(buff)) < runningGroup ? BuffChange::TooWeak : BuffChange::Replaces;
}

}  // namespace kingdom
