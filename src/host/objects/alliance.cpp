// What alliances ask of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations player{"PlayerInfo", {{"setAllianceId", [](ReferenceHost&, const HostCall& call) -> Value {
                                              call.self->setProperty("allianceId", call[0]);
                                              // Membership follows from the id, so the two are set
                                              // together: an empty id means that the player has
                                              // left.
                                              call.self->setProperty("isInAlliance", !call[0].text().empty());
                                              return {};
                                            }}}};

const HostOperations record{
    "AllianceInfo",
    {
        {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>("AllianceInfo"); }},
        {"getAllianceIcon", property("icon")},
        {"getSelfAllianceNum", property("maxNum")},
        {"updateAllianceInfo",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // Only the fields that are named are overwritten, the others stay. An update with
           // "icon" or "maxNum" changes what getAllianceIcon and getSelfAllianceNum answer from
           // then on.
           for (const auto& [name, value] : call[0].entries()) call.self->setProperty(name, value);
           return {};
         }},
    }};

const HostOperations comments{"ChatView", {{"create", screen("ChatView")}}};

const HostOperations joining{"LuaController", {{"openJoinAllianceView", heard}}};

// The instance carries no data of its own, it only gives scripts something to call
// removeWaitInterface on.
const HostOperations game{"GameController",
                          {
                              {"getInstance", instance("GameController")},
                              {"removeWaitInterface", heard},
                          }};

const HostOperations texts{"LocalController",
                           {{"getLanguageFileName", [](ReferenceHost& host, const HostCall&) -> Value {
                               // The test is whether the entry exists, not whether it is filled,
                               // so "en" is used only when the sample data has no "language" at
                               // all.
                               return host.data.has("language") ? host.data["language"] : Value("en");
                             }}}};

}  // namespace

}  // namespace kingdom
