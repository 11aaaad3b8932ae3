#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "game/controller/LuaActivityController.h"

namespace kingdom {

/// Asks how often the player may hear and share the celebrity's song. Refusals are not shown.
class KestraCmd : public LuaCommandBase {
 public:
  KestraCmd() : KestraCmd("minstrel.info") {}

 protected:
  explicit KestraCmd(std::string name) : LuaCommandBase(std::move(name)) {}
  static KestraSong& song() { return LuaActivityController::getInstance().song; }

 private:
  void succeeded(const Value& params) override { song().onGetKestraData(params); }
  bool isRefusal(const Value& params) const override { return params.has("errorCode"); }
  void showError(const std::string&) override {}
};

/// Tells the server that the player hears the song.
class KestraListenCmd : public KestraCmd {
 public:
  KestraListenCmd() : KestraListenCmd("minstrel.listen") {}

 protected:
  using KestraCmd::KestraCmd;

 private:
  void succeeded(const Value& params) override { song().onShitingKestra(params); }
};

/// Tells the server that the player shares it, which is answered alike.
class KestraShareCmd : public KestraListenCmd {
 public:
  KestraShareCmd() : KestraListenCmd("minstrel.share") {}
};

}  // namespace kingdom
