#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Asks for the prestige in all civilizations, for a screen that shows more of it than the controller keeps.
/// `CivilizationController::infoNews` brings the answer.
class CivilizationCmd : public LuaCommandBase {
 public:
  CivilizationCmd() : LuaCommandBase("civilization.prestige.info") {}

 private:
  void succeeded(const Value& report) override;
};

}  // namespace kingdom
