#pragma once

#include <algorithm>
#include <cstdint>
#include <string>

namespace kingdom {

/// How many of something may be bought, and how many have been.
struct PurchaseLimit {
  static constexpr std::int64_t unlimited = 9999999;

  std::int64_t most = 0;  ///< 0 for no limit
  std::int64_t made = 0;

  bool operator==(const PurchaseLimit&) const = default;
  explicit operator bool() const { return most > 0; }
  /// Below 0 when the server has counted more than it allows.
  std::int64_t left() const { return most > 0 ? most - made : unlimited; }
  /// "3/5"
  std::string text() const { return std::to_string(made) + "/" + std::to_string(most); }
};

/// How many of those left can be bought by who owns so much of what one costs.
constexpr std::int64_t affordable(std::int64_t left, std::int64_t owned, std::int64_t price) {
  return std::max<std::int64_t>(price > 0 ? std::min(left, owned / price) : left, 0);
}

}  // namespace kingdom
