/*
 * Answers what equipment screens ask of shared objects. Clearing the caches does nothing, and each
 * getInstance makes a new record, so nothing stored on one carries over to the next. Conditions of
 * effects and the current scene come from the sample data.
 */
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

Value heard(ReferenceHost&, const HostCall&) { return {}; }

const HostOperations equipment{
    "EquipmentController",
    {
        {"clearCachedEquipPutOnData", heard},
        {"clearCachedStonePutOnData", heard},
        {"getInstance",
         [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("EquipmentController"); }},
    }};

const HostOperations effects{"CCCommonUtilsForLua",
                             {{"isSpeEffNumConditionOk", [](ReferenceHost& host, const HostCall& call) -> Value {
                                 // Conditions aren't worked out here; the sample data says by id
                                 // which of them hold.
                                 return host.data["effectConditions"][call[0].text()].flag();
                               }}}};

/// The world map exists only while it is on the stage.
const HostOperations worldMap{"WorldMapView", {{"instance", [](ReferenceHost& host, const HostCall&) -> Value {
                                                  // A script that asks in another scene gets nothing
                                                  // and must test for that before it calls the map.
                                                  if (host.data["scene"].integer() != 11) return {};
                                                  return make<HostRecord>("WorldMapView");
                                                }}}};

}  // namespace

}  // namespace kingdom
