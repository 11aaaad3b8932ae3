#pragma once

#include "game/skill/SkillUser.h"
#include "value/Value.h"

namespace kingdom {

/// Shows what the use of a skill of the lord has brought, as the reply tells it: in the city, in the world or as a
/// text. After most skills all screens close for that.
void showLordSkill(const Value& reply, SkillUser::Screen screen);

}  // namespace kingdom
