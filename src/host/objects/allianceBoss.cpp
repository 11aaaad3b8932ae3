// What the bosses of an alliance ask of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

HostOperation coordinate(std::size_t axis) {
  return [axis](ReferenceHost& host, const HostCall&) { return host.data["world"]["selfPoint"][axis]; };
}
const HostOperations mainScreen{"UIComponent", {{"getXCoord", coordinate(0)}, {"getYCoord", coordinate(1)}}};

}  // namespace

}  // namespace kingdom
