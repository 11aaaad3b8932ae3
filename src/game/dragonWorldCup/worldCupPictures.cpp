/*
 * Shows pictures for the cup from packs that may be missing, and then uses the game's usual icon
 * or leaves the place as it was. loadWorldCupPictures both tests and loads, so it has to run
 * before a picture of its pack is used.
 */
#include "game/dragonWorldCup/worldCupPictures.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"
#include "screen/loadPack.h"

namespace kingdom {

bool loadWorldCupPictures() {
  constexpr const char* pack = "dragonGlobal";
  return hasPack(pack) && loadPack(pack);
}

void showCountryFlag(Node& place, const std::string& country, CountryFlagScale scale) {
  // Only the pictures go; a scale from an earlier call stays.
  if (country.empty()) return place.removeAllChildren();
  const bool isLarge = loadWorldCupPictures();
  showIcon(place, {{isLarge ? Picture(DragonWorldCupManager::getCountryIcon(country))
                            : Picture(chosenPicture(country, ""), CCLoadSpriteType_COUNTRY_ICON)}});
  const double wanted = isLarge ? scale.large : scale.usual;
  if (wanted > 0) place.setScale(wanted);
}

void showDragonPicture(Node& place, double drop) {
  if (!loadPack("manual")) return;
  const auto dragon = CCLoadSprite::createSprite("manual_dragon.png");
  if (!dragon) return;
  const Size size = place.getContentSize();
  // In a place 200 high, a drop of 30 puts the dragon's middle at 70. What reaches beyond the
  // place is clipped.
  dragon->setPosition(size.width / 2, size.height / 2 - drop);
  place.add(make<ClippingNode>(size))->addChild(dragon);
}

}  // namespace kingdom
