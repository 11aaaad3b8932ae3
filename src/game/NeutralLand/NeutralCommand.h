#pragma once

#include "CommonLib/LuaCommand.h"

namespace kingdom {

/// What is asked about the neutral land's event. A refusal rises as a text.
class NeutralCommand : public LuaCommand {
 public:
  explicit NeutralCommand(Request request) : LuaCommand(std::move(request)) {}

 private:
  void showError(const std::string& code) override { flyErrorText(code); }
};

}  // namespace kingdom
