#pragma once

#include "engine/geometry.h"
#include "kingrights/skillUse.h"

/// What the window of a skill tells about its use.
namespace kingdom {

/// What a line of the window is about.
enum class UseFact { None, Cost, Cooldown, Effect, Uses, Office };

/// What keeps the player from using a skill now; the first of these that does counts.
enum class UseCondition { Usable, Forbidden, Money, EffectRuns, Cooldown, NoUsesLeft, Office };
UseCondition useCondition(const KingSkill& skill, const KingSkillRecord* record);
/// The line that tells of it.
UseFact factOf(UseCondition condition);

struct UseLine {
  UseFact fact = UseFact::None;
  std::string caption = " ";
  std::string value = " ";
  Color color = {0, 210, 157};

  bool operator==(const UseLine&) const = default;
};
/// From the top, at most five.
std::vector<UseLine> useLines(const KingSkill& skill, const KingSkillRecord* record);

namespace UseColor {
inline constexpr Color Gold{234, 203, 114};
inline constexpr Color Red{255, 0, 0};
inline constexpr Color Green{0, 210, 157};
}  // namespace UseColor

}  // namespace kingdom
