#pragma once

#include "game/hero/HeroSkill.h"
#include "game/hero/heroOperations.h"

/// What the player does with an active skill, wherever it is listed.
namespace kingdom {

/// Dead and captured heroes use nothing, which the player is told. `isAsked(skill.id)` until the server has answered.
void useLearntSkill(const HeroActiveSkill& skill);
/// Shows the talent that teaches a skill.
void openTalentOf(const HeroSkill& skill);
/// How long a skill is still active or rests; "" for one that is ready.
std::string skillTimeText(const HeroActiveSkill& skill);

}  // namespace kingdom
