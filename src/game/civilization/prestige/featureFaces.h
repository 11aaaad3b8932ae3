#pragma once

#include <optional>

#include "engine/Node.h"
#include "game/civilization/CivilizationTables.h"

namespace kingdom {

/// How the player sees what a level of prestige unlocks.
struct FeatureFace {
  std::string name;
  std::string description;
  std::string icon;  ///< a picture, "" for none

  /// The game's bubble that tells about it.
  Ref<Node> createBubble() const;
};

/// Nothing for a bonus that the tables lack.
std::optional<FeatureFace> faceOf(const CivilizationFeature& feature);
/// Lets the game load the pictures of all of them.
void loadFeaturePictures();

}  // namespace kingdom
