// How heroes change equipment. A piece of the sample data's "ownEquipment" tells where it goes and who wears it:
// {"uuid": {"equipId": "5001", "name": "Blade", "site": 0, "level": 3, "color": 2, "wearer": "53501",
//           "showDias": {"1": "Attack"}, "buffs": {"1": "+5%"}, "forHeroes": true}}; the wearer "0" is the lord.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

// Gives the dictionary under a key and makes it if there is none. Calls can be nested, as wear
// does to reach the places of one hero.
Value dictionaryIn(Value parent, const std::string& key) {
  if (!parent.has(key)) parent.set(key, Value::dictionary());
  return parent[key];
}

// Keeps two places in step: the "wearer" of the piece, and "wornEquipment", which leads from hero
// and site to the uuid. An empty wearer takes the piece off. An unknown uuid changes nothing, so
// putting on works without a former piece.
void wear(ReferenceHost& host, const std::string& uuid, const Value& wearer) {
  Value piece = host.data["ownEquipment"][uuid];
  if (!piece) return;
  // The former wearer must be read before it is overwritten, because it tells which entry to
  // clear. When a piece of site 0 goes from "53501" to "0", the place "0" of "53501" is emptied,
  // then the place "0" of the lord gets the uuid.
  const std::string former = piece["wearer"].text();
  const std::string site = piece["site"].text();
  if (!former.empty()) dictionaryIn(dictionaryIn(host.data, "wornEquipment"), former).set(site, {});
  piece.set("wearer", wearer);
  if (wearer) dictionaryIn(dictionaryIn(host.data, "wornEquipment"), wearer.text()).set(site, uuid);
}

const HostOperations equipment{
    "EquipmentController",
    {
        {"FindEquipmentsByType",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           Value uuids = Value::list();
           for (const auto& [uuid, piece] : host.data["ownEquipment"].entries()) {
             // Worn and unworn pieces are both listed; only the site is compared.
             if (piece["site"] == call[0]) uuids.add(uuid);
           }
           return uuids;
         }},
        {"startPutOnEquipment",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           answerLater([&host, uuid = call[0].text(), former = call[1].text(), heroId = call[2]] {
             // The old piece must come off first. Both usually share a hero and a site, and
             // clearing that place after the new piece went on would remove the new uuid from it.
             wear(host, former, {});
             wear(host, uuid, heroId);
             host.notifications.post("equip.puton.msg");
           });
           return {};
         }},
        {"startTakeOffEquipment",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           answerLater([&host, uuid = call[0].text()] {
             wear(host, uuid, {});
             host.notifications.post("equip.takeoff.msg");
           });
           return {};
         }},
    }};

const HostOperations ownEquipment{
    "OwnEquipment",
    {
        {"getBeOn",
         [](ReferenceHost&, const HostCall& call) -> Value { return !call.self->getProperty("wearer").isNothing(); }},
        {"getBuffStr",
         [](ReferenceHost&, const HostCall& call) { return call.self->getProperty("buffs")[call[0].text()]; }},
        {"getColor", property("color")},
        {"getEquipId", property("equipId")},
        {"getHeroId", property("wearer")},
        {"getLevel", property("level")},
        {"getName", property("name")},
        {"getShowType", property("showType")},
        {"getSite", property("site")},
        {"getUniversal", property("universal")},
        {"isHeroEquip",
         [](ReferenceHost&, const HostCall& call) -> Value { return call.self->getProperty("forHeroes").flag(); }},
        {"setBeOn",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // Only false has an effect. True names no hero, so putting on is left to setHeroId.
           if (!call[0].flag()) wear(host, call.self->getProperty("uuid").text(), {});
           return {};
         }},
        {"setHeroId",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const std::string heroId = call[0].text();
           // The uuid is the one that getMyEquipInfoByUuid writes into the record. An empty hero
           // id means the lord, whose key is "0".
           wear(host, call.self->getProperty("uuid").text(), heroId.empty() ? "0" : heroId);
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
