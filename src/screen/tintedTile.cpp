/*
 * Stacks tinted copies of one picture from the bottom up in a batch node that grows with them.
 */
#include "screen/tintedTile.h"

#include "host/Host.h"

namespace kingdom {

Ref<Node> createTintedStrip(double hue, double height, double saturation) {
  auto& game = host("CCCommonUtilsForLua");
  const Value color = game.call("covertHSBToRGB", hue, saturation, 1.0);
  const auto strip = make<BatchNode>();
  for (Size covered; covered.height <= height;) {
    const auto tile =
        game.call("addFilterSprite", "UI_UseSkill_picture_blackwhite.png", color, 0, 1.04, 4.4).object<Sprite>();
    // A tile without height would keep the loop from ending; the strip then stays as high as it
    // is.
    if (!tile || tile->getContentSize().height < 1) break;
    tile->setAnchorPoint({});
    tile->setPositionY(covered.height);
    strip->addChild(tile);
    covered = {tile->getContentSize().width, covered.height + tile->getContentSize().height};
    strip->setContentSize(covered);
  }
  return strip;
}

}  // namespace kingdom
