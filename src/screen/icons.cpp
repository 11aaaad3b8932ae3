#include "screen/icons.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

void showIcon(Node& place, std::initializer_list<IconPicture> pictures) {
  place.removeAllChildren();
  for (const auto& [name, side, kind] : pictures) {
    const auto sprite = name.empty() ? nullptr : CCLoadSprite::createSprite(name, kind);
    if (!sprite) continue;
    place.addChild(sprite);
    if (side > 0) CCCommonUtilsForLua::setSpriteMaxSize(sprite, side, true);
  }
}

bool changePicture(Sprite& sprite, const std::string& name) {
  const auto frame = host("CCLoadSprite").call("getSF", name).object<SpriteFrame>();
  if (frame) sprite.setFrame(frame);
  return frame != nullptr;
}

std::string qualityFrame(std::int64_t color) {
  return host("CCCommonUtilsForLua").call("getToolBgByColor", color).text();
}

}  // namespace kingdom
