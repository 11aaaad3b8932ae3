#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"

namespace kingdom {

/// Looks for players by name, to use an item on one of them. The reply repeats neither, so one search follows the
/// other.
class PlayerSearchCmd : public LuaCommandBase {
 public:
  PlayerSearchCmd(const std::string& userName, const std::string& itemId,
                  std::function<void(const Value& params)> found)
      : LuaCommandBase("player.search"), found(std::move(found)) {
    putParam("userName", userName);
    putParam("item", itemId);
  }
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& params) override {
    CCSafeNotificationCenter::postNotification("Player_Search_Result", params);
    found(params);
  }

  std::function<void(const Value&)> found;
};

}  // namespace kingdom
