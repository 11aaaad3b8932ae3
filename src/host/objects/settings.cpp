// What the player can set in the game, as far as the game itself keeps it: the sample data's "choices".

#include "host/objects/answers.h"

namespace kingdom {

namespace {

// The flag is read at each call, so what a matching choose has stored is seen the next time. The
// name is kept as a pointer and must outlive the operation, as a literal does.
HostOperation choice(const char* name) {
  return [name](ReferenceHost& host, const HostCall&) -> Value { return host.data["choices"][name].flag(); };
}

// The place is that of the argument with the new value, counted from 0. Setter and getter meet
// only through the name, so both must use the same one.
HostOperation choose(const char* name, std::size_t place = 0) {
  return [name, place](ReferenceHost& host, const HostCall& call) -> Value {
    // Sample data may come without choices, and the line below needs a dictionary to write to.
    if (!host.data.has("choices")) host.data.set("choices", Value::dictionary());
    // This relies on the new Value sharing its contents with the stored one; with a deep copy the
    // choice would be lost.
    Value(host.data["choices"]).set(name, call[place].flag());
    return {};
  };
}

const HostOperations common{"CCCommonUtilsForLua",
                            {
                                {"callChatServericeFunByID", heard},
                                {"isOfficerPicSmall", choice("smallOffices")},
                                {"setGis3dWorld", heard},
                                {"setOfficerPicSmall", choose("smallOffices", 1)},
                            }};
const HostOperations castle{
    "WorldController", {{"getCastleSkinSwitch", choice("castleSkin")}, {"setCastleSkinSwitch", choose("castleSkin")}}};
const HostOperations equipment{"EquipmentController",
                               {{"setScrollEquipSwitch", [](ReferenceHost& host, const HostCall& call) -> Value {
                                   // This one stands in the player's record and not among the
                                   // choices, and is kept as it was passed, not turned into a
                                   // flag.
                                   Value(host.data["player"]).set("scrollEquip", call[0]);
                                   return {};
                                 }}}};
const HostOperations tools{"ToolController",
                           {{"startSetSvipReceiveRes", [](ReferenceHost& host, const HostCall& call) -> Value {
                               Value(host.data["toolController"]).set("svipReceiveRes", call[0]);
                               return {};
                             }}}};
const HostOperations alliance{"AllianceDailyController", {{"isChatShareOpen", choice("sharesTasks")}}};
const HostOperations pictures{"DynamicResourceController2", {{"set3GDownRes", heard}}};
const HostOperations mainScreen{"UIComponent", {{"UIHide", heard}}};
const HostOperations music{
    "SoundController",
    {{"getBG_NAME", [](ReferenceHost&, const HostCall&) -> Value { return "city"; }}, {"loadMusicByName", heard}}};

}  // namespace

}  // namespace kingdom
