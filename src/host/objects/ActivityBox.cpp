#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A picture of the game's own with the size of an icon, named after its kind: "ActivityBox0" shows gift packs.
Value iconNode(ReferenceHost&, const HostCall& call) {
  const auto node = make<Node>();
  node->setContentSize({90, 95});
  node->setAnchorPoint({0.5, 0.5});
  node->setName("ActivityBox" + call[0].text());
  return node;
}

const HostOperations activityBox{"ActivityBox",
                                 {
                                     {"create", iconNode},
                                 }};

}  // namespace

}  // namespace kingdom
