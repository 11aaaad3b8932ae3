#pragma once

#include <algorithm>
#include <cstdint>

#include "value/Value.h"

namespace kingdom {

/// A count, price or level that the game or its server tells. Whatever they tell, it can be added up.
inline std::int64_t toAmount(const Value& told) {
  constexpr std::int64_t most = 100'000'000'000'000;
  return std::clamp(told.integer(), -most, most);
}

/// The same for a time, in seconds or milliseconds: a senseless one lies some thousands of years away.
inline std::int64_t toTime(const Value& told) { return toAmount(told); }

}  // namespace kingdom
