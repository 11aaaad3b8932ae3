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

}  // namespace kingdom
