// The sentry towers of the neutral land: how they look on the world map, and what players can do about them.

#include "CommonLib/externPlus.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/alliance/membership.h"
#include "game/command/WorldDetailCommand.h"
#include "game/world/marches.h"
#include "game/world/tileButtons.h"
#include "game/world/tileDrawing.h"
#include "screen/Observer.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::vector<Ref<Node>> drawTower(const WorldTile& tile) {
  loadPack("kingdomMiracle");
  // A tile whose data hasn't come yet gets no nodes, as the fields below are found by its
  // "itemid".
  if (!tile.data) return {};
  TileFigure figure(tile);
  if (!figure) return {};
  const auto field = [&](const char* name) {
    return CCCommonUtilsForLua::getPropById(tile.data["itemid"].text(), name);
  };
  const std::int64_t owner = tile.data["owner"].integer();
  figure.addPicture(knownPicture(field("model") + ".png", "dragon_b30.png"), tilesWide(tile), -tileSize.height / 2);
  if (const std::string guards = field("armyPic"); !guards.empty()) figure.addMark(guards + ".png", {-50, -25});
  // An owner of 0 means that nobody holds the tower: it gets neither an occupation mark nor a
  // server tag behind its name.
  if (owner != 0)
    figure.addMark(serverFoughtFor() == owner ? "world_occupy_self.png" : "world_occupy_other.png", {0, 150});
  figure.addName(getLang(field("name")) + serverTag(owner == 0 ? "" : std::to_string(owner)), -65);
  return figure.nodes;
}

class NeutralTowerTilePopup : public TilePopup {
 public:
  explicit NeutralTowerTilePopup(std::int64_t index) : TilePopup(index) {
    // The popup opens with what the map already knows. When the details arrive the buttons are
    // chosen again, since owner, alliance or soldiers may differ by then.
    add(make<Observer>(GET_WORLD_DETAIL_CMD_BACK, [this](const Value&) { showButtons(); }));
  }

  // Does nothing while the player fights for no server. A tower without data offers information
  // alone, and that check has to stand before isHostile() and hasSoldiers(), which read the data.
  void showButtons() {
    const auto tower = findTile(getTile());
    if (!tower || !serverFoughtFor()) return;
    if (!tower->data) return setButtons({information()});
    setButtons(isHostile(*tower) ? attack(hasSoldiers(*tower)) : defence());
  }

 private:
  /// Soldiers that belong to no player hold it.
  static bool hasSoldiers(const WorldTile& tower) { return !tower.data["configId"].text().empty(); }

  // Asks only whether the field is there, whatever its value. It is handed to the rally button as
  // its condition.
  static bool hasOwner(const WorldTile& tower) { return tower.data.has("owner"); }

  /// A player without an alliance is at home only where his troops are.
  bool isHostile(const WorldTile& tower) const {
    // A tower that tells no owner counts as held by the server it stands on.
    const std::int64_t owner = tower.data.has("owner") ? tower.data["owner"].integer() : tower.server;
    const std::string alliance = tower.data["allianceid"].text();
    // Without this, a player outside an alliance would match a tower without one, as both ids are
    // empty. His own march on the tile is what tells that the tower is his.
    const bool isAlone = alliance.empty() && ownMarchAt(getTile()).empty();
    // One difference is enough: a tower of the player's server held by another alliance is
    // hostile, and so is one with soldiers of its own.
    return owner != serverFoughtFor() || alliance != ownAllianceId() || isAlone || hasSoldiers(tower);
  }

  std::vector<TileButton> attack(bool isOfSoldiers) {
    const std::int64_t tile = getTile();
    // Scouting is offered only against players' troops. The two sets also differ in order, with
    // the rally button first where there is no scouting.
    if (canScout() && !isOfSoldiers)
      return {information(), attackButton(tile), rallyButton(*this, hasOwner), scoutButton(tile)};
    return {rallyButton(*this, hasOwner), information(), attackButton(tile)};
  }

  std::vector<TileButton> defence() const {
    const std::int64_t tile = getTile();
    const int kind = static_cast<int>(WorldCityType::NeutralLand_Tower);
    const TileButton support = stationButton(tile, kind, "108728", TileIcon::Support);
    // Troops can be sent in support in both cases; calling them home is added only when the player
    // has a march here.
    if (ownMarchAt(tile).empty()) return {information(), support};
    return {support, information(), goHomeButton(tile)};
  }

  TileButton information() const {
    // The action keeps the tile's index and not the popup, so it doesn't depend on the popup still
    // being there.
    return {"115331", TileIcon::Information, [tile = getTile()] {
              openPanel("game.NeutralLand.NeutralTowerDetailView", {{"index", tile}});
            }};
  }
};

Ref<Node> openTower(const WorldTile& tile) {
  const auto popup = make<NeutralTowerTilePopup>(tile.index);
  if (!popup->init()) return nullptr;
  // The switch is asked before the stage, so a feature that is off is named as the reason even
  // outside the fight. With a refusal the popup is never shown and the caller gets null.
  const char* const refusal = !isFunOpenByKey("neutral_server_fight")                       ? "169042"
                              : NeutralLandManager::land().stage != NeutralLandState::Fight ? "165212"
                                                                                            : nullptr;
  if (refusal) {
    hint(getLang(refusal));
    return nullptr;
  }
  popup->show();
  popup->showButtons();
  return popup;
}

std::string nameOf(const WorldTile& tile) {
  // A tile without an item id has an empty name.
  const Value& item = tile.data["itemid"];
  return item ? nameById(item.text()) : "";
}

const RegisterTile tower{WorldCityType::NeutralLand_Tower, {.open = openTower, .draw = drawTower, .name = nameOf}};

}  // namespace

}  // namespace kingdom
