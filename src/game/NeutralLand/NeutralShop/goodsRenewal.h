#pragma once

#include <optional>

#include "game/controller/SellItemInfo.h"

namespace kingdom {

/// When a shop has new goods: every so many days.
struct GoodsRenewal {
  double start = 0;  ///< in seconds of the server's time; 0 when it is not told
  double days = 0;

  /// Seconds until the next; nothing without a start.
  std::optional<double> timeLeft(double now) const;
};

inline GoodsRenewal renewalOf(const SellItemInfo& entry) {
  return {static_cast<double>(entry.m_beginTime) / 1000, static_cast<double>(entry.m_times_refresh)};
}

}  // namespace kingdom
