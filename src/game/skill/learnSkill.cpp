/*
 * Leads the player from a skill to the screen where it can be learnt, by a separate way for each
 * owner. Each way finds its target first and closes the open screens only then, so a skill without
 * a target leaves everything as it was.
 */
#include "game/skill/learnSkill.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "game/NewDragon/DragonCave.h"
#include "game/hero/skillActions.h"
#include "game/skill/ActiveSkill.h"
#include "game/skill/Lord.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The game knows only the lines that the lord has learnt; the tables list the skills of all.
std::string lineOf(const Lord& lord, const std::string& id) {
  const std::string learnt = lord.getRecord().call("getAbilityBySkillId", id, lord.page()).text();
  const auto teaches = [&](const char* line) {
    using namespace CCCommonUtilsForLua;
    // The line's "skill" is a list of ids divided by bars. It is split and not searched as text,
    // so that 602700 is not found inside a longer id.
    return std::ranges::count(splitString(getPropById(line, "skill"), "|"), id) > 0;
  };
  const auto line = std::ranges::find_if(Lord::lines, teaches);
  // The game's answer comes first, and the table helps only when that is empty. If no line lists
  // the skill either, the result stays empty.
  return learnt.empty() && line != Lord::lines.end() ? *line : learnt;
}

void goToTalents(const Lord& lord, const std::string& id) {
  // Put together before the screens close, since the id is a reference that one of them may own.
  const Value talent{{"abilityId", lineOf(lord, id)}, {"skillId", id}};
  closeAllPopups();
  if (isTestPlatformAndServer("general_skill_list_view")) {
    onFireEvent("open_GeneralSkillListPopUpView", talent);
  } else {
    openHostScreen("GeneralSkillListPopUpView", talent);
  }
}

void goToLord(const std::string& id) {
  const Lord lord = Lord::own();
  if (!lord) return;
  const std::string source = CCCommonUtilsForLua::getPropById(id, "source");
  // A skill without a source is treated like source 1 and leads to the talents. 2 leads to
  // science, and any other value opens nothing.
  if (source.empty() || source == "1") {
    goToTalents(lord, id);
  } else if (source == "2") {
    closeAllPopups();
    openHostScreen("ScienceListView");
  }
}

void goToDragon(const std::string& id) {
  const auto skill = DragonActiveSkillManager::getInstance().getDataById(id);
  // Both the skill and its dragon can be missing; either way nothing is closed.
  const auto dragon = skill ? skill->dragon() : std::nullopt;
  if (!dragon) return;
  closeAllPopups();
  openPanel("game.NewDragon.DragonCave_New", {{"uuid", dragon->uuid}, {"layer", DragonCave::talents}});
}

void goToHero(const std::string& id) {
  const HeroActiveSkill skill{{id}};
  if (!skill.hero()) return;
  closeAllPopups();
  openTalentOf(skill);
}

}  // namespace

void goToLearnSkill(const std::string& id) {
  switch (ownerOfSkill(id)) {
    case SkillOwner::Lord: return goToLord(id);
    case SkillOwner::Dragon: return goToDragon(id);
    case SkillOwner::Hero: return goToHero(id);
    case SkillOwner::None: return;
  }
}

}  // namespace kingdom
