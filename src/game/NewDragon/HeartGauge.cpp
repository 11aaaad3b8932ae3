/*
 * Shows a full heart through a clipping box whose height follows the given part, so the picture
 * itself never changes. The line is a child of the same box and is moved to its upper edge.
 */
#include "game/NewDragon/HeartGauge.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"

namespace kingdom {

namespace {

constexpr double width = 240;

void hang(Node& parent, const char* picture, Point anchor, Point at, double scale) {
  const auto sprite = CCLoadSprite::createSprite(picture);
  // A picture that cannot be made is left out, and the rest of the gauge is still built.
  if (!sprite) return;
  sprite->setAnchorPoint(anchor);
  sprite->setPosition(at);
  sprite->setScale(scale);
  parent.addChild(sprite);
}

}  // namespace

HeartGauge::HeartGauge() : ClippingNode({width, 0}), line(make<Node>()) {
  setAnchorPoint({0.5, 0});
  hang(*this, "dragonHeartFull.png", {0.5, 0}, {width / 2, 0}, 1.5);
  line->setPositionX(width / 2);
  line->setName("heartLine");
  hang(*line, "dragonHeartLine.png", {0.5, 1}, {}, 1);
  for (const char* sparks : {"DragonHeartUI_0", "DragonHeartUI_1"}) CustomUtility::createParticle(*line, sparks);
  addChild(line);
}

void HeartGauge::fill(double part) {
  // Near the tip and the top the heart is narrower than the line.
  constexpr double lowest = 30, highest = 170;
  // Half full gives 204 * 0.5 = 102, where the line shows; 0.1 gives 20.4 and 0.9 gives 183.6,
  // where it is hidden.
  const double level = height * part;
  setContentSize({width, level});
  line->setPositionY(level);
  line->setVisible(lowest <= level && level < highest);
}

}  // namespace kingdom
