// What the server tells and nobody needs to know.

#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {
const PushEvent marchWon{"push.world.march.win", [](const Value&) {}};
}  // namespace

}  // namespace kingdom
