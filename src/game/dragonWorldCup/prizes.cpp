/*
 * Reads a list of prizes in the order in which they are told, each with its bounds, its round and
 * its rewards.
 */
#include "game/dragonWorldCup/prizes.h"

namespace kingdom {

std::vector<WorldCupPrize> readWorldCupPrizes(const Value& list) {
  // Where there is no value, the bound stays empty instead of becoming a number.
  const auto bound = [](const Value& told) { return told ? std::optional(told.integer()) : std::nullopt; };
  std::vector<WorldCupPrize> prizes;
  for (const auto& prize : list.items()) {
    prizes.push_back({.min = bound(prize["min"]),
                      .max = bound(prize["max"]),
                      .round = prize["round"].integer(),
                      .reward = readRewards(prize["reward"])});
  }
  return prizes;
}

}  // namespace kingdom
