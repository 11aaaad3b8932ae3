#pragma once

#include "game/buildingUpView/starUpgrade.h"

/// The two ways to take a step towards a star. What the player has agreed to is looked at again before he pays.
namespace kingdom {

class PopupView;

/// On a build queue. Gold replaces what is missing; a queue that ends too soon can be rented for longer.
void raiseOnQueue(PopupView& screen, const StarOffer& offer);
/// At once, for gold.
void raiseAtOnce(PopupView& screen, const StarOffer& offer);

}  // namespace kingdom
