// What the dragons ask of objects that many share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

// The operations that go to heard have no code of their own here. One whose result or effect a
// dragon screen comes to depend on needs a function instead.
const HostOperations activities{"ActivityController", {{"facebookPostMethod", heard}}};
const HostOperations bar{"UIComponent", {{"hideReturnBtn", heard}}};
const HostOperations chat{"ChatController",
                          {
                              {"getInstance", instance("ChatController")},
                              {"sendCountryChat", heard},
                              {"sendCountryOldChatFromStandalone", heard},
                          }};
const HostOperations dialogs{"YesNoDialog", {{"gotoPayTips", heard}}};
const HostOperations game{"LuaController", {{"pushNotice", heard}}};
// This one has an entry of the sample data behind it, so the effect can be changed there without
// touching the code.
const HostOperations luckyDay{"CLuckdayController", {{"getLuckyDayEffectDialog", entry("luckyDayEffect")}}};
const HostOperations resources{"DynamicResourceController2", {{"initDragonResource", heard}}};
const HostOperations speedUp{"PropSpeedupView", {{"show", heard}}};

/// How long the lord's skills still rest: {"skillRests": {"622900": 75}}.
const HostOperations lord{"GeneralManager",
                          {
                              {"getSkillCdEndTime",
                               [](ReferenceHost& host, const HostCall& call) -> Value {
                                 // The id is turned into text because the entries are keyed that
                                 // way; "622900" gives 75 in the example. The value is passed on
                                 // as a number, not cut to an integer.
                                 return host.data["skillRests"][call[0].text()].number();
                               }},
                          }};

// Both operations take an id as their first argument but look in different places: the price
// stands in the sample data's "items", the switch in the row that rowOf finds.
const HostOperations tables{"CCCommonUtilsForLua",
                            {
                                {"getGoldBuyItem",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   // This is the price of a single item. The flower screens'
                                   // useFlowerTool multiplies the same "price" by the count, so a
                                   // change in the data affects both.
                                   return host.data["items"][call[0].text()]["price"].integer();
                                 }},
                                // Each row is on that is there and doesn't say "isOn": "0".
                                {"isPropOnById",
                                 [](ReferenceHost& host, const HostCall& call) -> Value {
                                   const Value& row = rowOf(host, call[0].text());
                                   // The row itself must be tested as well, since the comparison
                                   // alone would let an id without a row pass as on.
                                   return row && row["isOn"].text() != "0";
                                 }},
                            }};

}  // namespace

}  // namespace kingdom
