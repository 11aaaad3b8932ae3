#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Spends an item to learn something about another player.
class SpyCmd : public LuaCommandBase {
 public:
  SpyCmd(const std::string& uid, const std::string& name, const std::string& itemId,
         std::function<void(const Value& params)> learnt)
      : LuaCommandBase("player.spy"), learnt(std::move(learnt)) {
    putParam("uid", uid);
    putParam("item", itemId);
    putParam("name", name);
  }

 private:
  void succeeded(const Value& params) override { learnt(params); }

  std::function<void(const Value&)> learnt;
};

}  // namespace kingdom
