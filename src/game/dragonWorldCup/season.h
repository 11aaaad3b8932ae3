#pragma once

#include <array>
#include <vector>

#include "game/dragonWorldCup/worldCupAlliance.h"
#include "screen/liveMatch.h"

/// How the season of the dragon world cup stands for the player's alliance. All times are in seconds of the server's
/// time, and 0 where none is set.
namespace kingdom {

enum WorldCupStage {
  DRAGON_WORLDCUP_SIGNUP_STAGE = 1,
  DRAGON_WORLDCUP_GROUP_STAGE = 2,
  DRAGON_WORLDCUP_KNOCK_STAGE = 3,
  DRAGON_WORLDCUP_PLAYOFF_STAGE = 4,
};

/// Where a round of the group stage stands.
enum WorldCupSubStage {
  DRAGON_WORLDCUP_READY_SUBSTAGE = 1,   ///< the alliance chooses when it wants to fight
  DRAGON_WORLDCUP_MATCH_SUBSTAGE = 2,   ///< it knows against whom
  DRAGON_WORLDCUP_BATTLE_SUBSTAGE = 3,  ///< the day of the battle
};

/// An alliance in the knockout rounds.
struct WorldCupTeam : WorldCupAlliance {
  static constexpr std::size_t rounds = 3;

  std::int64_t groupIndex = 0;               ///< counted from 1
  std::array<std::int64_t, rounds> march{};  ///< of each round: 1 won, -1 lost, 0 still to be fought
  std::int64_t thumbUps = 0;                 ///< how many players support it
  bool thumbUpState = false;                 ///< whether this player is among them
  bool ticketPayed = false;                  ///< whether the player may watch its battle
  std::int64_t battleStartTime = 0;
  std::int64_t battleEndTime = 0;

  /// The rounds that it has won before the first one that it hasn't.
  std::size_t wins() const;
  bool isOut() const;
  /// Whether it has a battle to come.
  bool isFighting() const { return wins() < rounds && march[wins()] == 0; }
  MatchTimes times() const { return {battleStartTime, battleEndTime}; }
};

struct WorldCupGroup {
  std::int64_t groupIndex = 0;  ///< counted from 1
  std::vector<WorldCupTeam> teamArr;
};
/// "A" for the first group; "" for none.
std::string groupLetter(std::int64_t groupIndex);

struct WorldCupData {
  bool isKnown = false;  ///< the server has told of it
  int mainStage = 0;
  int subStage = 0;
  bool applyState = false;       ///< the alliance has signed up
  bool chooseTimeState = false;  ///< and has chosen when to fight this round
  std::int64_t applyStartTime = 0;
  std::int64_t applyEndTime = 0;
  std::int64_t matchStartTime = 0;  ///< when opponents are drawn
  std::int64_t battleBeginTime = 0;
  std::int64_t battleEndTime = 0;
  std::int64_t turnEndTime = 0;  ///< when the rest after a group round ends
  std::int64_t leftRounds = 0;
  std::int64_t zone = 0;
  std::string managerTime;
  bool seasonOver = false;
  bool missZone = false;       ///< the kingdom takes no part
  bool showNoJoinTag = false;  ///< the alliance has missed to sign up
  bool miss = false;           ///< nobody to fight against this round
  std::vector<WorldCupGroup> groups;

  /// The group of an alliance in the knockout rounds, or null.
  const WorldCupGroup* findGroup(const std::string& allianceId) const;
  const WorldCupTeam* findTeam(const std::string& allianceId) const;
  WorldCupTeam* findTeam(const std::string& allianceId);
  /// Whether the player has given this round's support away.
  bool hasSupported() const;
};
WorldCupData readWorldCupData(const Value& told);

/// The phases of a round.
enum class RoundPhase { None, BeforeMatch, BeforeBattle, InBattle, Over };
RoundPhase roundPhase(const WorldCupData& season, std::int64_t now);

/// What the season means for the player at this moment.
enum class SeasonView {
  Unknown,
  SeasonOver,
  NoZone,
  NotSignedUp,
  Bye,
  SignUp,
  TimeChoice,
  Paired,
  Battle,
  Rest,
  Knockout,
  PlayOff,
};
SeasonView seasonView(const WorldCupData& season, std::int64_t now);

}  // namespace kingdom
