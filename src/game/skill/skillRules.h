#pragma once

#include <string>

#include "game/skill/SkillUser.h"

/// What speaks against the use of a skill of the lord.
namespace kingdom {

/// The text that says why it cannot be used now; "" when it can.
std::string whyNotUsable(const std::string& id, SkillUser::Screen screen);

/// A skill brings a buff of the city, of which one of a group runs at a time.
enum class BuffChange { New, Replaces, TooWeak };
BuffChange buffChangeBy(const std::string& id);

}  // namespace kingdom
