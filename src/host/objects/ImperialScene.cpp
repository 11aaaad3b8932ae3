#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The home city is on the stage unless the sample data's "scene" names another one.
Value homeCity(ReferenceHost& host, const HostCall&) {
  const Value& scene = host.data["scene"];
  return !scene || scene.integer() != 11 ? Value(make<HostRecord>("ImperialScene")) : Value();
}

const HostOperations imperialScene{"ImperialScene",
                                   {
                                       {"findCanBuildTile",
                                        [](ReferenceHost& host, const HostCall& call) -> Value {
                                          const Value& place = host.data["freePlaces"][call[0].text()];
                                          return place ? place : Value(-1);
                                        }},
                                       {"getInstance", homeCity},
                                       {"onMoveToBuildAndPlay", heard},
                                       {"onMoveToPos", heard},
                                       {"onMoveToSpeBuildAndPlay", heard},
                                   }};

}  // namespace

}  // namespace kingdom
