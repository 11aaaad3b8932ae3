#include "engine/Action.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// An action that shakes a node for so long and so far, and leaves it where it was.
Value shake(double seconds, Point way) {
  const double quarter = seconds / 4;
  return sequence({moveBy(quarter, way), moveBy(2 * quarter, way * -2), moveBy(quarter, way)});
}

const HostOperations shakes{"CCShake",
                            {
                                {"create",
                                 [](ReferenceHost&, const HostCall& call) {
                                   return shake(call[0].number(), {call[1].number(), 0});
                                 }},
                                {"createWithStrength",
                                 [](ReferenceHost&, const HostCall& call) {
                                   return shake(call[0].number(), {call[1].number(), call[2].number()});
                                 }},
                            }};

}  // namespace

}  // namespace kingdom
