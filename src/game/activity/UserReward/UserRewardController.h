#pragma once

#include <array>
#include <string>

#include "CommonLib/Singleton.h"
#include "game/LiBao/Pack.h"
#include "value/Value.h"

namespace kingdom {

/// A gift pack whose owner may take one box a day, each on its own day of the week. The server keeps the calendar.
class UserRewardController : public Singleton<UserRewardController> {
 public:
  /// The server has told how it stands.
  static constexpr const char* getDataInfoKey = "userpayreward.info.key";
  /// A box has been taken.
  static constexpr const char* getRewardInfoKey = "userpayreward.accept.keys";
  static constexpr const char* claimCommand = "userpayreward.accept";

  enum class BoxState { Taken, Missed, Due, Later };
  struct Box {
    Value rewards;  ///< as the server lists them
    bool isTaken = false;
  };
  static constexpr int daysOfWeek = 7;  ///< counted from 0 for Sunday

  static bool getFunOpen();
  static void getDataInfo();
  /// Takes the box of the server's day.
  static void getReward();

  bool isKnown() const { return curDay >= 0; }  ///< whether the server has told
  /// Whether it has done so since it was asked last.
  bool isCurrent() const { return isAnswered; }
  int getCurDay() const { return curDay; }
  bool isBought() const { return isBuy; }
  /// The pack, while it is known to be on sale; null otherwise.
  PackRef getOffer() const;
  /// Pays for it.
  static void buy();
  const Box& getBox(int day) const { return boxes[static_cast<std::size_t>(day)]; }
  BoxState getState(int day) const;
  bool canGetReward() const { return isBuy && isKnown() && getState(curDay) == BoxState::Due; }

 private:
  void read(const Value& reply);
  void take(const Value& reply);

  std::array<Box, daysOfWeek> boxes;
  int curDay = -1;
  bool isAnswered = false;
  bool isBuy = false;
  std::string exchangeId;  ///< of the pack
};

/// What the button that takes a box says.
std::string titleOf(UserRewardController::BoxState state);

}  // namespace kingdom
