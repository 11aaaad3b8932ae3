/*
 * Gives scripts an empty node of a button's size to stand for its light. The node answers no
 * operation itself: call passes them to the host, where the table below holds the handlers.
 */
#include "host/border.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A light that sweeps over a button of that size.
class ButtonLightEffect : public Node {
 public:
  std::string_view kind() const override { return "ButtonLightEffect"; }
  Value call(std::string_view operation, const Arguments& arguments) override {
    // The node goes along as the last field, so a handler can tell which light was called. The
    // kind is the name of the table below, and the two must stay equal.
    return askHost({kind(), operation, arguments, this});
  }
};

const HostOperations buttonLightEffect{"ButtonLightEffect",
                                       {
                                           {"create",
                                            [](ReferenceHost&, const HostCall& call) -> Value {
                                              const auto light = make<ButtonLightEffect>();
                                              // The first argument is a pair, width before height.
                                              light->setContentSize({call[0][0].number(), call[0][1].number()});
                                              light->setAnchorPoint({0.5, 0.5});
                                              return light;
                                            }},
                                           {"playEffect", heard},
                                           {"setBlendFunc", heard},
                                           {"setEffColor", heard},
                                           {"stopEffect", heard},
                                       }};

}  // namespace

}  // namespace kingdom
