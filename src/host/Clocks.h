#pragma once

#include <cstdint>

#include "engine/Engine.h"

namespace kingdom {

/// The game's clocks. They run with the engine and can be set apart.
class Clocks {
 public:
  std::int64_t serverSeconds() const { return static_cast<std::int64_t>(server + passed()); }
  std::int64_t worldSeconds() const { return static_cast<std::int64_t>(world + passed()); }
  std::int64_t milliseconds() const { return static_cast<std::int64_t>((exact + passed()) * 1000); }

  void set(double seconds) {
    setServer(seconds);
    setWorld(seconds);
    setMilliseconds(seconds * 1000);
  }
  void setServer(double seconds) { server = seconds - passed(); }
  void setWorld(double seconds) { world = seconds - passed(); }
  void setMilliseconds(double value) { exact = value / 1000 - passed(); }

 private:
  static double passed() { return engine().elapsed(); }

  static constexpr double start = 1'700'000'000;
  double server = start;
  double world = start;
  double exact = start;
};

}  // namespace kingdom
