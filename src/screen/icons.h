#pragma once

#include <initializer_list>
#include <string>

#include "engine/Sprite.h"
#include "value/Value.h"

namespace kingdom {

/// A picture of an icon.
struct IconPicture {
  std::string name;
  double side = 0;  ///< of its longer side; 0 leaves it as large as it is
  Value kind = {};  ///< of CCLoadSpriteType
};

/// Shows an icon in a place, in the stead of the former: its pictures on each other, the one at the back first. What
/// the game has no picture for is left out.
void showIcon(Node& place, std::initializer_list<IconPicture> pictures);

/// Gives a sprite another picture. False, and it keeps its own, when the game lacks the other.
bool changePicture(Sprite& sprite, const std::string& name);

/// The picture that stands behind everything of a quality.
std::string qualityFrame(std::int64_t color);

}  // namespace kingdom
