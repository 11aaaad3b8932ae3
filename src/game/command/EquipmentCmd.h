#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Makes stones of the next tier from so many pairs of one that the player has.
class ComposeSuitStoneCmd : public LuaCommandBase {
 public:
  ComposeSuitStoneCmd(std::string stoneId, const std::string& stoneUuid, std::int64_t count);
  std::string paidFor() const override { return stoneId; }

 private:
  void succeeded(const Value& params) override;
  void showError(const std::string& code) override { flyErrorText(code); }

  std::string stoneId;
};

/// What goes into the forge for a piece of a suit.
struct SuitForge {
  std::int64_t groupId = 0;
  bool paysGold = false;  ///< for the resources that are missing
  std::string stoneId;    ///< "" for none, as below
  std::string stoneUuid;  ///< what the server calls it
  std::string pieceUuid;  ///< of the equipment that is used up
};

class SuitEquipForgeStoneCmd : public LuaCommandBase {
 public:
  explicit SuitEquipForgeStoneCmd(SuitForge forge);
  /// The answer does not say what has been used up.
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& params) override;
  void showError(const std::string& code) override { flyErrorText(code); }

  SuitForge forge;
};

}  // namespace kingdom
