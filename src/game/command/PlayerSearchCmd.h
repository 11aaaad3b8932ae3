#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"

namespace kingdom {

/// Looks for players by name, to use an item on one of them; whoever asked hears of the answer.
class PlayerSearchCmd : public LuaCommandBase {
 public:
  PlayerSearchCmd(const std::string& userName, const std::string& itemId) : LuaCommandBase("player.search") {
    putParam("userName", userName);
    putParam("item", itemId);
  }

 private:
  void succeeded(const Value& params) override {
    CCSafeNotificationCenter::postNotification("Player_Search_Result", params);
  }
};

}  // namespace kingdom
