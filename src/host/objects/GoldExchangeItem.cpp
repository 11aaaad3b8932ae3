/*
 * Answers create1 with a record named GoldExchangeItem. The record is built on a copy of the first
 * argument, so it does not share the caller's own value.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations goldExchangeItem{"GoldExchangeItem",
                                      {
                                          {"create1",
                                           [](ReferenceHost&, const HostCall& call) -> Value {
                                             return make<HostRecord>("GoldExchangeItem", call[0].copy());
                                           }},
                                      }};

}  // namespace

}  // namespace kingdom
