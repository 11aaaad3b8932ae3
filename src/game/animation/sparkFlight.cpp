/*
 * Sends three particle effects on one shared node across the layer and cleans up after them.
 */
#include "game/animation/sparkFlight.h"

#include <cmath>

#include "engine/Action.h"
#include "engine/easing.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

/// Fast at first, and hardly at all at the end.
}  // namespace

void flySparks(Node& layer, const SparkFlight& flight, std::function<void()> arrived) {
  const auto sparks = layer.add(make<Node>());
  sparks->setPosition(flight.from);
  const auto add = [&](const char* name, Color start, bool followIt) {
    addParticle(*sparks, name, {.start = ParticleSystem::Tint{start}, .followIt = followIt});
  };
  add("Collection_expF_1", {255, 230, 0}, true);
  add("Collection_expF_2", {255, 196, 0}, false);
  add("Collection_expF_3", {255, 140, 0}, true);
  // The steps run in turn, so arrived is called after the rest and the fading, not on reaching the
  // target: with 1, 0.5 and 0.25 seconds it comes after 1.75.
  sparks->runAction(sequence({ease(moveTo(flight.seconds, flight.to), easeExponentialOut), delay(flight.rest),
                              fadeOut(flight.fading), callFunc(std::move(arrived)), removeSelf()}));
}

}  // namespace kingdom
