/*
 * Compares the digest that the sample data holds for a script file, named by the first argument,
 * with the one given as the second.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations scriptFiles{"ScriptFiles",
                                 {
                                     {"isVouchedFor",
                                      [](ReferenceHost& host, const HostCall& call) -> Value {
                                        // Asked first, so that a missing digest on both sides does
                                        // not pass as a match.
                                        return call[1].isText() &&
                                               host.data["scriptDigests"][call[0].textRef()] == call[1];
                                      }},
                                 }};

}  // namespace

}  // namespace kingdom
