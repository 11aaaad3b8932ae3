#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// The game's wait indicator over a node, from a request to its answer. It also ends when the node leaves the stage and
/// after the longest wait, since not every refusal is told.
class WaitGuard {
 public:
  static constexpr double longestWait = 15;

  /// How the game shows its indicator over a node, and takes it away.
  struct Indicator {
    std::function<Value(Node& over)> show;
    std::function<void(const Value& shown)> remove;
  };

  WaitGuard() : WaitGuard(Value(), Value()) {}
  /// With the numbers that some screens give the game for the indicator.
  WaitGuard(Value first, Value second);
  explicit WaitGuard(Indicator indicator) : indicator(std::move(indicator)) {}
  WaitGuard(const WaitGuard&) = delete;
  WaitGuard& operator=(const WaitGuard&) = delete;
  ~WaitGuard() { end(); }

  void begin(Node& over, double longest = longestWait);
  void end();
  bool isWaiting() const { return sign && sign->getParent(); }

 private:
  Ref<Node> sign;
  Indicator indicator;
};

}  // namespace kingdom
