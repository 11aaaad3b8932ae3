#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "game/LiBao/Pack.h"

namespace kingdom {

/// A month or week card: bought once, it pays a reward a day for some days.
struct MonthCardInfo {
  std::int64_t times = 0;  ///< days whose reward has been claimed
  std::int64_t count = 0;  ///< days that it lasts
  bool isBought = false;
  bool isAccepted = false;          ///< today's reward has been claimed
  Value rewards = Value::list();    ///< of a day, as the server lists them
  std::vector<Value> options = {};  ///< such lists, if the buyer chooses what it pays
  std::size_t index = 1;            ///< of the chosen one, from 1

  /// Bought, and not used up.
  bool canReward() const { return isBought && times < count; }
  const Value& daily() const { return index >= 1 && index <= options.size() ? options[index - 1] : rewards; }

  /// Today's reward is claimed. With the last one the card can be bought again.
  void addTime();
  void resetCard();
  /// A new term begins, unless the former one still runs.
  void buyCard(std::size_t option);
};
MonthCardInfo readMonthCard(const Value& record);

/// By their ids, which are those of their packs.
using MonthCards = std::map<std::string, MonthCardInfo, std::less<>>;

/// A row of a list of cards: a card, or several of which the player takes one, from the dearest to the cheapest.
struct MonthCardGroup {
  Packs cards;
  bool hasWindow = true;  ///< that shows the cards side by side
};

/// The cards that share a row: of those that are alternatives, only the one that runs, if any; of several that do, the
/// next to claim. First come the rows with a reward to claim, then those for sale.
std::vector<MonthCardGroup> groupMonthCards(const MonthCards& cards, const Packs& packs);
/// The same with a row for each card.
std::vector<MonthCardGroup> listMonthCards(const MonthCards& cards, const Packs& packs);

}  // namespace kingdom
