#pragma once

#include <cstdint>

/// The offices of a kingdom, which the game knows by their numbers.
namespace kingdom::KingdomOffice {

inline constexpr std::int64_t None = 0;
inline constexpr std::int64_t King = 216000;
inline constexpr std::int64_t Last = 216008;

/// The player's own.
std::int64_t own();
inline bool isKing() { return own() == King; }
/// Whether the player holds any.
inline bool hasAny() { return own() >= King && own() <= Last; }

}  // namespace kingdom::KingdomOffice
