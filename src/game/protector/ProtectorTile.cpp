/*
 * Decides what the popup of a protector's tile offers. openProtector() makes the popup, and
 * buttonsOf() chooses its buttons by how the viewer is related to the owner. The handlers keep
 * only the tile's index and look up the map or march when they are pressed.
 */
#include "CommonLib/externPlus.h"
#include "game/world/TilePopup.h"
#include "game/world/marches.h"
#include "game/world/tiles.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void sendScout(std::int64_t tile) {
  const Value map = mapView();
  // Runs after the warning, when the map may no longer be there; then nothing is sent.
  if (map) map.call("afterMarchDeploy", Value{{"targetIndex", tile}, {"haveOwner", 0}}, 1);
}

void scout(std::int64_t tile) {
  auto& world = host("WorldController");
  const std::int64_t most = world.call("getMaxMarchCount").integer();
  // It only tells: the game decides whether a scout still finds room.
  if (world.call("getCurrentMarchCount").integer() >= most) world.call("showMarchAlert", most);
  afterProtectWarning([tile] { sendScout(tile); });
}

std::vector<TileButton> buttonsOf(const WorldTile& protector) {
  // Copied, since the handlers outlive this call and must not hold on to the tile it was given.
  const std::int64_t tile = protector.index;
  const TileButton information{"115331", TileIcon::Information, [tile] {
                                 openPanel("game.protector.ProtectorDetailView", {{"index", tile}});
                               }};
  switch (relationTo(protector.data["uid"].text(), protector.data["a"].text())) {
    case Relation::Owner:
      // The owner gets either the recall or the station button. The march is looked up again on
      // the press, because it may have changed since.
      if (!ownMarchAt(tile).empty())
        return {information, {"108725", TileIcon::GoHome, [tile] { recallMarch(ownMarchAt(tile)); }}};
      return {information, {"115333", TileIcon::Station, [tile] {
                              if (mayMarchTo(tile)) deployMarch(tile);
                            }}};
    case Relation::Ally: return {information};
    case Relation::Stranger: break;
  }
  return {{"108722", TileIcon::Scout, [tile] { scout(tile); }},
          information,
          {"108723", TileIcon::March, [tile] { afterProtectWarning([tile] { deployMarch(tile); }); }}};
}

/// What its owner, friends and foes can do about a protector.
Ref<Node> openProtector(const WorldTile& tile) {
  const auto popup = make<TilePopup>(tile.index);
  if (!popup->init()) return nullptr;
  refreshTile(tile.index);
  popup->show();
  // Without data there is no owner to compare with, so the popup stays without these buttons.
  if (tile.data) popup->setButtons(buttonsOf(tile));
  return popup;
}

const RegisterTile tile{WorldCityType::Protector, {.open = openProtector}};

}  // namespace

}  // namespace kingdom
