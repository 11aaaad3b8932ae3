#pragma once

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/Bank/balanceAccount.h"
#include "game/controller/GlobleDataControoller.h"

namespace kingdom {

/// Asks for something about the balance account.
class BalanceQuestion : public LuaCommandBase {
 public:
  using Answer = std::function<void(const Value& params)>;

 protected:
  BalanceQuestion(std::string name, Answer answered) : LuaCommandBase(std::move(name)), answered(std::move(answered)) {}

 private:
  void succeeded(const Value& params) override { answered(params); }
  Answer answered;
};

/// Asks how it stands. A refusal is not shown: the player did not ask for anything.
class BalanceInitCmd : public BalanceQuestion {
 public:
  explicit BalanceInitCmd(Answer answered) : BalanceQuestion("balance.init", std::move(answered)) {
    putParam("type", 0);
  }

 private:
  void showError(const std::string&) override {}
};

class BalanceHistoryCmd : public BalanceQuestion {
 public:
  explicit BalanceHistoryCmd(Answer answered) : BalanceQuestion("balance.history", std::move(answered)) {}
};

/// Moves gold between the player and the account. `moved` runs when the server has done so.
class BalanceMoveCmd : public LuaCommandBase {
 public:
  std::string paidFor() const override { return getName(); }

 protected:
  BalanceMoveCmd(std::string name, std::int64_t gold, std::function<void()> moved)
      : LuaCommandBase(std::move(name)), moved(std::move(moved)) {
    putParam("type", 0);
    putParam("value", gold);
  }

 private:
  void succeeded(const Value& params) override {
    GlobalDataCtr::bookGold(params);
    CCSafeNotificationCenter::postNotification(balanceNews, params);
    moved();
  }
  /// The account tells whether the gold has moved.
  void lost() override {
    kingdom::send(
        {.name = "balance.init", .params = {{"type", 0}}, .succeeded = toldAs(balanceNews), .showError = hideError});
  }
  std::function<void()> moved;
};

class BalanceInputCmd : public BalanceMoveCmd {
 public:
  BalanceInputCmd(std::int64_t gold, std::function<void()> moved)
      : BalanceMoveCmd("balance.input", gold, std::move(moved)) {}
};

class BalanceDrawCmd : public BalanceMoveCmd {
 public:
  BalanceDrawCmd(std::int64_t gold, std::function<void()> moved)
      : BalanceMoveCmd("balance.draw", gold, std::move(moved)) {}
};

}  // namespace kingdom
