#include "screen/tintedTile.h"

#include "host/Host.h"

namespace kingdom {

Ref<Sprite> createTintedTile(double hue) {
  auto& game = host("CCCommonUtilsForLua");
  const Value color = game.call("covertHSBToRGB", hue, 0.77, 1.0);
  return game.call("addFilterSprite", "UI_UseSkill_picture_blackwhite.png", color, 0, 1.04, 4.4).object<Sprite>();
}

}  // namespace kingdom
