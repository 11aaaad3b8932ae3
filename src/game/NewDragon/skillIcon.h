#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// How large a skill's icon and the frame behind it are; 0 leaves a picture as large as it is.
struct SkillIcon {
  double side = 0;
  double frameSide = 0;
  bool isSquare = false;  ///< the frame: it is a circle otherwise
  bool isGray = false;    ///< for a skill that the player does not have
};

/// Shows a dragon's skill on the frame of its quality, in the stead of what the place showed.
void showSkillIcon(Node& place, const std::string& skillId, const SkillIcon& look);

}  // namespace kingdom
