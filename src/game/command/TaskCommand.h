#pragma once

#include "CommonLib/LuaCommand.h"

namespace kingdom {

/// A request about the player's tasks. Of its refusals the player reads those that the game lets him see.
class TaskCommand : public LuaCommand {
 public:
  explicit TaskCommand(Request request, std::function<void()> whenRefused = {})
      : LuaCommand(std::move(request)), whenRefused(std::move(whenRefused)) {}

 private:
  void showError(const std::string& code) override {
    if (isErrorShown(code)) flyErrorText(code);
  }
  void refused(const Value&) override {
    if (whenRefused) whenRefused();
  }

  std::function<void()> whenRefused;
};

}  // namespace kingdom
