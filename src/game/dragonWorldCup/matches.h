#pragma once

#include <array>
#include <optional>
#include <vector>

#include "game/dragonWorldCup/worldCupAlliance.h"

/// Against whom alliances fight in the dragon world cup.
namespace kingdom {

/// The opponent of the player's alliance in a group round.
struct GroupOpponent : WorldCupAlliance {
  std::string leader;
  std::int64_t zone = 0;
  std::int64_t rank = 0;  ///< 0 for one without a place
  std::string points;
  std::string winRate;               ///< in percent
  std::int64_t battleBeginTime = 0;  ///< in seconds
};
GroupOpponent readGroupOpponent(const Value& told);

/// An alliance with the times that it has chosen for its three battles of a knockout round.
struct KnockoutSide : WorldCupAlliance {
  static constexpr std::int64_t notChosen = -1;
  std::array<std::int64_t, 3> times{notChosen, notChosen, notChosen};  ///< the number of two hours of the day, from 0

  bool hasChosenAll() const;
};
struct KnockoutMatch {
  std::optional<KnockoutSide> self;
  std::optional<KnockoutSide> other;
};
KnockoutMatch readKnockoutMatch(const Value& told);
/// "22:00-24:00" for the last two hours of the day.
std::string battleHours(std::int64_t time);

/// One battle of an alliance in the knockout rounds, with its opponent.
struct ChampionMatch : WorldCupAlliance {
  std::string round;
  std::int64_t result = 0;  ///< 1 won, -1 lost, 0 still to be fought
};
struct ChampionDetail : WorldCupAlliance {
  std::vector<ChampionMatch> enemy;  ///< the first battle first
};
ChampionDetail readChampionDetail(const Value& told);

}  // namespace kingdom
