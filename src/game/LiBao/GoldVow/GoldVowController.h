#pragma once

#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// A wishing pool for newcomers: gold goes in, and another amount comes back. Each wish has a stake of its own.
class GoldVowController : public Singleton<GoldVowController> {
 public:
  /// A wish has come true.
  static constexpr const char* wishNews = "GoldVowController.getWishKey";
  static constexpr const char* wishCommand = "newcomer.wish";

  /// Takes the pool from the log-in data, if they have one.
  void initData(const Value& login);
  bool checkEnableState() const;
  bool isThere() const { return !stakes.empty(); }

  /// Of the next wish; nothing when none is left.
  std::optional<std::int64_t> getStake() const;
  /// Whether a wish has not been answered. Until it is, nobody knows what the next one costs.
  bool isLost() const { return isUnanswered; }
  std::int64_t getRemain() const { return remain; }
  std::int64_t getEndTime() const { return endTime; }  ///< in seconds
  /// What the last wish has brought.
  std::int64_t getAddGold() const { return addGold; }
  /// What all wishes of this player have brought, on this device.
  static std::vector<std::string> getRecord();
  static void getWishData();

 private:
  void grant(const Value& reply);

  std::vector<std::int64_t> stakes;
  std::int64_t wished = 0;
  std::int64_t remain = 0;
  std::int64_t endTime = 0;
  std::int64_t addGold = 0;
  bool isUnanswered = false;
};

}  // namespace kingdom
