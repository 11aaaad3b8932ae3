// What the dialogs of the world map ask of objects that many features share.

#include "CommonLib/hostEvents.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations version{"CCCommonUtilsForLua",
                             {{"getVersionName", [](ReferenceHost&, const HostCall&) -> Value { return "3.0.0"; }}}};

/// The quest that the game advises next: {"para1": "4"}.
const HostOperations quests{"QuestController",
                            {{"getRecommendQuest", [](ReferenceHost& host, const HostCall&) -> Value {
                                const Value& quest = host.data["recommendedQuest"];
                                return quest ? Value(make<HostRecord>("QuestInfo", quest)) : Value();
                              }}}};

const HostOperations map{"WorldMapView", {{"openTilePanel", [](ReferenceHost&, const HostCall& call) -> Value {
                                             callGlobal("createLuaTile", Arguments::of(call[0]));
                                             return {};
                                           }}}};

}  // namespace

}  // namespace kingdom
