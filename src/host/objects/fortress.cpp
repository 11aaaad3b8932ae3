// What the expedition asks of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations activities{"ActivityController", {{"setFortressStage", heard}}};

const HostOperations common{
    "CCCommonUtilsForLua",
    {
        {"getCountryIconByName",
         [](ReferenceHost&, const HostCall& call) -> Value { return "flag_" + call[0].text() + ".png"; }},
        {"isKuaFuWangZhan",
         [](ReferenceHost& host, const HostCall&) -> Value { return host.data["throneWar"].flag(); }},
    }};

/// The sample data's "sciences" have the levels that the player has reached: {"801001": 3}
const HostOperations sciences{"ScienceInfo",
                              {{"isScienceMapCanFind", [](ReferenceHost& host, const HostCall& call) -> Value {
                                  return host.data["sciences"][call[0].text()].integer() >= call[1].integer();
                                }}}};

}  // namespace

}  // namespace kingdom
