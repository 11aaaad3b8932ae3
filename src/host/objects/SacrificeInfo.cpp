// The wishing pool, an entry of the sample data's "player". "prays" are left today of "mostPrays", and "freePrays" of
// them cost nothing: {"sacrificeInfo": {"prays": 5, "mostPrays": 10, "freePrays": 1, "wood": 500, "goldwood": 10}}.

#include "engine/Control.h"
#include "engine/Label.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations sacrificeInfo{"SacrificeInfo",
                                   {
                                       {"canFreePray", property("freePrays")},
                                       {"canPray", property("prays")},
                                       // Those that the player has said already, whatever the game calls it.
                                       {"getLeftCount",
                                        [](ReferenceHost&, const HostCall& call) -> Value {
                                          return call.self->getProperty("mostPrays").integer() -
                                                 call.self->getProperty("prays").integer();
                                        }},
                                       {"getLeftFreeCount", property("freePrays")},
                                       {"getMaxAllCount", property("mostPrays")},
                                       {"parse",
                                        [](ReferenceHost&, const HostCall& call) -> Value {
                                          for (const auto& [name, value] : call[0].entries())
                                            call.self->setProperty(name, value);
                                          call.self->setProperty("isDataReturn", true);
                                          return {};
                                        }},
                                   }};

const HostOperations hints{"CCCommonUtilsForLua",
                           {{"flyHintWithDefault", [](ReferenceHost& host, const HostCall& call) -> Value {
                               host.hints.push_back(call[2].text());
                               return {};
                             }}}};
const HostOperations forge{"EquipmentController", {{"insertScrollInfo", heard}}};
const HostOperations popups{"PopupViewController", {{"removePopFlyHint", heard}}};
const HostOperations mainScreen{"UIComponent", {{"playIconByType", heard}}};

}  // namespace

}  // namespace kingdom
