#pragma once

#include <functional>

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Asks the server what it thinks of a name for the player.
class CheckNickNameCmd : public LuaCommandBase {
 public:
  explicit CheckNickNameCmd(const std::string& name, std::function<void(const Value& answer)> checked = {})
      : LuaCommandBase("user.check.nickName"), checked(std::move(checked)) {
    putParam("nickName", name);
  }
  /// The answer doesn't repeat the name.
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& params) override {
    if (checked) checked(params);
  }
  bool isRefusal(const Value& params) const override { return params.has("errorCode"); }

  std::function<void(const Value&)> checked;
};

}  // namespace kingdom
