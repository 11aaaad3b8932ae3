/*
 * Answers calls that would lead the player to another place, without going there: they return an
 * empty value and change nothing. Two do more, since clearing the popups really empties the host's
 * stack.
 */
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

Value heard(ReferenceHost&, const HostCall&) { return {}; }

const HostOperations texts{"LuaController", {{"getSaleViewContainer", heard}, {"gotoWorldTile", heard}}};
const HostOperations activities{"ActivityController", {{"shouActUIById", heard}}};
const HostOperations scenes{"SceneController", {{"gotoScene", heard}}};
const HostOperations map{"WorldMapView", {{"gotoTilePoint", heard}}};
// An index stands for its own point here, so 42 comes back as 42.
const HostOperations world{"WorldController",
                           {{"getPointByIndex", [](ReferenceHost&, const HostCall& call) { return call[0]; }}}};
const HostOperations view{"PopupBaseView", {{"setExcluded", heard}}};
const HostOperations popups{"PopupViewController",
                            {{"forceClearAll", [](ReferenceHost& host, const HostCall&) -> Value {
                                host.popups.removeAll();
                                return {};
                              }}}};

}  // namespace

}  // namespace kingdom
