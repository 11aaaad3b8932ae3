/*
 * Shows one endlessly turning picture in the middle of its parent, or nothing if the picture can't
 * be made.
 */
#include "screen/Spinner.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Sprite.h"

namespace kingdom {

void Spinner::start() {
  // Otherwise a second start would add another picture.
  stop();
  const auto picture = CCLoadSprite::createSprite("loading_1.png");
  if (!picture) return;
  const Size area = getParent() ? getParent()->getContentSize() : Size{};
  setPosition(area.width / 2, area.height / 2);
  picture->runAction(repeatForever(rotateBy(0.5, 720)));
  addChild(picture);
}

}  // namespace kingdom
