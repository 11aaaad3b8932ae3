/*
 * Keeps three clocks as offsets from the engine's elapsed time, in microseconds, so that they
 * advance without being updated and setting one leaves the others alone.
 */
#pragma once

#include <cstdint>

#include "engine/Engine.h"
#include "engine/Time.h"

namespace kingdom {

/// The game's clocks. They run with the engine and can be set apart.
class Clocks {
 public:
  std::int64_t serverSeconds() const { return (server + passed()) / second; }
  std::int64_t worldSeconds() const { return (world + passed()) / second; }
  std::int64_t milliseconds() const { return (exact + passed()) / 1000; }

  void set(double seconds) {
    setServer(seconds);
    setWorld(seconds);
    setMilliseconds(seconds * 1000);
  }
  // Set to 500 seconds when 20 have passed, the field holds 480; five seconds later the clock
  // reads 480 + 25 = 505.
  void setServer(double seconds) { server = toMicroseconds(seconds) - passed(); }
  void setWorld(double seconds) { world = toMicroseconds(seconds) - passed(); }
  void setMilliseconds(double value) { exact = toMicroseconds(value / 1000) - passed(); }

 private:
  static Microseconds passed() { return toMicroseconds(engine().elapsed()); }

  static constexpr Microseconds second = 1'000'000;
  static constexpr Microseconds start = 1'700'000'000 * second;
  Microseconds server = start;
  Microseconds world = start;
  Microseconds exact = start;
};

}  // namespace kingdom
