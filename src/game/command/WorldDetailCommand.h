#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "game/world/tiles.h"

namespace kingdom {

/// Posted with what the server tells of a tile, whoever has asked. The game's own record of the tile is up to date
/// then.
inline constexpr const char* GET_WORLD_DETAIL_CMD_BACK = "GET_WORLD_DETAIL_CMD_BACK";

/// Asks what goes on at a tile of the world map: "uid", who holds it, and "occupybegintime", since when in
/// milliseconds. The reply doesn't name the tile, so one is asked about after the other.
class WorldDetailCommand : public LuaCommandBase {
 public:
  explicit WorldDetailCommand(const WorldTile& tile);
  bool isSentInTurn() const override { return true; }

  /// Hears the answer for this tile only.
  std::function<void(const Value& detail)> answered;

 private:
  void succeeded(const Value& params) override;
  void showError(const std::string& code) override { flyErrorHint(code); }
};

}  // namespace kingdom
