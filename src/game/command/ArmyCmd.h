#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Fetches soldiers whose training has ended. Posts MSG_QUICK_TROOPS_HARVEST after the notifications of armies.h.
class TrainSoldierCollectCmd : public LuaCommandBase {
 public:
  TrainSoldierCollectCmd(std::string armyId, const std::string& trainingUuid);
  /// The answer does not say whose number it tells.
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& params) override;
  void refused(const Value& params) override;
  /// Also an empty code refuses.
  bool isRefusal(const Value& params) const override { return params.has("errorCode"); }

  std::string armyId;
};

/// Sends units away for good. Whoever shows them hears of it through the notifications of armies.h.
class DismissCmd : public LuaCommandBase {
 public:
  enum Whom { Troops, Traps, Wounded };
  DismissCmd(std::string armyId, std::int64_t count, Whom whom = Troops);
  std::string paidFor() const override { return armyId; }
  /// Those of different armies may wait side by side.
  bool isSentInTurn() const override { return false; }
  bool handleReceive(const Value& reply) override;

 private:
  void succeeded(const Value& params) override;
  void showError(const std::string& code) override { flyErrorText(code); }

  std::string armyId;
};

}  // namespace kingdom
