#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"
#include "game/WorldMapView/TipsWithPicView.h"

namespace kingdom {

/// What a guide shows, in the places of its layout. A missing text or picture leaves its place empty.
struct TileGuide {
  int parts = 2;  ///< below each other: the second shows what the player can do there, the third what others can
  std::vector<std::string> texts;
  std::vector<Ref<Node>> pictures;
};
TileGuide tileGuide(WorldGuideType kind);

}  // namespace kingdom
