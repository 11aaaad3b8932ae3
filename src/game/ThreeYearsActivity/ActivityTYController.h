#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// The anniversary's bag of gifts. It can be opened for nothing once it has waited, and before that for gold.
struct HappyBag {
  struct Entry {
    std::string reward;
    bool isRare = false;
  };
  /// One thing in the bag: a record as the server lists rewards.
  struct Gift {
    Value record;
    bool isRare = false;
  };
  static constexpr std::size_t places = 6;

  std::vector<Entry> entries;
  std::int64_t endTime = 0;      ///< of the wait, in seconds of the client's time; 0 for none
  std::int64_t rate = 0;         ///< the gifts are multiplied by that, when it is above 1
  std::int64_t rateGold = 0;     ///< what drawing another rate costs
  std::int64_t refreshGold = 0;  ///< what drawing another bag costs
  std::int64_t cost = 0;         ///< seconds of the wait that a piece of gold saves

  double timeLeft() const;
  /// What opening it now costs; nothing when it cannot be opened yet.
  std::optional<std::int64_t> openPrice() const;
  std::vector<std::string> rewardIds() const;
  /// Its content, as far as the game has been told of it.
  std::vector<Gift> gifts() const;
};

class ActivityTYController : public Singleton<ActivityTYController> {
 public:
  static constexpr const char* bagNews = "MSG_REFRESH_HAPPYBAG_LIST";
  static constexpr const char* rateNews = "MSG_REFRESH_RATE";

  static void openActivityThreeYearPopupView();

  /// Without entries until the server has told of it.
  const HappyBag& getBag() const { return bag; }
  /// Whether the player can do something with it: not while something is under way.
  bool isReady() const;
  void askForBag();
  /// What the bag held belongs to the player, and the next one takes its place.
  void openBag();
  void drawBag();
  void drawRate();

 private:
  void change(const char* command, std::function<void(const Value& reply)> changed);
  void praseHappyBag(const Value& reply);

  HappyBag bag;
};

}  // namespace kingdom
