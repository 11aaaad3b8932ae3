#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The mine of the player and his friends stands in the sample data's "mine", by the game's names.
Value mine(ReferenceHost& host, const HostCall&) {
  if (!host.data.has("mine")) host.data.set("mine", Value::dictionary());
  return make<HostRecord>("SocialController", host.data["mine"]);
}

const HostOperations socialController{"SocialController",
                                      {
                                          {"getInstance", mine},
                                          {"parse",
                                           [](ReferenceHost&, const HostCall& call) -> Value {
                                             for (const auto& [name, value] : call[0].entries())
                                               call.self->setProperty(name, value);
                                             return {};
                                           }},
                                          {"parseCollect", heard},
                                      }};

}  // namespace

}  // namespace kingdom
