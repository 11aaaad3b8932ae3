#pragma once

#include "engine/Label.h"

/// What the panels of military ranks have in common.
namespace kingdom {

/// A new node in the middle of a place, for a picture.
Ref<Node> addInMiddle(Node& place);

/// The player's portrait, and the civilization with its colour.
void showArmedPlayer(Node& head, Label& civilization);
/// What the player's civilization is called there.
std::string civilizationText();

/// Moves a button to the lower edge of a screen that is so much higher than usual. Answers how far it went.
double lowerToEdge(Node& button, double extra, double margin);
void lower(Node& node, double by);

}  // namespace kingdom
