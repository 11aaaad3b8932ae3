#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// For how long the bank takes gold, and what it adds at the end.
struct BankTerms {
  std::string type;       ///< the row with the name and the picture
  std::string rate;       ///< in percent, as the server writes it
  std::string extraRate;  ///< on top of the other
  std::int64_t time = 0;  ///< in seconds

  std::string name() const;
  /// What so much gold will have become, without its fraction.
  std::int64_t valueAtEnd(std::int64_t gold) const;
};

/// What the bank offers.
struct BankProduct : BankTerms {
  std::int64_t min = 0;
  std::int64_t max = 0;
};

/// Gold that the player has in the bank.
struct BankDeposit : BankTerms {
  std::string key;  ///< what the server calls it
  std::int64_t num = 0;
  std::int64_t endTime = 0;  ///< in seconds
};

/// A deposit that was made, or taken out again.
struct BankHistoryRecord : BankTerms {
  std::int64_t num = 0;
  std::int64_t startTime = 0;  ///< in seconds
  bool isDeposit = false;
};

std::vector<BankProduct> readProducts(const Value& list);
/// The one that ends last comes first.
std::vector<BankDeposit> readDeposits(const Value& list);
/// In the server's order.
std::vector<BankHistoryRecord> readBankHistory(const Value& list);

/// Day and time of a moment, given in seconds, as the game writes them.
std::string dayAndTime(std::int64_t moment);

}  // namespace kingdom
