// What the dragons ask of objects that many share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations activities{"ActivityController", {{"facebookPostMethod", heard}}};
const HostOperations chat{"ChatController", {{"sendCountryChat", heard}}};
const HostOperations resources{"DynamicResourceController2", {{"initDragonResource", heard}}};
const HostOperations game{"LuaController", {{"pushNotice", heard}}};

const HostOperations tables{"CCCommonUtilsForLua",
                            {
                                // Each row is on that is there and doesn't say "isOn": "0".
                                {"isPropOnById",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   const Value& row = rowOf(host, call[0].text());
                                   return row && row["isOn"].text() != "0";
                                 }},
                            }};

}  // namespace

}  // namespace kingdom
