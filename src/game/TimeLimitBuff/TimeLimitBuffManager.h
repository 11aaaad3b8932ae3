#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace kingdom {

/// A bonus that the server grants the whole kingdom for a time.
struct TimeLimitBuff {
  std::int64_t effect = 0;  ///< also the number of the status that ends with it
  std::string icon;
  std::string name;
  std::string description;
};

/// Knows which of the bonuses run: those whose effect the player feels.
class TimeLimitBuffManager {
 public:
  static bool checkEnableState();
  static std::vector<TimeLimitBuff> getBuffData();
};

}  // namespace kingdom
