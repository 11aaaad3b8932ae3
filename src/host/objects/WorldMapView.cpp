#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The world map exists only while it is on the stage.
const HostOperations worldMapView{"WorldMapView",
                                  {
                                      {"gotoTilePoint", heard},
                                      {"instance",
                                       [](ReferenceHost& host, const HostCall&) -> Value {
                                         if (host.data["scene"].integer() != 11) return {};
                                         return make<HostRecord>("WorldMapView");
                                       }},
                                      {"onTouchMiniBtn", heard},
                                  }};

}  // namespace

}  // namespace kingdom
