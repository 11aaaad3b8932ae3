#pragma once

#include <functional>
#include <string>
#include <vector>

#include "screen/PrizeWheel.h"

/// A box of the bag that is opened on a wheel. Each draw takes a box, and a key or gold. The server tells with it what
/// the next one may bring.
namespace kingdom {

struct TreasureBox {
  std::vector<Prize> prizes;
  std::int64_t draws = 0;  ///< since the sure prize was given; with 0 it has just been
  std::string sureItem;    ///< that comes after so many draws, or ""
  std::int64_t price = 0;  ///< of a draw in gold; 0 for a box that only keys open
  bool isSpecial = false;  ///< and has a wheel of its own look
};
/// The server's answer to a question about a box.
TreasureBox readTreasureBox(const Value& info);

struct TreasureDraw {
  std::size_t plate = 0;  ///< on which the prize stood
  TreasureBox next;
  Value rewards;  ///< the prize, and the sure one when it was its turn, in the game's form
};
/// What a draw from a box has brought.
TreasureDraw readDraw(const TreasureBox& box, const Value& effect);

/// The item that opens a box; "" for one that needs none.
std::string keyOf(const std::string& boxId);

/// Asks what a box may bring.
void askForTreasureBox(const std::string& boxId, std::function<void(const TreasureBox& box)> told);
/// Whether the player pays with gold from now on, or with keys.
void sendTreasurePayment(bool isGold);
/// Opens one. What it brings belongs to the player with the answer, whoever still looks at the wheel. While the server
/// is asked, `isAsked(boxId)` is true. `lost` runs when no answer has come.
void openTreasureBox(const std::string& boxId, std::function<void(const Value& effect)> opened,
                     std::function<void()> lost);

/// What boxes bring is booked and shown in the game's own way. The rewards are a list of {"type", "value"}.
void bookBoxRewards(const Value& rewards);
void flyBoxRewards(const Value& rewards);

}  // namespace kingdom
