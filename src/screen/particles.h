#pragma once

#include <optional>
#include <string>

#include "engine/Sprite.h"

namespace kingdom {

/// Adds the sparks "HeroSelect_0" to "HeroSelect_2", on one place: addParticles(*ui.m_parNode, "HeroSelect_", 0, 2);
/// A name with a folder is that of a file. The node that holds them comes back, to move, scale, hide or remove them.
Ref<Node> addParticles(Node& place, const std::string& name, int first, int last,
                       const ParticleSystem::Sparks& sparks = {});
/// Changes the sparks of such a node.
void setSparks(const Node& group, const ParticleSystem::Sparks& sparks);
/// One of them; null when the game lacks it.
Ref<Node> addParticle(Node& place, const std::string& name, const ParticleSystem::Sparks& sparks = {});

/// Flames along the four edges of a rectangle: with so many sparks at a time along its width and its height, if told.
Ref<Node> addFireFrame(Node& place, const Rect& frame, std::optional<Size> sparks = {});

/// Golden ones, for gold or an offer that flies across the screen: move the node that comes back.
Ref<Node> addGoldSparks(Node& place);

/// As `addParticles`, for places with many sparks: those that are painted alike share a node and are drawn in one go.
void addBatchedParticles(Node& place, const std::string& name, int first, int last, Point at);

}  // namespace kingdom
