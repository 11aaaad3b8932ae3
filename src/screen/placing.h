#pragma once

#include "engine/Node.h"

namespace kingdom {

template <class T>
class Outlet;

/// Puts a ground, a frame or a field into a place, from its corner and as large. Null stays null, such as a picture
/// that the game lacks.
template <std::derived_from<Node> T>
Ref<T> fill(Node& place, Ref<T> node, int order = 0) {
  if (!node) return nullptr;
  node->setContentSize(place.getContentSize());
  node->setAnchorPoint({0, 0});
  return place.add(std::move(node), order);
}

/// The place of a picture that is cut to that size. Where the layout lacks it, it stands at the upper edge, behind all.
Node& pictureArea(const Outlet<Node>& place, Size size);

/// Makes a list or a ground higher by so many points of the node that it stands in, and keeps its upper edge.
void growDown(Node& node, double by);

/// Where another node of the scene stands, in the space of this one: for a flight to it, or a place beside it.
Point placeIn(const Node& layer, const Node& node);

/// Lets a value follow its caption, or anything of a line what stands before it, whatever both hang by.
void putBehind(Node& node, const Node& before, double gap = 0);
/// The same for what stands before another part.
void putBefore(Node& node, const Node& behind, double gap = 0);

}  // namespace kingdom
