#pragma once

#include <functional>
#include <string>

#include "screen/WaitGuard.h"

namespace kingdom {

/// Brings the player of a screen to the dragons that it offers: pieces become an egg, which is used at once. One egg is
/// made at a time.
class EggMaker : public Node {
 public:
  /// `isOffered` tells whether the screen shows a kind as one to get. Its egg is used wherever the pieces became one.
  explicit EggMaker(std::function<bool(const std::string& baseId)> isOffered);

  /// Makes the egg of a kind, or shows where to get the dragon while pieces are short.
  void obtain(std::string baseId);
  /// The screen shows the dragons as they are now, so another egg can be made.
  void end() { wait.end(); }

 private:
  void useEggOf(const std::string& pieceId);

  std::function<bool(const std::string& baseId)> isOffered;
  std::string making;  ///< the kind whose egg was asked for last
  WaitGuard wait;
};

}  // namespace kingdom
