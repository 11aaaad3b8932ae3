// What raising buildings and the city's income ask of objects that many share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations army{"ArmyController",
                          {{"getInstance", instance("ArmyController")}, {"getTotalUpKeep", entry("upkeep")}}};

const HostOperations bar{"UIComponent", {{"showResourceBar", heard}}};

const HostOperations city{"ImperialScene", {{"showBuildBtns", heard}}};

const HostOperations dialogs{"YesNoDialog",
                             {{"showQueueConfirm", [](ReferenceHost& host, const HostCall& call) -> Value {
                                 return host.dialogs.show(call[0], call[1], {}, call[6]);
                               }}}};

/// The guide has a lesson for each key of the sample data's "lessons".
const HostOperations guide{
    "GuideController",
    {
        {"checkSubGuide",
         [](ReferenceHost& host, const HostCall& call) -> Value { return host.data["lessons"].has(call[0].text()); }},
        {"triggerSubGuide", heard},
    }};

}  // namespace

}  // namespace kingdom
