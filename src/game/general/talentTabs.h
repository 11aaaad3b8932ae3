#pragma once

#include <array>

#include "engine/geometry.h"

namespace kingdom {

/// How the three trees of a general look, the lord's as those of heroes.
struct TalentTabLook {
  Color chosen;  ///< of title and points
  Color plain;
  double hue;          ///< of the pattern behind the tree
  const char* sparks;  ///< numbered from 1
};
inline constexpr std::array<TalentTabLook, 3> talentTabLooks{{{{225, 52, 52}, {102, 52, 50}, 20, "SkillBG_R_"},
                                                              {{0, 182, 227}, {47, 91, 96}, 190, "SkillBG_B_"},
                                                              {{157, 227, 0}, {74, 106, 25}, 108, "SkillBG_G_"}}};

}  // namespace kingdom
