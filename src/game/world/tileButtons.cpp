#include "game/world/tileButtons.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "game/world/marches.h"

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

bool canScout() {
  constexpr int lowestLevel = 2;
  return host("FunBuildController").call("isExistBuildByTypeLv", FUN_BUILD_WATCH_TOWER, lowestLevel).flag();
}

}  // namespace kingdom
