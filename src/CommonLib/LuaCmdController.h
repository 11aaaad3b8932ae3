#pragma once

#include <deque>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/Singleton.h"
#include "engine/Scheduler.h"

namespace kingdom {

/// Hands commands to the server and each reply to the command that it answers, the newest first.
class LuaCmdController : public Singleton<LuaCmdController> {
 public:
  ~LuaCmdController();

  /// False, and nothing sent, without a command or a name.
  bool sendCmd(const Ref<LuaCommandBase>& command);
  /// Also ends what is under way, so that nothing more is sent for the player who has gone.
  static void purge();
  /// False when no command waits for that answer.
  bool onGetCmdBack(const Value& reply);
  std::size_t getPendingCount() const { return pending.size(); }
  bool isAsked(const std::string& thing) const { return findAsked(thing) != nullptr; }

 private:
  struct Pending {
    Ref<LuaCommandBase> command;
    double sentAt;
    std::int64_t send;  ///< tells the sends of one command apart
    bool isLost = false;  ///< it has had its time, though a late answer still counts
  };

  /// The command that costs something for that thing and waits for its answer, of any name or of that one.
  Ref<LuaCommandBase> findAsked(const std::string& thing, const std::string& name = {}) const;
  /// Frees what waits for the command.
  static void end(LuaCommandBase& command);
  /// False when a handler has purged this meanwhile.
  bool transmit(const Ref<LuaCommandBase>& command);
  bool mustWait(const LuaCommandBase& command) const;
  bool isHeld(const Ref<LuaCommandBase>& command) const;
  /// Sends what has waited for its turn, in the order in which it was asked for.
  void sendWaiting();
  /// Runs each second while something waits for an answer or its turn.
  void watch();
  void endLost();

  std::deque<Pending> pending;
  std::deque<Ref<LuaCommandBase>> waiting;
  Scheduler::EntryId clock = Scheduler::none;
  std::shared_ptr<bool> life = std::make_shared<bool>();  ///< tells what is under way that a handler has purged this
  std::int64_t lastSend = 0;
};

}  // namespace kingdom
