#pragma once

#include "game/buildingUpView/starUpgrade.h"

/// The two ways to take a step towards a star. What the player is asked about is what happens, or nothing when the
/// building has changed meanwhile.
namespace kingdom {

/// On a build queue. Gold replaces what is missing; a queue that ends too soon can be rented for longer.
void raiseOnQueue(const StarOffer& offer);
/// At once, for gold.
void raiseAtOnce(const StarOffer& offer);

}  // namespace kingdom
