#pragma once

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"

namespace kingdom {

/// Asks how the war for the throne stands; whoever shows it hears of the answer.
class NewKingdomRankCmd : public LuaCommandBase {
 public:
  NewKingdomRankCmd() : LuaCommandBase("Get.FightOfKing.Info") {}

 private:
  void succeeded(const Value& params) override {
    CCSafeNotificationCenter::postNotification("refresh.kingdomwar.info", params);
  }
  void showError(const std::string& code) override { flyErrorText(code); }
};

}  // namespace kingdom
