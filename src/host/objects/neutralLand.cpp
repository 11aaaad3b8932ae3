// What the neutral land, its miracle and its towers ask of objects that many features share.

#include "engine/Label.h"
#include "host/objects/answers.h"
#include "host/objects/worldMap.h"

namespace kingdom {

namespace {

// The title is found again by this tag, so no other child of a popup may have it.
constexpr int titleTag = 100;

/// The title of a tile's popup.
Label& titleOf(const HostCall& call) {
  // Finds the title or adds an empty one on first need, so colour and text can be set in either
  // order and reach the same label. The reference is good only as long as the popup keeps the
  // label as its child. Called on anything but a node, it throws an error that names the
  // operation.
  auto* popup = dynamic_cast<Node*>(call.self);
  if (!popup) throw Error("\"" + std::string(call.operation) + "\" needs a popup");
  if (const auto title = std::dynamic_pointer_cast<Label>(popup->getChildByTag(titleTag))) return *title;
  return *popup->add(make<Label>(), 0, titleTag);
}

const HostOperations tilePopup{"NewBaseTileLuaInfo",
                               {
                                   {"setTitleColor",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      const auto part = [&](const char* name) {
                                        // Each part is cut down to eight bits, so it has to lie
                                        // between 0 and 255; 256 would become 0.
                                        return static_cast<std::uint8_t>(call[0][name].integer());
                                      };
                                      titleOf(call).setColor({part("r"), part("g"), part("b")});
                                      return {};
                                    }},
                                   {"setTitleIcon", heard},
                                   {"setTitleString",
                                    [](ReferenceHost&, const HostCall& call) -> Value {
                                      titleOf(call).setString(call[0].text());
                                      return {};
                                    }},
                               }};

const HostOperations map{"WorldMapView",
                         {{"addParticleToBatch", [](ReferenceHost& host, const HostCall& call) -> Value {
                             // The layer is the one named "batch" at the player's own point. An
                             // argument that is not a node is passed over without an error, and
                             // the caller gets the same empty answer either way.
                             const auto layer = worldLayer(host.data["world"]["selfPoint"], "batch");
                             if (const auto particle = call[0].object<Node>()) layer->addChild(particle);
                             return {};
                           }}}};

const HostOperations world{"WorldController",
                           {
                               {"getWorldMarchInfoByUuid",
                                [](ReferenceHost& host, const HostCall& call) -> Value {
                                  // The marches are searched in order and the first with this uuid
                                  // is the answer, as a new record at each call. When none has it
                                  // the answer is nothing, so the caller must be ready for a march
                                  // that is gone.
                                  for (const auto& march : host.data["worldMarches"].items()) {
                                    if (march["uuid"] == call[0]) return make<HostRecord>("WorldMarchInfo", march);
                                  }
                                  return {};
                                }},
                               {"isInSelfServer",
                                [](ReferenceHost& host, const HostCall& call) -> Value {
                                  // Both ids are read as integers before they are compared, so a
                                  // server given as the text "3" is the same as the number 3.
                                  return call[0].integer() == host.data["player"]["currentServerId"].integer();
                                }},
                               {"openScoutView", heard},
                           }};

const HostOperations alliance{"AllianceManager", {{"openAllianceMassView", heard}}};

const HostOperations reinforcement{"YuanJunTipView", {{"openYuanYunView", heard}}};

const HostOperations tips{"TipsEventController",
                          {
                              {"getInstance", instance("TipsEventController")},
                              {"setNeutralActivityCanOpen", heard},
                          }};

const HostOperations pictures{"CCCommonUtilsForLua",
                              {{"getResourceIconByTypeNew", [](ReferenceHost&, const HostCall& call) -> Value {
                                  // The name is put together from the type alone, without asking
                                  // whether such a picture exists: type 3 gives "resource_3.png".
                                  return "resource_" + call[0].text() + ".png";
                                }}}};

/// A unit of a troop that gathers.
const HostOperations troop{"ResourceTroopInfo", {{"create", [](ReferenceHost& host, const HostCall& call) -> Value {
                                                    const Value& unit = call[0];
                                                    // The order decides when a unit has more than one of
                                                    // these ids: with both "generalId" and "itemId", the
                                                    // general's name is shown. Only the first id found
                                                    // is used.
                                                    for (const char* id : {"armyId", "generalId", "itemId"}) {
                                                      if (unit.has(id))
                                                        return make<Label>(nameOf(host, unit[id].text()));
                                                    }
                                                    // A unit with none of the ids still gets a node, an
                                                    // empty one, so the caller can place it like the
                                                    // others.
                                                    return make<Node>();
                                                  }}}};

}  // namespace

}  // namespace kingdom
