#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// Something to invest in: it costs gold once, and pays some back each day.
struct InvestProduct {
  std::string id;
  std::int64_t gold = 0;
  std::int64_t days = 0;
  std::vector<std::int64_t> payouts;  ///< by day

  std::int64_t total() const;
};
/// Nothing for one that is not configured.
std::optional<InvestProduct> investProduct(const std::string& id);

/// What is on offer to the player, or what has come of his investment.
struct Investment {
  enum class Day { Taken, Due, Later };

  std::string product;  ///< "" for none
  bool isRunning = false;
  std::vector<bool> taken;  ///< by day
  std::int64_t today = 1;   ///< counted from 1

  /// From the answer to the question how it stands.
  static Investment read(const Value& reply);
  /// From one that tells what has changed.
  void update(const Value& reply);
  Day stateOf(std::int64_t day) const;
};

}  // namespace kingdom
