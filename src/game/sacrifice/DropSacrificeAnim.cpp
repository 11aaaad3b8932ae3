/*
 * Lets the pieces that a prayer yields fall and sends them on to the main screen. The constructor
 * loads the layout, empties its places and hangs one sprite into each of the first few. Then start
 * runs the timeline named after the multiple, such as "x5", and at its end flyOff moves the pieces
 * to the icon of their stock or fades them where they lie. The node has to be in the tree before
 * start is called, because with no pieces it removes itself at once.
 */
#include "game/sacrifice/DropSacrificeAnim.h"

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/sacrifice/praying.h"
#include "game/utility/gameConst.h"
#include "game/utility/soundConst.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// Where the layout lets pieces fall, those for the least luck first.
constexpr const char* placeNames[] = {
    "1_1", "1_2", "1_3", "2_4", "2_5", "2_6", "5_7", "5_8", "5_9", "5_10",
    "11",  "12",  "13",  "14",  "15",  "16",  "17",  "18",  "19",
};

struct Landing {
  const char* sound;
  const char* barIcon;  ///< of the main screen; null where it shows no stock
};

// Silver has no case of its own and takes the default: a sound, but no icon, so flyOff lets its
// pieces fade on the spot.
Landing landingOf(int type) {
  using namespace WorldResourceType;
  switch (type) {
    case Wood: return {Music_Sfx_city_harvest_wood, "m_woodIcon"};
    case Food: return {Music_Sfx_city_harvest_farm, "m_foodIcon"};
    case Iron: return {Music_Sfx_city_harvest_iron, "m_ironIcon"};
    case Stone: return {Music_Sfx_city_harvest_mithril, "m_stoneIcon"};
    default: return {Music_Sfx_city_harvest_mithril, nullptr};
  }
}

}  // namespace

DropSacrificeAnim::Ui::Ui() : AnimatedLayout("Sacrifice_Lua.ccbi", {.controller = "Sacrifice_Lua_AM"}) {
  for (const char* name : placeNames)
    places.push_back(std::make_unique<Outlet<Node>>(*this, std::string("m_dropNode10_") + name));
}

// Each number is a count of entries from the start of placeNames: 5 fills the places up to "5_10",
// 10 fills all 19. A larger number would reach past the end of ui.places.
int DropSacrificeAnim::pieces(std::int64_t multiple) {
  switch (multiple) {
    case 1: return 3;
    case 2: return 6;
    case 5: return 10;
    case 10: return 19;
    default: return 0;
  }
}

DropSacrificeAnim::DropSacrificeAnim(int type, std::int64_t multiple) : type(type), multiple(multiple) {
  const auto* resource = prayedResource(type);
  // Leaving early keeps drops empty, which start takes as the sign that there is nothing to play.
  if (!resource) return;
  CustomUtility::LoadUi(ui, *this);
  for (const auto& place : ui.places) (*place)->removeAllChildren();
  for (int i = 0; i < pieces(multiple); ++i) {
    const auto drop = CCLoadSprite::createSprite(resource->icon);
    if (!drop) return;
    drop->setScale(0.5);
    (*ui.places[static_cast<std::size_t>(i)])->addChild(drop);
    drops.push_back(drop);
  }
}

void DropSacrificeAnim::start() {
  if (drops.empty()) return removeFromParent();
  ui.playThen(("x" + std::to_string(multiple)).c_str(), [this] { flyOff(); });
  performWithDelay(
      *this, [this] { playSound(landingOf(type).sound); }, 0.2);
}

void DropSacrificeAnim::flyOff() {
  const Value bar = host("UIComponent").call("getInstance");
  const char* name = landingOf(type).barIcon;
  const auto icon = name ? bar.getProperty(name).object<Node>() : nullptr;
  const Node* shelf = icon ? icon->getParent() : nullptr;
  double part = 0;
  for (const auto& drop : drops) {
    // The share grows with each piece, so they arrive one after another: of three pieces the first
    // flies for about 0.17 seconds, the second 0.33 and the last 0.5.
    part += 1 / static_cast<double>(drops.size());
    if (!shelf) {
      drop->runAction(sequence({delay(0.25), fadeOut(0.25)}));
      continue;
    }
    // The icon's position counts within its own parent, while moveTo works within the parent of
    // the piece, so the point goes through world coordinates.
    const Point target = drop->getParent()->convertToNodeSpace(shelf->convertToWorldSpace(icon->getPosition()));
    drop->runAction(sequence({delay(0.25), moveTo(0.5 * part, target), fadeOut(0.2),
                              callFunc([bar, type = type] { bar.call("playIconByType", type); })}));
  }
  // The node must outlive its pieces: the longest flight takes 0.25 + 0.5 + 0.2 = 0.95 seconds, a
  // mere fading 0.5.
  runAction(sequence({delay(shelf ? 1 : 0.5), removeSelf()}));
}

}  // namespace kingdom
