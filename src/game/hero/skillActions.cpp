/*
 * Turns a tap on a skill into a request, a hint or a panel, and puts its remaining time into
 * words.
 */
#include "game/hero/skillActions.h"

#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "screen/Countdown.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

void useLearntSkill(const HeroActiveSkill& skill) {
  // The hero is found through the learnt skill. If the skill is not learnt or its hero is missing,
  // nothing happens and no hint is shown.
  const auto* learnt = HeroManager::getInstance().activeSkill(skill.id);
  const HeroRef hero = learnt ? HeroManager::getInstance().hero(learnt->heroId) : nullptr;
  if (!hero) return;
  if (hero->state == HeroState::Captured || hero->state == HeroState::Dead) return hint(getLang("169734"));
  useHeroSkill(hero->id, skill.id);
}

void openTalentOf(const HeroSkill& skill) {
  openPanel("game.hero.HeroTalentView", {{"heroId", skill.heroId()}, {"skillId", skill.id}});
}

std::string skillTimeText(const HeroActiveSkill& skill) {
  // The time is checked first, so a skill with none left gets no label either.
  const TimeLeft time = skill.timeLeft();
  if (!time) return "";
  return getLang(skill.state() == HeroActiveSkill::State::Active ? "169629" : "169630") + "\n" + time.text();
}

}  // namespace kingdom
