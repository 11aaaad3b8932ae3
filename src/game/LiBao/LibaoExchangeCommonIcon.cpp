/*
 * Builds an icon from artwork in the writable directory, described by a Lua table named after the
 * pack's picture. create takes the first pack of tab 1, and the constructor reads the table and
 * adds skeleton, picture and particles to m_ani1Layer, each only if the table or the files provide
 * it. Without a table the layout's own m_ani stays visible instead.
 */
#include "game/LiBao/LibaoExchangeCommonIcon.h"

#include "CommonLib/commonPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/LiBaoController.h"
#include "screen/particles.h"
#include "value/LuaTable.h"

namespace kingdom {

namespace {

std::string downloads() { return engine().files.getWritablePath() + "lua/"; }

/// How a pack's artwork is put together; nothing for a pack without any.
Value readArtwork(const std::string& picture) {
  // The name becomes part of a file path, so one that is not plain counts as no artwork before any
  // path is built.
  if (!isPlainName(picture)) return {};
  const auto file = engine().files.read(downloads() + "resources/" + picture + ".lua");
  return file ? readLuaTable(*file, "cfg_table") : Value();
}

double numberOr(const Value& value, double otherwise) { return value ? value.number() : otherwise; }

void addAll(Node& place, const Value& names, const std::function<void(Node&)>& placed = {}) {
  for (const auto& name : names.items()) {
    if (!isPlainName(name.text())) continue;
    const auto sparks = addParticle(place, downloads() + "particles/" + name.text());
    if (sparks && placed) placed(*sparks);
  }
}

}  // namespace

Ref<LibaoExchangeCommonIcon> LibaoExchangeCommonIcon::create() {
  const auto tabs = LiBaoController::getInstance().offersByTab();
  const auto first = tabs.find(1);
  // Relies on offersByTab listing a tab only when it has at least one pack, since front() of an
  // empty list is undefined.
  return first == tabs.end() ? nullptr : make<LibaoExchangeCommonIcon>(first->second.front()->picture);
}

LibaoExchangeCommonIcon::LibaoExchangeCommonIcon(const std::string& picture) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_timeLabel->setString(getLang("180156"));
  ui.m_ani1Layer->removeAllChildren();
  const Value artwork = readArtwork(picture);
  ui.m_ani->setVisible(!artwork);
  if (!artwork) return;
  addSkeleton(artwork, picture);
  addPicture(artwork, picture);
  addSparks(artwork);
}

Ref<Node> LibaoExchangeCommonIcon::addLayer(const Value& order, double x, double y) {
  const auto layer = ui.m_ani1Layer->add(make<Node>(), static_cast<int>(order.integer()));
  layer->setPosition(x, y);
  return layer;
}

void LibaoExchangeCommonIcon::addSkeleton(const Value& artwork, const std::string& picture) {
  const bool isAndroid = engine().platform == Platform::Android;
  const std::string file = downloads() + "skeleton/" + (isAndroid ? "android/sk_" : "ios/sk_") + picture + "_icon";
  // A skeleton needs both its files. spineHide counts only when there is no spineOrder; with an
  // order the skeleton is shown regardless.
  const bool isThere = engine().files.isFileExist(file + ".json") && engine().files.isFileExist(file + ".atlas");
  const bool hasLayer = artwork.has("spineOrder");
  if (!isThere || (!hasLayer && artwork.has("spineHide"))) return;
  Ref<Node> place = ui.m_ani1Layer;
  if (hasLayer) {
    place = addLayer(artwork["spineOrder"], place->getContentSize().width / 2, 0);
  } else {
    // Without a layer of its own the skeleton scales and moves m_ani1Layer itself, and so also the
    // picture and particles that are added to it later.
    place->setScale(numberOr(artwork["layerScale"], 1));
    place->setPosition(artwork["layerX"].number(), artwork["layerY"].number());
  }
  CustomUtility::createSpine(*place, file + ".json", file + ".atlas", "animation");
}

void LibaoExchangeCommonIcon::addPicture(const Value& artwork, const std::string& picture) {
  const std::string name = picture + "_new_icon";
  const std::string sheet = downloads() + "LiBaoIcon/" + name + ".plist";
  if (!artwork.has("iconOrder") || !engine().files.isFileExist(sheet)) return;
  // The sheet has to be loaded before the sprite is created, because the picture is a frame in it:
  // for "abc" that is abc_new_icon.png from abc_new_icon.plist.
  loadLuaResource(sheet);
  const auto icon = CCLoadSprite::createSprite(name + ".png");
  if (!icon) return;
  icon->setAnchorPoint({0.5, 0});
  addLayer(artwork["iconOrder"], ui.m_ani1Layer->getContentSize().width / 2, 0)->addChild(icon);
}

void LibaoExchangeCommonIcon::addSparks(const Value& artwork) {
  const Size size = ui.m_ani1Layer->getContentSize();
  const Value& order = artwork["particleOrder"];
  // The table has three forms, tried in this order: a list of groups, each with its own place; one
  // group on a layer with an order; one group directly on m_ani1Layer.
  if (artwork.has("particleList")) {
    const auto layer = addLayer(order, size.width / 2, 0);
    for (const auto& group : artwork["particleList"].items()) {
      const auto place = layer->add(make<Node>());
      place->setPosition(group["parPosX"].number(),
                         size.height * group["parPos"].number() / 2 + group["parPosY"].number());
      addAll(*place, group["parName"]);
    }
    return;
  }
  const Value group = artwork["particle"];
  if (order) {
    // Here parPos comes from the table itself, not from the group, and a missing one means the
    // middle.
    addAll(*addLayer(order, size.width / 2, size.height * numberOr(artwork["parPos"], 1) / 2), group["parName"]);
    return;
  }
  // No layer holds these, so order, scale and position are set on each particle node.
  addAll(*ui.m_ani1Layer, group["parName"], [&](Node& sparks) {
    constexpr int front = 2;
    sparks.setZOrder(front);
    sparks.setScale(numberOr(group["parScale"], 1));
    sparks.setPosition(group["parPosX"].number(), group["parPosY"].number());
  });
}

}  // namespace kingdom
