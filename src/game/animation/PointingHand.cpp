/*
 * Shows a swaying hand, with sparks if named, until five seconds pass or withdraw is called.
 */
#include "game/animation/PointingHand.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Sprite.h"
#include "screen/particles.h"

namespace kingdom {

PointingHand::PointingHand(std::string sparks) : sparks(std::move(sparks)) {
  tip = add(make<Node>());
  hand = CCLoadSprite::createSprite("UI_hand.png");
  // Without its picture there is no hand, and pointAt then does nothing.
  if (!hand) return;
  hand->setAnchorPoint({0, 0});
  hand->setRotation(90);
  hand->setVisible(false);
  addChild(hand);
}

void PointingHand::pointAt(double x) {
  if (!hand || hand->isVisible()) return;
  hand->setVisible(true);
  hand->setPosition(x, 0);
  // The two moves cancel each other out, so the hand sways without drifting away.
  hand->runAction(repeatForever(sequence({moveBy(0.5, {20, -30}), moveBy(0.5, {-20, 30})})));
  tip->setPosition(x, 0);
  if (!sparks.empty()) addParticle(*tip, sparks);
  runAction(sequence({delay(5), callFunc([this] { withdraw(); })}));
}

void PointingHand::withdraw() {
  // This also stops the five-second timer, which would otherwise cut short a later pointAt.
  stopAllActions();
  tip->removeAllChildren();
  if (!hand) return;
  hand->stopAllActions();
  hand->setVisible(false);
}

}  // namespace kingdom
