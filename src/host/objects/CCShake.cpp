#include "engine/Action.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// An action that shakes a node for so long and so far, and leaves it where it was.
const HostOperations shake{
    "CCShake",
    {{"create", [](ReferenceHost&, const HostCall& call) -> Value {
        const double quarter = call[0].number() / 4;
        const double way = call[1].number();
        return sequence({moveBy(quarter, {way, 0}), moveBy(2 * quarter, {-2 * way, 0}), moveBy(quarter, {way, 0})});
      }}}};

}  // namespace

}  // namespace kingdom
