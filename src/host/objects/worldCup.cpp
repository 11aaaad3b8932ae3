// What the dragon world cup adds to objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The player goes to where the answer says, which the sample game tells by its "serverType" and, where it matters, by
/// its "currentServerId".
const HostOperations game{"GameController",
                          {
                              {"crossServerHandler",
                               [](ReferenceHost&, const HostCall& call) -> Value {
                                 const Value shared = kingdom::host("GlobalData").call("shared");
                                 for (const char* place : {"serverType", "currentServerId"})
                                   if (call[0].has(place)) shared.setProperty(place, call[0][place].integer());
                                 return {};
                               }},
                          }};

}  // namespace

}  // namespace kingdom
