#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A light that sweeps over a button of that size.
const HostOperations buttonLightEffect{"ButtonLightEffect",
                                       {
                                           {"create",
                                            [](ReferenceHost&, const HostCall& call) -> Value {
                                              const auto light = make<Node>();
                                              light->setContentSize({call[0][0].number(), call[0][1].number()});
                                              light->setAnchorPoint({0.5, 0.5});
                                              return light;
                                            }},
                                       }};

}  // namespace

}  // namespace kingdom
