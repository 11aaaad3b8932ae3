#pragma once

#include <cmath>
#include <cstdint>

namespace kingdom {

/// Time inside the engine: whole microseconds, so that ten frames of a tenth make exactly one second.
using Microseconds = std::int64_t;

inline Microseconds toMicroseconds(double seconds) { return std::llround(seconds * 1e6); }
inline double toSeconds(Microseconds time) { return static_cast<double>(time) / 1e6; }

}  // namespace kingdom
