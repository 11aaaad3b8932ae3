// What the dialogs of the world map ask of objects that many features share.

#include "CommonLib/hostEvents.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations version{"CCCommonUtilsForLua",
                             {{"getVersionName", [](ReferenceHost&, const HostCall&) -> Value { return "3.0.0"; }}}};

const HostOperations map{"WorldMapView", {{"openTilePanel", [](ReferenceHost&, const HostCall& call) -> Value {
                                             callGlobal("createLuaTile", Arguments::of(call[0]));
                                             return {};
                                           }}}};

}  // namespace

}  // namespace kingdom
