/*
 * Checks the helpers that place one node by the edges of another, comparing bounding boxes rather
 * than positions.
 */
#include "screen/placing.h"

#include "engine/Control.h"
#include "engine/Label.h"

namespace kingdom {
namespace {

TEST(Placing, WhatFillsAPlaceBeginsAtItsCorner) {
  const auto place = make<Node>();
  place->setContentSize({200, 40});
  const auto field = fill(*place, make<EditBox>());
  EXPECT_EQ(field->getBoundingBox(), (Rect{{}, {200, 40}}));
  // With no node to place, an empty reference comes back instead of a failure.
  EXPECT_FALSE(fill(*place, Ref<Node>()));
}

TEST(Placing, AValueStandsBehindItsCaptionWhateverBothHangBy) {
  for (const double captionAnchor : {0.0, 0.5, 1.0}) {
    for (const double valueAnchor : {0.0, 0.5, 1.0}) {
      const auto caption = make<Label>("Points:"), value = make<Label>("1,200");
      caption->setAnchorPoint({captionAnchor, 0.5});
      caption->setPosition(300, 20);
      value->setAnchorPoint({valueAnchor, 0.5});
      // The half scale makes the drawn width differ from the content width, so a helper that
      // reckoned with the unscaled size would miss the edge, as would one that ignored either
      // anchor.
      value->setScale(0.5);
      putBehind(*value, *caption, 10);
      EXPECT_EQ(value->getBoundingBox().left(), caption->getBoundingBox().right() + 10);
      putBefore(*value, *caption, 10);
      EXPECT_EQ(value->getBoundingBox().right(), caption->getBoundingBox().left() - 10);
    }
  }
}

}  // namespace
}  // namespace kingdom
