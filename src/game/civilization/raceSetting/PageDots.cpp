/*
 * Lays out a centred row of dots and moves a marker sprite along it to the page shown.
 */
#include "game/civilization/raceSetting/PageDots.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"

namespace kingdom {

PageDots::PageDots(int count) : count(count) {
  for (int page = 0; page < count; ++page) {
    if (const auto dot = CCLoadSprite::createSprite("icon_yebiao.png")) add(dot)->setPositionX(placeOf(page));
  }
  // Added after the dots, so that it is drawn over them.
  marker = CCLoadSprite::createSprite("icon_yebiao2.png");
  if (marker) addChild(marker);
  show(0);
}

double PageDots::placeOf(int page) const {
  constexpr double pitch = 50;
  // Three dots stand at -50, 0 and 50. Dividing by 2.0 keeps the half: two stand at -25 and 25.
  return pitch * (page - (count - 1) / 2.0);
}

void PageDots::show(int page) {
  if (marker) marker->setPositionX(placeOf(page));
}

}  // namespace kingdom
