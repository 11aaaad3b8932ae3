#pragma once

#include <algorithm>
#include <cstdint>

#include "value/Value.h"

namespace kingdom {

/// A time that the game or its server tells, in seconds or milliseconds. Whatever they tell, it can be counted with: a
/// senseless one lies some thousands of years away, and its distance from now is a number like any other.
inline std::int64_t toTime(const Value& told) {
  constexpr std::int64_t farthest = 100'000'000'000'000;
  return std::clamp(told.integer(), -farthest, farthest);
}

}  // namespace kingdom
