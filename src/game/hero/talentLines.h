#pragma once

#include "game/hero/heroTalents.h"

/// The lines between the talents of a tree. They are drawn onto its nodes, and each is lit once the way is open.
namespace kingdom {

/// For the talent at that place of the tree.
void addTalentLines(Node& node, const std::vector<HeroTalent>& tree, std::size_t place);
/// The way on from a talent that has just reached its highest level lights up.
void lightWayOn(Node& node);
/// The same at a talent that this has opened.
void lightWayHere(Node& node);

}  // namespace kingdom
