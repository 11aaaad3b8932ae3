#pragma once

#include <cstdint>
#include <random>

namespace kingdom {

/// The one source of chance. The same seed gives the same game on every machine.
class Random {
 public:
  void seed(std::uint64_t value) { generator.seed(value); }
  /// A whole number from low to high, both included; low when the range is empty.
  std::int64_t integer(std::int64_t low, std::int64_t high) {
    if (high <= low) return low;
    const auto range = static_cast<std::uint64_t>(high) - static_cast<std::uint64_t>(low) + 1;
    const auto drawn = generator();
    return static_cast<std::int64_t>(static_cast<std::uint64_t>(low) + (range == 0 ? drawn : drawn % range));
  }
  /// From 0 up to, but not including, 1.
  double real() { return static_cast<double>(generator() >> 11) * 0x1.0p-53; }
  bool chance(double part) { return real() < part; }

 private:
  std::mt19937_64 generator;
};

}  // namespace kingdom
