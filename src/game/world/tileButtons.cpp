/*
 * Builds descriptions of popup buttons, pairing a text and an icon with a callback for the press.
 * The callbacks hold the tile's index or, for a rally, a weak reference to the popup, so marches
 * and the tile's state are looked up at the press and not when the button is made.
 */
#include "game/world/tileButtons.h"

#include "CommonLib/externPlus.h"
#include "game/alliance/membership.h"
#include "game/utility/gameConst.h"
#include "game/world/marches.h"
#include "screen/game.h"

namespace kingdom {

TileButton goHomeButton(std::int64_t tile) {
  return {"108725", TileIcon::GoHome, [tile] { recallMarch(ownMarchAt(tile)); }};
}

TileButton stationButton(std::int64_t tile, int kind, const char* text, TileIcon icon) {
  return {text, icon, [tile, kind] { stationTroops(tile, kind); }};
}

TileButton scoutButton(std::int64_t tile) {
  return {"108722", TileIcon::Scout, [tile] { afterProtectWarning([tile] { sendScoutTo(tile); }); }};
}

TileButton attackButton(std::int64_t tile) {
  return {"108723", TileIcon::March, [tile] { afterProtectWarning([tile] { deployMarch(tile, Deploy::Attack); }); }};
}

TileButton rallyButton(TilePopup& popup, bool (*isThere)(const WorldTile& tile)) {
  const auto call = [popup = weakTo(popup), isThere] {
    const auto shown = popup.lock();
    if (!shown || !playerRecord()) return;
    if (!isInAlliance()) {
      hint(getLang("115218"));
      return shown->close();
    }
    const auto tile = findTile(shown->getTile());
    if (!tile || !isThere(*tile)) return;
    // The popup may be gone by the time the player has answered the warning, so it is locked again
    // afterwards instead of being kept alive here.
    afterProtectWarning([tile = tile->index, popup] {
      callToRally(tile);
      if (const auto open = popup.lock()) open->close();
    });
  };
  return {.text = "108726", .icon = TileIcon::Rally, .pressed = call, .closes = false};
}

bool canScout() {
  constexpr int lowestLevel = 2;
  return host("FunBuildController").call("isExistBuildByTypeLv", FUN_BUILD_WATCH_TOWER, lowestLevel).flag();
}

}  // namespace kingdom
