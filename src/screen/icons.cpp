/*
 * Finds the game's pictures by name and puts them on each other as icons. A Picture carries its
 * name and kind to createSprite, which showIcon calls for each layer. The other functions settle
 * which name to use when one is missing or unsuitable, or ask the game for the frame and colour of
 * a quality.
 */
#include "screen/icons.h"

#include "CommonLib/externPlus.h"
#include "engine/Files.h"
#include "game/utility/gameConst.h"

namespace kingdom {

namespace {

Ref<Sprite> createSprite(const Picture& picture) {
  // Null for an empty name makes showIcon skip the layer, so a caller may pass a picture that it
  // doesn't have.
  if (picture.name.empty()) return nullptr;
  if (picture.kind == CCLoadSpriteType_DEFAULT) return CCLoadSprite::createSprite(picture.name);
  return CCLoadSprite::createSprite(picture.name, int{picture.kind});
}

}  // namespace

void showIcon(Node& place, std::initializer_list<IconPicture> pictures) {
  // Removes all children, also those that were not put there as icons, such as labels or tips.
  place.removeAllChildren();
  for (const auto& [picture, side, grows] : pictures) {
    const auto sprite = createSprite(picture);
    if (!sprite) continue;
    place.addChild(sprite);
    if (side > 0) CCCommonUtilsForLua::setSpriteMaxSize(sprite, side, grows ? Value(true) : Value());
  }
}

bool hasPack(const std::string& name) {
  return host("DynamicResourceController2").call("checkDynamicResource", name).flag();
}

std::string knownPicture(const std::string& name, const std::string& otherwise) {
  // Only the first name is looked up; the other is handed back unchecked.
  return !name.empty() && host("CCLoadSprite").call("getSF", name) ? name : otherwise;
}

std::string chosenPicture(const std::string& name, const std::string& usual) {
  // "0" counts as no choice: with "lion" as the usual picture it gives "lion.png". The usual name
  // itself isn't checked.
  const bool isUsual = name.empty() || name == "0" || !isPlainName(name);
  return (isUsual ? usual : name) + ".png";
}

bool changePicture(Sprite& sprite, const std::string& name) { return sprite.setFrame(name); }

std::string qualityFrame(std::int64_t color) {
  return host("CCCommonUtilsForLua").call("getToolBgByColor", color).text();
}

Color qualityColor(std::int64_t color) {
  const Value answer = host("CCCommonUtilsForLua").call("getItemColor", color);
  // Narrowed to eight bits, so the parts have to lie between 0 and 255; 256 would become 0.
  const auto part = [&](const char* name) { return static_cast<std::uint8_t>(answer[name].integer()); };
  return {part("r"), part("g"), part("b")};
}

}  // namespace kingdom
