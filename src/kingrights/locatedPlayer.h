#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// A player on whom a skill of the hall can act.
struct KingTarget {
  KingTarget() = default;
  /// From what the server has found.
  explicit KingTarget(const Value& found);

  std::string uid;
  std::string name;
  std::optional<std::int64_t> tile;  ///< of his city
  std::string pic;
  std::int64_t picVer = 0;
  std::int64_t cityLevel = 0;  ///< 0 for none
};

/// The player who was located last is remembered until the skill can be used again. `cooldownEnd` is when that will be,
/// in milliseconds.
void rememberLocated(const KingTarget& target, std::int64_t cooldownEnd);
std::optional<KingTarget> locatedPlayer(std::int64_t cooldownEnd);

}  // namespace kingdom
