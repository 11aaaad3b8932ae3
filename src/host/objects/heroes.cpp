// What heroes ask of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Heroes wear what the sample data's "wornEquipment" say, by hero and place: {"53501": {"0": "uuid"}}; the lord is the
/// hero "0". What a piece gives stands in "ownEquipment", what a suit gives in "suits", by the number of pieces:
/// {"uuid": {"effects": {"66": 2}, "suit": "7"}} and {"7": {"2": {"effects": {"66": 5}, "heroes": ["53501"]}}}.
const HostOperations equipment{"EquipmentController",
                               {
                                   {"FindOnEquipBySite",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      // Without a second argument the question is about the lord:
                                      // asking for site 0 alone reads the entry "0" of the hero
                                      // "0".
                                      const std::string wearer = call[1] ? call[1].text() : "0";
                                      return host.data["wornEquipment"][wearer][call[0].text()].text();
                                    }},
                                   {"getMyEquipInfoByUuid",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      Value piece = host.data["ownEquipment"][call[0].text()];
                                      // An unknown uuid answers with nothing instead of an empty
                                      // record.
                                      if (!piece) return {};
                                      // In "ownEquipment" the uuid is only the key. The record
                                      // needs it as a property too, because setBeOn and setHeroId
                                      // read it there to find the piece again.
                                      return make<HostRecord>("OwnEquipment", piece.set("uuid", call[0]));
                                    }},
                                   {"getSuitInfoById",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      const Value& suit = host.data["suits"][call[0].text()];
                                      // Both branches are spelled as Value because the conditional
                                      // needs one common type for a record and for nothing.
                                      return suit ? Value(make<HostRecord>("SuitInfo", suit)) : Value();
                                    }},
                               }};

// Serves pieces and suit bonuses alike, since both keep their "effects" by number in the record
// that is asked. In the sample above, effect 66 is 2 for the piece and 5 for the bonus.
Value effectOf(ReferenceHost&, const HostCall& call) {
  return call.self->getProperty("effects")[call[0].text()].number();
}

// These operations tell what a piece gives; those for wearing it are registered for the same kind
// in heroEquipment.cpp. A piece belongs to a suit as soon as it has a "suit" property.
const HostOperations ownEquipment{
    "OwnEquipment",
    {
        {"getEffectValueByNum", effectOf},
        {"getSuitId", property("suit")},
        {"isSuitEquip",
         [](ReferenceHost&, const HostCall& call) -> Value { return !call.self->getProperty("suit").isNothing(); }},
    }};

// The properties of this record are the numbers of pieces at which a suit gives something.
const HostOperations suitInfo{"SuitInfo",
                              {{"getSuitBuffInfoByNeedCnt", [](ReferenceHost&, const HostCall& call) -> Value {
                                  // The number must match exactly. Suit "7" of the sample has a
                                  // bonus for 2, so asking with 3 gives nothing, not the bonus for
                                  // 2; a script has to ask for each step by itself.
                                  const Value bonus = call.self->getProperty(call[0].text());
                                  return bonus ? Value(make<HostRecord>("SuitBuff", bonus)) : Value();
                                }}}};

/// For all heroes unless it names some.
const HostOperations suitBuff{"SuitBuff",
                              {
                                  {"getEffectValueByNum", effectOf},
                                  {"isAppliedToHero",
                                   [](ReferenceHost&, const HostCall& call) -> Value {
                                     const Value heroes = call.self->getProperty("heroes");
                                     // A missing list is tested first and means everybody. With
                                     // ["53501"] the answer is true for that hero and false for
                                     // the others.
                                     return heroes.isNothing() || std::ranges::count(heroes.items(), call[0]) > 0;
                                   }},
                              }};

const HostOperations buildings{"FunBuildController",
                               {
                                   {"getBuildingEffectByType",
                                    [](ReferenceHost& host, const HostCall& call) -> Value {
                                      // The type of the building is the key, and the effect is
                                      // answered as a number.
                                      return host.data["buildingEffects"][call[0].text()].number();
                                    }},
                               }};

const HostOperations city{"ImperialScene", {{"onMoveToBuildAndOpen", heard}}};

const HostOperations player{"PlayerInfo", {{"getTotalPower", property("power")}}};

const HostOperations items{"ToolInfo", {{"setCNT", [](ReferenceHost&, const HostCall& call) -> Value {
                                           // The new count is written into the record that was
                                           // called, under the same key that forging lowers for an
                                           // item.
                                           call.self->setProperty("count", call[0]);
                                           return {};
                                         }}}};

}  // namespace

}  // namespace kingdom
