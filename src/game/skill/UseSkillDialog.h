#pragma once

#include <string>

#include "game/skill/SkillUser.h"

namespace kingdom {

/// Asks how to use a skill of the lord: as it is or with its item.
void openUseSkillDialog(SkillUser& user, const std::string& skillId);

}  // namespace kingdom
