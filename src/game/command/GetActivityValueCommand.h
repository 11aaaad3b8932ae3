#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "game/controller/LuaActivityController.h"

namespace kingdom {

/// Asks for counters of activities that the server keeps by key. The game keeps what it has when that fails.
class GetActivityValueCommand : public LuaCommandBase {
 public:
  explicit GetActivityValueCommand(const std::string& keys, const std::string& version = {})
      : LuaCommandBase("get.activity.value") {
    putParam("keys", keys);
    if (!version.empty()) putParam("version", version);
  }

 private:
  void succeeded(const Value& params) override { LuaActivityController::getInstance().onGetServerActValue(params); }
  bool isRefusal(const Value& params) const override { return params.has("errorCode"); }
  void showError(const std::string&) override {}
};

}  // namespace kingdom
