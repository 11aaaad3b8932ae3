#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Spends an item to learn something about another player. The reply doesn't tell about whom, so one follows the other.
class SpyCmd : public LuaCommandBase {
 public:
  SpyCmd(const std::string& uid, const std::string& name, const std::string& itemId,
         std::function<void(const Value& params)> learnt)
      : LuaCommandBase("player.spy"), uid(uid), learnt(std::move(learnt)) {
    putParam("uid", uid);
    putParam("item", itemId);
    putParam("name", name);
  }
  std::string paidFor() const override { return uid; }

 private:
  void succeeded(const Value& params) override { learnt(params); }

  const std::string uid;
  std::function<void(const Value&)> learnt;
};

}  // namespace kingdom
