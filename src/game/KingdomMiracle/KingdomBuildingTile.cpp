/*
 * Opens the popup on the map for buildings that attack or defend the miracle, and picks its
 * buttons by state, server and the player's own march there. Both kinds of building share one
 * opener. The buttons look at the tile or the rules again when pressed, because either may have
 * changed while the popup was open. Information and skills lead on to the two panels of the
 * building, and stationing goes straight to the choice of troops.
 */
#include "CommonLib/externPlus.h"
#include "game/KingdomMiracle/KingdomMiracleManager.h"
#include "game/KingdomMiracle/miracleValue.h"
#include "game/world/marches.h"
#include "game/world/tileButtons.h"
#include "game/world/tiles.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using State = KingdomMiracleState;

/// Why the player may not send troops there, or "". Who fights away from home must hold the miracle of his own kingdom.
std::string refusal() {
  if (homeServer() == playerRecord().getProperty("selfServerId").integer()) return {};
  const auto miracle = KingdomMiracleManager::getKingdomMiracleInfo();
  // As long as nothing is known of the miracle, the player is not held back.
  if (!miracle) return {};
  if (miracle->state == State::Initing || miracle->state == State::Creating) return getLang("165092");
  // An owner that was not told equals no server, so it leads to the refusal too.
  return miracle->owner == homeServer() ? "" : getLang("165090");
}

/// What players can do about a building that attacks or defends the miracle.
class KingdomBuildingTile : public TilePopup {
 public:
  using TilePopup::TilePopup;

  void showButtons(const WorldTile& building) {
    if (!playerRecord()) return;
    const bool isHere = host("WorldController").call("isInSelfServer", building.server).flag();
    // For a building of another server, or one whose data has not come, there is nothing to do but
    // look.
    if (!isHere || !building.data) return setButtons({information()});
    switch (readMiracleValue(building.data).state) {
      case State::Defending:
        // Without an own march there is no one to call home, so that button is left out.
        if (ownMarchAt(getTile()).empty()) return setButtons({skills(), information(), station(building)});
        return setButtons({information(), goHomeButton(getTile()), station(building), skills()});
      case State::Creating:
      case State::Protecting: return setButtons({information()});
      // Initing, Fixing and Destroying set no buttons; panel() turns the same three states away.
      default: return;
    }
  }

 private:
  TileButton information() {
    const auto open = [](const WorldTile& building) {
      // The keys are those that the panel's constructor reads. refusal() is asked at the press, so
      // the panel gets the reason that holds at that moment.
      openPanel("game.KingdomMiracle.KingdomADView", {{"uuid", building.data["uuid"]},
                                                      {"type", building.data["type"]},
                                                      {"cityIndex", building.index},
                                                      {"state", building.data["state"].integer()},
                                                      {"canFightMiracle", refusal()}});
    };
    return panel("115331", TileIcon::Information, open);
  }

  TileButton skills() {
    const auto open = [](const WorldTile& building) {
      openPanel("game.KingdomMiracle.KingdomADSkillView", {{"uuid", building.data["uuid"]}});
    };
    return panel("164820", TileIcon::Skill, open);
  }

  /// What the building tells is of no use while it is fought for.
  TileButton panel(const char* text, TileIcon icon, void (*open)(const WorldTile& building)) {
    const auto openPanel = whileAlive(*this, [this, open] {
      const auto building = findTile(getTile());
      // A tile that is gone counts as Initing and returns below, which is what allows building to
      // be dereferenced afterwards.
      const State state = building ? readMiracleValue(building->data).state : State::Initing;
      if (state == State::Initing || state == State::Fixing || state == State::Destroying) return;
      close();
      open(*building);
    });
    // The press may come to nothing, so the popup is not closed by the button but by the handler,
    // once the state has passed.
    return {.text = text, .icon = icon, .pressed = openPanel, .closes = false};
  }

  TileButton station(const WorldTile& building) {
    // A building that does not tell its type is taken for an attacking one.
    const int kind = static_cast<int>(building.data.has("type") ? building.data["type"].integer()
                                                                : static_cast<int>(WorldCityType::KingdomAttBuilding));
    const auto join = whileAlive(*this, [this, kind] {
      if (const std::string reason = refusal(); !reason.empty()) return hint(reason);
      close();
      stationTroops(getTile(), kind);
    });
    return {.text = "115333", .icon = TileIcon::Station, .pressed = join, .closes = false};
  }
};

Ref<Node> openBuilding(const WorldTile& tile) {
  const auto popup = make<KingdomBuildingTile>(tile.index);
  if (!popup->init()) return nullptr;
  // One of the two keys is enough; the hint comes when both are shut.
  if (!isFunOpenByKey("kingdom_building_miracle") && !isFunOpenByKey("AD_building")) {
    hint(getLang("169042"));
    return nullptr;
  }
  popup->show();
  popup->showButtons(tile);
  return popup;
}

const RegisterTile attackBuilding{WorldCityType::KingdomAttBuilding, {.open = openBuilding}};
const RegisterTile defenceBuilding{WorldCityType::KingdomDefBuilding, {.open = openBuilding}};

}  // namespace

}  // namespace kingdom
