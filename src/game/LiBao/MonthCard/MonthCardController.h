#pragma once

#include "CommonLib/Singleton.h"
#include "game/LiBao/MonthCard/MonthCard.h"

namespace kingdom {

/// The player's month and week cards and subscriptions. GOLDEXCHANGE_SHOW_COMMAND tells with its id that one has
/// changed.
class MonthCardController : public Singleton<MonthCardController> {
 public:
  /// One that was never bought when there is none of that id.
  MonthCardInfo card(std::string_view id) const;
  /// The rows of a list in which the cards of a group share one.
  std::vector<MonthCardGroup> getGroupMonthCardList() const;
  /// The rows of a list with one for each card.
  std::vector<MonthCardGroup> getSingleMonthCardList() const;

  /// When the cards pay again, in seconds of the server's time.
  std::int64_t getTomorrowTime();
  /// Begins the day that it is now: what was claimed before can be claimed again.
  void passDay();
  /// The same for the day after.
  void resetAllMonthCardLIst();

  /// Claims today's reward of a card.
  static void getMonthcardReward(const std::string& id);

  // What the game sends

  /// {"tomorrow": seconds, "monthLyCards": [record], "subscriptions": [record]}
  void initMonthLyCards(const Value& data);
  /// Also of a card that is not in the lists, such as a first subscription, it is told that it has changed.
  void buyCard(const std::string& id);

  /// The reward of the day that ends then has been claimed.
  void addTime(const std::string& id, std::int64_t dayEnd);

 private:
  void read(const Value& records);

  MonthCards cards;
  std::optional<std::int64_t> tomorrowTime;
};

}  // namespace kingdom
