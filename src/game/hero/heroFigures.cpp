/*
 * Builds the sprites and skeletons that show a hero, from file names made of the hero's id or read
 * from its row. Each picture goes through pictureOr, which falls back to a common one and sets it
 * on its bottom edge. Any of them can still be null, which callers have to expect.
 */
#include "game/hero/heroFigures.h"

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "screen/Layout.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

Ref<Sprite> pictureOr(const std::string& picture, const char* common) {
  const auto sprite = CCLoadSprite::createSprite(knownPicture(picture, common));
  if (sprite) sprite->setAnchorPoint({0.5, 0});
  return sprite;
}

Ref<Node> createFigure(const std::string& heroId) {
  const std::string root = engine().files.getResourceRootPath() + "/";
  return createSkeleton(root + "hero_spine_" + heroId + ".json", root + "sk_hero_spine_" + heroId + ".atlas", "dj");
}

}  // namespace

void loadHeroPictures() {
  // The heads are only asked for once the first pack has reported success.
  if (loadPack("newHero")) loadPack("newHero_head");
}

Ref<Node> createHeroBody(const std::string& heroId, std::optional<double> height, bool isPicture) {
  // A skeleton is tried first; without one, or when only the picture is wanted, the body's own
  // pack is loaded before its picture is looked up.
  Ref<Node> figure = isPicture ? nullptr : createFigure(heroId);
  if (!figure) {
    const std::string body = CCCommonUtilsForLua::getPropById(heroId, "body");
    loadPack(body);
    figure = pictureOr(body + ".png", "hero_body_1.png");
  }
  constexpr double drawnHeight = 700;
  // Figures count as 700 high, so a wanted height of 350 gives scale 0.5. Without a height the
  // scale stays as it is.
  if (figure && height) figure->setScale(*height / drawnHeight);
  return figure;
}

Ref<Sprite> createHeroGround(const std::string& heroId) {
  return pictureOr(CCCommonUtilsForLua::getPropById(heroId, "background") + ".png", "hero_bg_1.png");
}

Ref<Sprite> createHeroHead(const std::string& heroId) {
  loadPack("newHero_head");
  return pictureOr(CCCommonUtilsForLua::getPropById(heroId, "pic") + ".png", "hero_head_1.png");
}

Ref<Sprite> showHeroHead(const Outlet<Node>& place, const std::string& heroId) {
  const auto head = createHeroHead(heroId);
  if (!head) return nullptr;
  head->setScale(1.2);
  // Replaces the anchor at the bottom that pictureOr has set, so that the head hangs down from
  // such a place.
  if (place.isMade()) head->setAnchorPoint({0.5, 1});
  return place->add(head);
}

}  // namespace kingdom
