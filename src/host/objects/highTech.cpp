// What research asks of objects that many share. The player's effects stand in the sample data's "effects", by their
// numbers.

#include <cmath>

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations player{"GlobalData",
                            {
                                {"getEffectValueByNum",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   return host.data["effects"][call[0].text()].number();
                                 }},
                                {"setEffectValueByNum",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   if (!host.data.has("effects")) host.data.set("effects", Value::dictionary());
                                   Value(host.data["effects"]).set(call[0].text(), call[1]);
                                   return {};
                                 }},
                            }};

/// A piece of gold for half a minute; the usual price is twice what the player pays.
const HostOperations prices{"CCCommonUtilsForLua",
                            {{"getMGoldByTime", [](ReferenceHost&, const HostCall& call) -> Value {
                                return std::ceil(call[0].number() / 30);
                              }}}};

}  // namespace

}  // namespace kingdom
