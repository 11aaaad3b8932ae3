#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The world map exists only while it is on the stage.
const HostOperations worldMapView{"WorldMapView",
                                  {
                                      {"afterMarchCancel",
                                       [](ReferenceHost& host, const HostCall& call) -> Value {
                                         Value left = Value::list();
                                         for (const auto& march : host.data["worldMarches"].items()) {
                                           if (march["uuid"] != call[0]["marchId"]) left.add(march);
                                         }
                                         host.data.set("worldMarches", left);
                                         return {};
                                       }},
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
