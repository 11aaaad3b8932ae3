#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Something that the player does in a small activity, by its number. What comes of it arrives as a push, so the reply
/// only ends the command, and a refusal is not shown.
class TriggerActivityCmd : public LuaCommandBase {
 public:
  explicit TriggerActivityCmd(int type, const Value& params = Value::dictionary())
      : LuaCommandBase("trigger.activity"), type(type) {
    for (const auto& [key, value] : params.entries()) putParam(key, value);
    putParam("type", type);
  }

  bool handleReceive(const Value& reply) override {
    const Value answered = reply["params"]["type"];
    if (answered && answered.integer() != type) return false;
    return LuaCommandBase::handleReceive(reply);
  }

 private:
  void showError(const std::string&) override {}

  int type;
};

/// Asks for the golden-egg board, which then arrives.
struct TriggerGetBreakEggsDataCmd : TriggerActivityCmd {
  TriggerGetBreakEggsDataCmd() : TriggerActivityCmd(42) {}
};
/// Has it laid anew, for nothing or for gold.
struct TriggerRefreshEggsDataCmd : TriggerActivityCmd {
  TriggerRefreshEggsDataCmd() : TriggerActivityCmd(41) {}
  static constexpr const char* cause = "lucky eggs";
  std::string paidFor() const override { return cause; }
  bool isSentInTurn() const override { return false; }  ///< the answers tell which action they are for

 private:
  void lost() override { make<TriggerGetBreakEggsDataCmd>()->send(); }
};
/// Eggs count from 0.
struct TriggerBreakEggCmd : TriggerActivityCmd {
  explicit TriggerBreakEggCmd(std::int64_t index) : TriggerActivityCmd(43, {{"index", index}}) {}
};
struct TriggerCharacterExchangeCmd : TriggerActivityCmd {
  explicit TriggerCharacterExchangeCmd(std::int64_t para1) : TriggerActivityCmd(44, {{"para1", para1}}) {}
};
struct TargetUseItemCmd : TriggerActivityCmd {
  TargetUseItemCmd(const std::string& uid, const std::string& itemId)
      : TriggerActivityCmd(45, {{"uid", uid}, {"item_id", itemId}}) {}
};
/// A wish at the wishing tree.
struct WishActCmd : TriggerActivityCmd {
  explicit WishActCmd(const std::string& tableId) : TriggerActivityCmd(46, {{"tableId", tableId}}), wish(tableId) {}
  static std::string cause(const std::string& tableId) { return "wish " + tableId; }
  std::string paidFor() const override { return cause(wish); }
  bool isSentInTurn() const override { return false; }  ///< the answers tell which action they are for

 private:
  const std::string wish;
};
struct ShareTriggerCmd : TriggerActivityCmd {
  explicit ShareTriggerCmd(const std::string& action) : TriggerActivityCmd(47, {{"action", action}}) {}
};
/// Asks how many monsters have been killed.
struct MonsterProCmd : TriggerActivityCmd {
  MonsterProCmd() : TriggerActivityCmd(49) {}
};
/// Asks for a countdown of the recall event: 50 for friends, 51 and 52 for the networks.
struct CallFriendsCmd : TriggerActivityCmd {
  explicit CallFriendsCmd(int type) : TriggerActivityCmd(type) {}
};

}  // namespace kingdom
