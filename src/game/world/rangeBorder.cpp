/*
 * Builds the outline from one edge picture, mirrored into four quadrants and repeated along each
 * side as child sprites of the node.
 */
#include "game/world/rangeBorder.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/world/tiles.h"

namespace kingdom {

bool addRangeBorder(Node& node, std::string_view picture, std::int64_t range) {
  const auto frame = CCLoadSprite::loadResource(picture);
  if (!frame) return false;
  constexpr std::int64_t farthest = 200;  // more than any screen shows
  range = std::min(range, farthest);
  constexpr Point edges[] = {{1, 1}, {1, -1}, {-1, 1}, {-1, -1}};
  for (const Point side : edges) {
    for (std::int64_t i = 0; i < range; ++i) {
      const auto piece = node.add(make<Sprite>());
      piece->setFrame(frame);
      piece->setAnchorPoint({0.5, 0.5});
      piece->setScaleX(side.x);
      piece->setScaleY(side.y);
      // With a range of 3 the upper right edge gets pieces at (0, 128), (128, 64) and (256, 0);
      // the signs in `side` mirror these to the other three.
      piece->setPosition(side.x * static_cast<double>(i) * tileSize.width / 2,
                         side.y * static_cast<double>(range - 1 - i) * tileSize.height / 2);
    }
  }
  return true;
}

}  // namespace kingdom
