/*
 * Builds a small bubble from two texts and hands it over as a plain node; the labels are its
 * children and move with it.
 */
#include "engine/Label.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A bubble with a name above a description.
const HostOperations commonItemDescNode{"CommonItemDescNode",
                                        {
                                            {"create",
                                             [](ReferenceHost&, const HostCall& call) -> Value {
                                               const auto bubble = make<Node>();
                                               // The anchor in the middle makes the bubble's
                                               // position its centre.
                                               bubble->setAnchorPoint({0.5, 0.5});
                                               bubble->setContentSize({200, 100});
                                               // The bubble is 200 by 100, so the name stands in
                                               // the middle of the upper half and the description,
                                               // at 25, in that of the lower.
                                               bubble->add(make<Label>(call[0].text()))->setPosition(100, 75);
                                               bubble->add(make<Label>(call[1].text()))->setPosition(100, 25);
                                               return bubble;
                                             }},
                                        }};

}  // namespace

}  // namespace kingdom
