#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"

namespace kingdom {

/// Lets the server make a recipe so many times. The reply lists what the player then holds of each item concerned.
class ComposeLuaCommand : public LuaCommandBase {
 public:
  ComposeLuaCommand(const std::string& recipeId, std::int64_t count) : LuaCommandBase("item.compose") {
    putParam("id", recipeId);
    putParam("num", count);
  }

 private:
  void succeeded(const Value& params) override {
    host("GCMRewardController").call("retReward", Value{{"goods", params["goods"]}});
    CCSafeNotificationCenter::postNotification("notify_item_compose_end");
  }
};

}  // namespace kingdom
