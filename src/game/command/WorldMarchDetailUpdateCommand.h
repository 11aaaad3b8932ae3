#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Posted with what the server tells of a march: "uuid", "totalTroops", "startStamp", its hero "newGeneral"
/// {"generalId", "level"}, its dragon "petDragon" {"itemId", "friendShip"} and its "soldiers" [{"armyId", "count"}].
/// Several screens ask, so each looks whether it is its own march.
inline constexpr const char* GET_MARCH_DETAIL_UPDATE_COMMAND = "GET_MARCH_DETAIL_UPDATE_COMMAND";

/// Asks who marches in a troop on the world map. `told` also hears the answer while its screen is covered.
class WorldMarchDetailUpdateCommand : public LuaCommandBase {
 public:
  explicit WorldMarchDetailUpdateCommand(const std::string& uuid, std::function<void(const Value& march)> told = {});

 private:
  void succeeded(const Value& params) override;
  void showError(const std::string& code) override { flyErrorHint(code); }

  std::function<void(const Value& march)> told;
};

}  // namespace kingdom
