// What the kingdom's hall asks of objects that many features share.

#include "game/utility/numberTexts.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations luaController{
    "LuaController",
    {
        {"getCMDLang", [](ReferenceHost&, const HostCall& call) -> Value { return CC_CMDITOA(call[0]); }},
        {"getConfigData",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The settings are read from the "dataConfig" of the sample data's "login", by the name
           // that the script gives.
           return host.data["login"]["dataConfig"][call[0].text()];
         }},
        {"refreshWorldMap", heard},
        {"showTipsView", heard},
    }};

// Showing and removing the waiting sign belong together: the first returns the node that the
// second expects.
const HostOperations windows{"TemporaryViewNoticController",
                             {
                                 {"KingRightsExchangeView:create", screen("KingRightsExchangeView")},
                                 {"WaitInterface:remove",
                                  [](ReferenceHost&, const HostCall& call) -> Value {
                                    // A value that is no node is ignored, so a script can pass on
                                    // what it got from showing without a check.
                                    if (const auto sign = call[0].object<Node>()) sign->removeFromParent();
                                    return {};
                                  }},
                                 {"WaitInterface:show",
                                  [](ReferenceHost&, const HostCall& call) -> Value {
                                    const auto over = call[0].object<Node>();
                                    // Without a node to cover there is no sign, and the script
                                    // gets nothing back.
                                    if (!over) return {};
                                    const auto sign = over->add(make<Node>());
                                    // The sign is a bare node without a picture; its name lets it
                                    // be found in the tree.
                                    sign->setName("wait");
                                    return sign;
                                  }},
                             }};

}  // namespace

}  // namespace kingdom
