#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/print.h"
#include "host/Host.h"

namespace kingdom {

/// Asks which statuses the city carries, and until when. The game keeps the answer for every screen.
class ShowStatusItemCmd : public LuaCommandBase {
 public:
  explicit ShowStatusItemCmd(std::function<void()> answered)
      : LuaCommandBase("show.status.item"), answered(std::move(answered)) {}

 private:
  void succeeded(const Value& params) override {
    Value running = Value::dictionary();
    for (const auto& status : params["statusItems"].items()) running.set(status["type2"].text(), status);
    host("ToolController").call("getInstance").setProperty("m_statusItems", running);
    answered();
  }
  bool isRefusal(const Value& params) const override { return params.has("errorCode"); }
  /// The player has not asked for anything.
  void showError(const std::string& code) override { MyPrint(getName() + " " + code); }

  std::function<void()> answered;
};

}  // namespace kingdom
