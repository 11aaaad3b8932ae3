// What the screens of the player's troops ask of objects that many share. A unit of the sample data lists its
// abilities: "abilities": [{"icon": "ability_shield", "title": "Shield wall", "text": "Arrows do less harm."}].

#include "engine/Control.h"
#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

constexpr std::int64_t mostStars = 5;

// Adds up the named counts of each unit in the list. With one army of 10 free and 5 marching and
// another of 3 and 2, "free" and "march" give 20, and "free" alone gives 13.
HostOperation total(const char* list, std::vector<const char*> counts) {
  return [list, counts = std::move(counts)](ReferenceHost& host, const HostCall&) -> Value {
    std::int64_t all = 0;
    for (const auto& [id, unit] : host.data[list].entries()) {
      for (const char* count : counts) all += unit[count].integer();
    }
    return all;
  };
}

const HostOperations armyController{
    "ArmyController",
    {
        {"getLoad", [](ReferenceHost&, const HostCall& call) { return call[0].getProperty("load"); }},
        {"getTotalArmyMan", total("armies", {"free", "march"})},
        {"getTotalFortNum", total("traps", {"free"})},
        {"getTotalFree", total("armies", {"free"})},
    }};

Value abilityOf(const HostCall& call) {
  // The list belongs to the army the call is made on, and its places count from 0.
  return call.self->getProperty("abilities")[static_cast<std::size_t>(call[0].integer())];
}

/// Each star makes an ability a level higher.
const HostOperations army{
    "ArmyInfo",
    {
        {"getAttrDesc",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const Value ability = abilityOf(call);
           // The result goes into the list that the caller passes, the title before the text,
           // while the answer itself is empty.
           Value(call[1]).add(ability["title"]).add(ability["text"]);
           return {};
         }},
        {"getAttrIcon", [](ReferenceHost&, const HostCall& call) -> Value { return abilityOf(call)["icon"].text(); }},
        {"getLvInfo",
         [](ReferenceHost&, const HostCall& call) -> Value {
           // More stars than the most there can be count as the most, so 7 adds 5.
           Value(call[2]).add(std::min(call[1].integer(), mostStars));
           return {};
         }},
        {"getNextLvInfo",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const std::int64_t stars = call[1].integer();
           // At the top there is no next level, which 0 tells: 4 stars add "5" and 5 add "0".
           // Unlike the level above, this is added as a text.
           Value(call[2]).add(std::to_string(stars < mostStars ? stars + 1 : 0));
           return {};
         }},
    }};

const HostOperations utilities{"CCCommonUtilsForLua",
                               {{"setButtonSprite", [](ReferenceHost& host, const HostCall& call) -> Value {
                                   const auto button = call[0].object<ControlButton>();
                                   const auto picture = drawn<Scale9Sprite>(host, call[1].text());
                                   // If the first argument is no button or the picture is not
                                   // found, the button stays as it is. Only the look of its normal
                                   // state changes.
                                   if (button && picture) button->setBackgroundForState(picture, ControlState::Normal);
                                   return {};
                                 }}}};

}  // namespace

}  // namespace kingdom
