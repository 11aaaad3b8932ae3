#pragma once

#include <cstdint>
#include <string>

#include "value/Object.h"

namespace kingdom {

/// The times of the balance account, in seconds.
struct BankConfig {
  std::int64_t k3 = 86400;  ///< from one income to the next
  std::int64_t k4 = 86400;  ///< how long new gold waits before it takes part
};
const BankConfig& bankConfig();

/// The player's balance account, as the server told last. The screens that show it share it.
struct BalanceAccount {
  std::int64_t total = 0;     ///< what can be drawn
  std::int64_t capital = 0;   ///< what of it bears interest
  std::int64_t leastPut = 0;  ///< at once
  std::int64_t mostCapital = 0;
  double yearRate = 0;  ///< in percent, with two decimals

  std::int64_t room() const;
  /// What so much gold brings in 30 days.
  std::int64_t incomeOf(std::int64_t gold) const;
};

enum class BalanceMove { PutIn = 1, DrawOut = 2 };
/// The window in which the player says how much.
void openBalanceMove(BalanceMove move, Ref<const BalanceAccount> account);

/// The server has moved gold; the object is its answer.
inline constexpr const char* balanceNews = "msgBankSaveDraw";

}  // namespace kingdom
