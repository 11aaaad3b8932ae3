/*
 * Moves and sizes nodes by the geometry of their parents and neighbours; the changes are relative
 * to where a node stands now, so a repeated call of most helpers adds up.
 */
#include "screen/placing.h"
#include "screen/Layout.h"

namespace kingdom {

Node& pictureArea(const Outlet<Node>& place, Size size) {
  Node& area = *place;
  if (place) return area;
  const Size whole = area.getParent()->getContentSize();
  area.setContentSize(size);
  area.setPosition((whole.width - size.width) / 2, whole.height - size.height);
  area.setZOrder(-1);
  return area;
}

void growDown(Node& node, double by) {
  const Size size = node.getContentSize();
  // Only the share below the anchor moves the node: with the anchor at 0.5, 40 more points lower
  // it by 20.
  node.setPositionY(node.getPositionY() - (1 - node.getAnchorPoint().y) * by);
  node.setContentSize({size.width, size.height + by / node.getScaleY()});
}

Point placeIn(const Node& layer, const Node& node) {
  return layer.convertToNodeSpace(node.getParent()->convertToWorldSpace(node.getPosition()));
}

// Both bounding boxes must be in the same space, so the two nodes need a common parent.
void putBehind(Node& node, const Node& before, double gap) {
  node.setPositionX(node.getPositionX() + before.getBoundingBox().right() + gap - node.getBoundingBox().left());
}

void putBefore(Node& node, const Node& behind, double gap) {
  node.setPositionX(node.getPositionX() + behind.getBoundingBox().left() - gap - node.getBoundingBox().right());
}

}  // namespace kingdom
