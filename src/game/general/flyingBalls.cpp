/*
 * Sends balls from one point to another on swaying ways. Each ball is an empty node that moves and
 * finally removes itself, while the light inside it fades and shrinks on its own clock.
 */
#include "game/general/flyingBalls.h"

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"

namespace kingdom {

namespace {

// How far a ball leans to the side of its start and of its end on the way
double leanEarly(double part) { return 3 * part * (1 - part) * (1 - part); }
// Like leanEarly, this is 0 at both ends, so the leaning shifts neither start nor arrival. Half
// way each gives 0.375: leans of 40 and 60 then put the ball 37.5 aside.
double leanLate(double part) { return 3 * part * part * (1 - part); }

Ref<Action> curve(double seconds, Point way) {
  Random& random = engine().random;
  const double side = random.integer(1, 100) % 2 == 0 ? 1 : -1;
  const auto lean = [&] { return Point{side * static_cast<double>(random.integer(30, 60)), 0}; };
  return spawn({ease(moveBy(seconds, way), easeInOut), ease(moveBy(seconds, lean()), leanEarly),
                ease(moveBy(seconds, lean()), leanLate)});
}

}  // namespace

void flyBalls(Node& layer, const BallFlight& flight) {
  constexpr int front = 10000;
  for (int i = 0; i < flight.count; ++i) {
    const auto ball = layer.add(make<Node>(), front);
    ball->setPosition(flight.from);
    // Later balls fly longer: at an interval of 0.08, the third takes 1.36 seconds.
    ball->runAction(sequence({curve(1.2 + flight.interval * i, flight.to - flight.from), delay(0.05), removeSelf()}));
    const auto light = CCLoadSprite::createSprite("skill_fly_ball.png");
    if (!light) continue;
    light->setOpacity(0);
    light->runAction(sequence({delay(0.2), fadeIn(0.1), spawn({scaleTo(flight.fading, 0.3), fadeOut(flight.fading)})}));
    ball->addChild(light);
  }
}

}  // namespace kingdom
