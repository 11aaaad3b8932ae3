#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A picture of the game's own with the size of an icon.
Value iconNode(ReferenceHost&, const HostCall&) {
  const auto node = make<Node>();
  node->setContentSize({90, 95});
  node->setAnchorPoint({0.5, 0.5});
  return node;
}

const HostOperations activityBox{"ActivityBox",
                                 {
                                     {"create", iconNode},
                                 }};

}  // namespace

}  // namespace kingdom
