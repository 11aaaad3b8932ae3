/*
 * Creates the moving picture of a dragon from the properties of its kind, either as a flat
 * skeleton or as a model from the host. The objects at namespace scope pair names with handlers:
 * one hands such a picture back inside the event's own data, the others pass requests on to
 * DragonManager. The handlers work by base id, except for the effect, which goes by number.
 */
#include "game/NewDragon/NewDragonFunc.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/NewDragon/DragonController.h"
#include "game/NewDragon/DragonManager.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

constexpr const char* usualModel = "neichenglong";

// An empty property counts as missing and gives way to `usual`.
std::string propOr(const std::string& id, std::string_view field, const char* usual) {
  const std::string value = getPropById(id, field);
  return value.empty() ? usual : value;
}

// Both skeleton files share one path without its ending, so a kind without spine_name loads
// dragon_mufu.json and dragon_mufu.atlas from dresource/ in the writable path.
Ref<Node> createFigure(const std::string& baseId, double width) {
  constexpr double drawnWidth = 600;
  const std::string file =
      engine().files.getWritablePath() + "dresource/" + propOr(baseId, "spine_name", "dragon_mufu");
  const auto figure = createSkeleton(file + ".json", file + ".atlas", "animation");
  // The skeleton is scaled from its drawn width: a wanted width of 300 gives 300 / 600 = 0.5.
  if (figure) figure->setScale(width / drawnWidth);
  return figure;
}

Ref<Node> createModel(const std::string& baseId, const std::string& actionName, double width, double pro) {
  constexpr double trusting = 0.3;  // from here on it faces the player, where there is a landscape behind it
  const std::string name = propOr(baseId, "model", usualModel);
  // The width goes to the host here. The scale set at the end comes from modelScale alone, unlike
  // that of the flat figure.
  const auto node = host("VEMO3DModelForUI").call("create", name, usualModel, actionName, width).object<Node>();
  if (!node) return nullptr;
  const std::string package = getPropById(baseId, "package_name");
  const std::string texture = DragonController::getDragon3DTexture(package, getPropById(baseId, "texture"));
  node->call("setTexture", Arguments::of(texture));
  // Both conditions must hold: with scroll_bk there, a `pro` of 0.3 turns the model to 120 and
  // 0.29 leaves it at 210. Without it the angle is 210 for any intimacy.
  const bool isTurned = host("VEMODDNodeBase").call("IsDownOk", "scroll_bk").flag() && pro >= trusting;
  const Value model = node->call("GetModel", Arguments());
  model.call("setRotation3D", -10, isTurned ? 120 : 210, 0);
  model.call("autoTabDefaultAction", true);
  node->setScale(toNumber(getPropById(baseId, "modelScale"), 1));
  return node;
}

const HostEvent create{"onCreateDragonFeature", [](Value& data, const std::string&) {
                         // The answer is written into the data, so there is nowhere to put it
                         // unless that is a dictionary.
                         if (!data.isDictionary()) return;
                         const auto node =
                             NewDragonFunc::getDragonTexture(data["baseId"].text(), data["actionName"].text(),
                                                             data["width"].number(), data["pro"].number());
                         // Without a picture the data stays as it came, with no 3dModel entry
                         // added.
                         if (node) data.set("3dModel", node);
                       }};

// Fetched inside the handlers, so that constructing the objects around it does not need the
// manager.
DragonManager& manager() { return DragonManager::getInstance(); }

const HostFunction effect{"getDragonEffectById", [](const Value& id) {
                            return manager().getDragonBuffByEffNum(static_cast<int>(id.integer()));
                          }};
// An unknown base id gives an empty value instead of a dictionary.
const HostFunction info{"getDragonInfoByBaseId", [](const Value& baseId) {
                          const DragonInfo* dragon = manager().getDragonInfoByBaseId(baseId.text());
                          return dragon ? toDictionary(*dragon) : Value();
                        }};
// Takes a base id, a text and a whole number. The manager wants the uuid, so the dragon is looked
// up first, and an unknown id does nothing.
const HostFunction speedUp{"speedUpDragonEgg", [](const Arguments& given) {
                             const DragonInfo* dragon = manager().getDragonInfoByBaseId(given[0].text());
                             if (dragon) manager().speedUpDragonEgg(dragon->uuid, given[1].text(), given[2].integer());
                           }};

}  // namespace

Ref<Node> NewDragonFunc::getDragonTexture(const std::string& baseId, const std::string& actionName, double width,
                                          double pro) {
  // Only "1" means flat; any other value, an empty one included, leads to the model.
  const bool isFlat = getPropById(baseId, "resource_type") == "1";
  return isFlat ? createFigure(baseId, width) : createModel(baseId, actionName, width, pro);
}

}  // namespace kingdom
