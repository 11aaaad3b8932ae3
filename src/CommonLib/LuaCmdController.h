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

  /// False, and nothing sent, without a command or a name, or for a player who is leaving.
  bool sendCmd(const Ref<LuaCommandBase>& command);
  /// Frees what waits for an answer, and forgets it.
  static void logOut();
  static void purge();
  /// False when no command waits for that answer.
  bool onGetCmdBack(const Value& reply);
  std::size_t getPendingCount() const { return pending.size(); }
  bool isAsked(const std::string& thing) const;

  /// Whether it has waited longest of those of its name. What nobody waits for any longer comes after them.
  bool isOldest(const LuaCommandBase& command) const;

  // For what the game gets

  /// The number of the command that has been asked for last, now and before this frame.
  std::int64_t lastNumber() const { return last; }
  std::int64_t lastBeforeFrame() const;
  /// Ends a command once those have ended that were asked for after the one number and up to the other. Through them
  /// the server tells what has changed.
  void finish(const Ref<LuaCommandBase>& command, std::int64_t after, std::int64_t upTo);
  /// Nobody waits for it any longer, though something may still come for it.
  void leave(const Ref<LuaCommandBase>& command);
  /// It is under way for as long again, also when nobody has waited for it any longer.
  void awaitAgain(const Ref<LuaCommandBase>& command);
  /// Such commands for that thing.
  std::vector<Ref<LuaCommandBase>> lostFor(const std::string& thing) const;

 private:
  struct Pending {
    Ref<LuaCommandBase> command;
    std::int64_t number;  ///< tells the sends of one command apart
    double sentAt;
    bool isLost = false;  ///< nothing waits for it any longer, though a late answer still counts
  };

  /// The first command under way, sent or waiting for its turn, that fits.
  template <class F>
  Ref<LuaCommandBase> find(const F& fits) const;
  /// Frees what waits for the command.
  static void end(LuaCommandBase& command);
  /// False when a handler has logged out meanwhile.
  bool transmit(const Ref<LuaCommandBase>& command);
  /// Whether something is asked for while the command waits.
  static bool concerns(const LuaCommandBase& command);
  /// Whether that question asks, after a loss, how things stand with what is to be paid for.
  static bool mustKnow(const LuaCommandBase& payment, const LuaCommandBase& question);
  bool mustWait(const LuaCommandBase& command) const;
  bool isHeld(const Ref<LuaCommandBase>& command) const;
  void forget(std::int64_t number);
  /// Sends what has waited for its turn, in the order in which it was asked for. Only a question about a loss goes
  /// before the payments that must know its answer.
  void sendWaiting();
  /// Runs each second while something waits for an answer or its turn.
  void watch();
  void endLost();

  std::deque<Pending> pending;
  std::deque<Ref<LuaCommandBase>> waiting;
  std::string lostThing;  ///< what is sent now asks how that stands
  Scheduler::EntryId clock = Scheduler::none;
  std::shared_ptr<bool> life = std::make_shared<bool>();  ///< tells what is under way that the player has left
  std::int64_t last = 0;
  std::int64_t lastBefore = 0;  ///< the frame in which the last one was asked for
  double frame = 0;             ///< when that began
};

}  // namespace kingdom
