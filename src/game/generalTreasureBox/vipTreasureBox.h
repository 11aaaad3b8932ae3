#pragma once

#include <functional>
#include <string>
#include <vector>

#include "value/Value.h"

/// The turntable that belongs to a VIP level: twelve prizes, each of which is won once before all begins anew. The
/// first turn is free, the others cost more and more of an item.
namespace kingdom {

struct TurntablePrize {
  std::string itemId;
  std::int64_t count = 0;
  bool isWon = false;
};
inline constexpr std::size_t mostTurntablePrizes = 12;

/// "71X5X0|72X1X1", as players share it in the chat: item, count, and whether it is won. Only what is well formed
/// counts.
std::vector<TurntablePrize> readSharedPrizes(std::string_view text);
std::string sharedText(const std::vector<TurntablePrize>& prizes);

struct TurntableWinner {
  std::string name;
  std::string itemId;
  std::int64_t count = 0;
};

struct Turntable {
  std::vector<TurntablePrize> prizes;
  std::vector<std::int64_t> prices;  ///< of the first turn, the second and so on
  std::string currency;              ///< the item that is paid
  std::size_t turns = 0;             ///< that have been taken
  bool isFree = false;
  bool isTimed = false;  ///< there is more with the next day
  std::int64_t vip = 0;  ///< the level that it belongs to
  std::int64_t playerVip = 0;
  std::vector<TurntableWinner> winners;

  std::int64_t price() const { return turns < prices.size() ? prices[turns] : 0; }
  bool isWonOut() const { return turns >= mostTurntablePrizes; }
  /// Takes a turn's answer in. Gives the prize that was won, counted from 0.
  std::size_t take(const Value& reply);
};

/// Asks for the turntable of a VIP level.
void askForTurntable(std::int64_t vip, std::function<void(const Turntable& told)> told);
/// Turns once. The prize belongs to the player with the answer. Meanwhile `isAsked(turntableTurn)` is true.
void turnTurntable(std::function<void(const Value& reply)> turned);
inline constexpr const char* turntableTurn = "vip.box.turntable.reward";
/// It has turned, or nobody knows whether it has. The player may have left it and come back meanwhile.
inline constexpr const char* turntableNews = "msg_turntable_turned";
/// In the game's form, from a turn's answer.
Value turntableReward(const Value& reply);

}  // namespace kingdom
