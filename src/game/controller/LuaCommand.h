#pragma once

#include <functional>

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// A command for screens that need no class of their own: a name and what a good reply does.
class LuaCommand : public LuaCommandBase {
 public:
  using Callback = std::function<void(const Value& params)>;

  LuaCommand(std::string name, Callback callback) : LuaCommandBase(std::move(name)), callback(std::move(callback)) {}
  static Ref<LuaCommand> create(std::string name, Callback callback) {
    return make<LuaCommand>(std::move(name), std::move(callback));
  }

 private:
  void succeeded(const Value& params) override {
    if (!callback) return;
    // It answers once, but one that failed is asked again with the next reply.
    const auto answer = callback;
    answer(params);
    callback = nullptr;
  }
  void showError(const std::string& code) override { flyErrorHint(code); }

  Callback callback;
};

}  // namespace kingdom
