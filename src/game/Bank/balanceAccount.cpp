/*
 * Reads the account's waiting times from the login data and works out how much can still be put in
 * and what it would bring.
 */
#include "game/Bank/balanceAccount.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/hostEvents.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

namespace {

BankConfig config;

void readConfig(const Value& login) {
  const Value told = login["dataConfig"]["bank_info"];
  // Back to the defaults first, so that a missing key does not keep the value of an earlier login.
  config = {};
  if (told.has("k3")) config.k3 = told["k3"].integer() * SEC_OF_MIN;
  if (told.has("k4")) config.k4 = told["k4"].integer() * SEC_OF_MIN;
}

const HostFunction init{"BankConfig.init", readConfig};

}  // namespace

const BankConfig& bankConfig() { return config; }

// Stays at 0 if the capital is already above the limit.
std::int64_t BalanceAccount::room() const { return std::max<std::int64_t>(mostCapital - capital, 0); }

std::int64_t BalanceAccount::incomeOf(std::int64_t gold) const {
  constexpr double inexact = 1e-6;
  // 36500 gold at 10 percent bring 300. The tiny addition keeps a result just below a whole number
  // from being rounded down by one.
  return toInteger(std::floor(static_cast<double>(gold) * yearRate / 365 / 100 * 30 + inexact));
}

}  // namespace kingdom
