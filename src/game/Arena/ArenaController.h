#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// The arena, in which players of several servers fight in two sides: how far the player is on his way there, the
/// armies that he has set for it, and how the running battle goes.
class ArenaController : public Singleton<ArenaController> {
 public:
  /// How far the player is.
  enum State { MayApply = 0, Matching = 1, Matched = 2, Fighting = 3 };
  struct Standing {
    std::optional<std::int64_t> state;  ///< none before the server has told
    std::optional<std::int64_t> rankScore;
    std::optional<std::int64_t> time;
  };
  struct Fighter {
    std::string uid;
    std::string side;  ///< "0" or "1"
  };
  struct Troop {
    std::string armyId;
    std::int64_t count = 0;
  };
  /// The running battle: when it ends and how long it takes in all, in seconds, and what both sides have scored.
  struct Battle {
    std::int64_t endTime = 0;
    std::int64_t totalTime = 0;
    std::int64_t m_score = 0;
    std::int64_t m_opponentScore = 0;
  };

  /// Posted when the state may have changed, and when the armies have arrived.
  static constexpr const char* stateNews = "msg_arena_enter";
  static constexpr const char* troopNews = "msg_arena_troop";

  /// Whether the player is on a server of the arena.
  static bool isArenaServer();
  static void openArenaView();

  std::optional<std::int64_t> getArenaState() const { return data.state; }
  const std::vector<Troop>& getArenaTroopData() const { return army; }
  const Battle& getBattle() const { return battle; }
  /// The side of a player; nothing for one who does not fight.
  std::optional<std::string> findSide(const std::string& uid) const;

  // What is asked of the server. Applying and entering are off while they wait for their answer.
  void startArenaInfo();
  /// The same without a guess until the answer comes.
  void askForState();
  void startArenaApply();
  /// `agreed` runs when the player sets out.
  void startArenaEnter(std::function<void()> agreed);
  void startArenaLeave();
  void getArenaTroop();
  static bool isWaiting();

  // What the server tells
  void initData(const Value& login);
  void pushArenaData(const Value& push);
  /// Both scores or none.
  void scroePushHandler(const Value& scores);

 private:
  void endArenaInfo(const Value& reply);
  void endArenaTroop(const Value& reply);

  std::vector<Fighter> side;
  std::vector<Troop> army;
  Standing data;
  Battle battle;
};

}  // namespace kingdom
