#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Uses an item to place a protector on a tile.
class WorldMonsterCreateCommand : public LuaCommandBase {
 public:
  WorldMonsterCreateCommand(std::int64_t tile, const std::string& itemId);
  std::string paidFor() const override { return getName(); }

 private:
  void succeeded(const Value& params) override;
  void showError(const std::string& code) override;

  const std::int64_t tile;
  const std::string itemId;
};

}  // namespace kingdom
