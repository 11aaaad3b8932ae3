/*
 * Opens the popup for a fortress tile and gives it buttons that fit the player's relation to the
 * owner. The relation is worked out once, when the buttons are set, while the fortress's state is
 * read from the map again at each press that depends on it. Most actions are handed on to other
 * screens or march functions. Buttons that may refuse or ask first leave the popup open and close
 * it themselves.
 */
#include "CommonLib/externPlus.h"
#include "game/CivFortress/CivFortressController.h"
#include "game/CivFortress/fortressTroops.h"
#include "game/CommonPopup/toolPurposes.h"
#include "game/world/marches.h"
#include "game/world/tileButtons.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What players can do about a fortress on the world map depends on whose it is.
class CivFortressWorldTile : public TilePopup {
 public:
  using TilePopup::TilePopup;

  void showButtons(const WorldTile& tile) {
    const CivFortress fortress = readFortress(tile.data);
    // Has to be set before the buttons are made, because troops copies it into its action.
    relation = relationTo(fortress.uid, ownerOfTile(tile.index).allianceId);
    switch (relation) {
      case Relation::Owner:
        return setButtons({removal(), information(), fortress.status == CivFortress::Building ? speedUp() : troops()});
      case Relation::Ally: return setButtons({information(), troops()});
      case Relation::Stranger: return setButtons({information(), attack(), scout(), rallyButton(*this, isKnown)});
    }
  }

 private:
  static bool isKnown(const WorldTile&) { return true; }

  /// As it stands now.
  CivFortress look() const {
    // Reads the map at each call, as building may end while the popup is open. If the tile is
    // gone, a default fortress comes back.
    const auto tile = findTile(getTile());
    return tile ? readFortress(tile->data) : CivFortress();
  }

  /// Nobody fights for a fortress before it is built. The popup stays while the player is told so.
  TileButton whenBuilt(const char* text, TileIcon icon, std::function<void(std::int64_t tile)> act) {
    const auto pressed = whileAlive(*this, [this, act = std::move(act)] {
      if (look().status == CivFortress::Building) return hint(getLang("310008"));
      close();
      act(getTile());
    });
    return {.text = text, .icon = icon, .pressed = pressed, .closes = false};
  }

  TileButton information() const {
    return {"115331", TileIcon::EnterCity, [tile = getTile()] {
              openPanel("game.CivFortress.CivFortressInfoView", {{"index", tile}});
            }};
  }

  TileButton removal() {
    const auto ask = whileAlive(*this, [this] {
      // The dialog holds the popup only weakly: a confirmed removal goes ahead even if the popup
      // has gone meanwhile, and closes it if it is still there.
      YesNoDialog::show(getLang("310040"), [popup = weakTo(*this)] {
        CivFortressController::getInstance().removeCivFortress();
        if (const auto shown = popup.lock()) shown->close();
      });
    });
    return {.text = "102121", .icon = TileIcon::Mass, .pressed = ask, .closes = false};
  }

  /// The game's own screen offers items for it.
  TileButton speedUp() {
    const auto open = whileAlive(*this, [this] {
      const CivFortress fortress = look();
      const auto* level = CivFortressController::getInstance().findLevel(fortress.level);
      // If building has ended since the buttons were made, or the level is not configured, the
      // press does nothing and the popup stays.
      if (!level || fortress.status != CivFortress::Building) return;
      host("PropSpeedupView").call("show", 7, 0, 0, 4, -1, level->time, fortress.buildTime);
      close();
    });
    return {.text = "104903", .icon = TileIcon::SpeedUp, .pressed = open, .closes = false};
  }

  TileButton troops() {
    // Whether this button calls troops home or sends them is settled when the buttons are made;
    // callHome looks the marches up again when pressed.
    if (hasTroopsAt(getTile()))
      return {.text = "169780",
              .icon = TileIcon::GoHome,
              .pressed = whileAlive(*this, [this] { callHome(); }),
              .closes = false};
    return whenBuilt("115333", TileIcon::Station, [whose = relation](std::int64_t tile) { sendGarrison(tile, whose); });
  }

  /// Troops that are still on their way turn back for an item.
  void callHome() {
    if (!mapView()) return;
    const std::string there = ownMarchAt(getTile());
    const std::string onTheWay = ownMarchTo(getTile());
    // With no march left to call back the popup stays open. Otherwise troops in the fortress go
    // before those on their way, which need the item screen.
    if (there.empty() && onTheWay.empty()) return;
    close();
    if (!there.empty()) return recallMarch(there);
    openPanel("game.CommonPopup.UseToolView",
              {{"type", USE_TOOL_MARCH_CANCEL}, {"dict", {{"marchId", onTheWay}}}, {"title", "104039"}});
  }

  TileButton attack() { return whenBuilt("108607", TileIcon::March, plunderFortress); }

  TileButton scout() {
    return whenBuilt("108722", TileIcon::Scout,
                     [](std::int64_t tile) { afterProtectWarning([tile] { sendScoutTo(tile); }); });
  }

  Relation relation = Relation::Stranger;
};

Ref<Node> openFortress(const WorldTile& tile) {
  const auto popup = make<CivFortressWorldTile>(tile.index);
  // Without data there is no fortress to read, so no popup is shown and the caller gets null.
  if (!popup->init() || !tile.data) return nullptr;
  refreshTile(tile.index);
  popup->show();
  popup->showButtons(tile);
  return popup;
}

const RegisterTile tile{WorldCityType::Civilization_castle, {.open = openFortress}};

}  // namespace

}  // namespace kingdom
