#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Spends an item to learn something about another player. The reply doesn't tell about whom, so one follows the other.
class SpyCmd : public LuaCommandBase {
 public:
  SpyCmd(const std::string& uid, const std::string& name, const std::string& itemId,
         std::function<void(const Value& params)> learnt)
      : LuaCommandBase("player.spy"), learnt(std::move(learnt)) {
    putParam("uid", uid);
    putParam("item", itemId);
    putParam("name", name);
  }
  bool isSentInTurn() const override { return true; }

 private:
  void succeeded(const Value& params) override { learnt(params); }

  std::function<void(const Value&)> learnt;
};

}  // namespace kingdom
