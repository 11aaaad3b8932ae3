/*
 * Draws a text on a plate and uses it to show the state of the throne battle beside the player's
 * castle, which a ticker fetches anew from the manager.
 */
#include "game/crossThrone/mapSigns.h"

#include "CommonLib/externPlus.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "screen/Ticker.h"
#include "screen/gameNodes.h"

namespace kingdom {

PlateLabel::PlateLabel() : plate(createFrame("Prompt_9.png")), label(make<Label>()) {
  if (plate) addChild(plate);
  addChild(label);
}

void PlateLabel::show(const ColoredText& text) {
  label->setString(text.text);
  label->setColor(text.color);
  const Size size = label->getContentSize();
  // Measured after the text is set, since the label's size follows from it. The extra 80 and 20
  // leave 40 at each side and 10 above and below.
  if (plate) plate->setContentSize({size.width + 80, size.height + 20});
}

OwnCastleMark::OwnCastleMark() : time(add(make<PlateLabel>())) {
  time->setPositionY(-88);
  if (const auto sign = CCLoadSprite::createSprite("world_occupy_self.png")) {
    addChild(sign);
    sign->setPositionY(66);
    sign->setScale(0.6);
  }
  add(make<Ticker>(1, [this] { showTime(); }));
}

void OwnCastleMark::showTime() {
  const auto now = CrossThroneManager::getDespotStateTime(CrossThroneManager::getDespotId());
  time->setVisible(now.has_value());
  if (now) time->show(*now);
}

}  // namespace kingdom
