#pragma once

#include <string>
#include <vector>

#include "CommonLib/FeatureLayer.h"
#include "Player.h"
#include "engine/Engine.h"
#include "host/ReferenceHost.h"

namespace kingdom {

/// Plays the whole layer without sense or mercy, the same game for the same seed. Every screen, event and push that is
/// registered takes part by itself.
class RandomPlayer {
 public:
  explicit RandomPlayer(std::uint64_t seed);
  ~RandomPlayer();

  void play(int steps);
  /// Closes everything and tells what is wrong: what stayed behind, and what was asked of the game in vain.
  std::vector<std::string> finish();

 private:
  void step();
  void touch();
  void answerServer();
  Value nonsense(int depth = 0);
  std::string name();
  Point point();
  template <class T>
  const T& one(const std::vector<T>& all) {
    return all[static_cast<std::size_t>(random.integer(0, static_cast<std::int64_t>(all.size()) - 1))];
  }

  Random random;
  Engine engine;
  ReferenceHost game;
  std::unique_ptr<FeatureLayer> layer;
  std::vector<std::string> faults;
  std::size_t timersAtRest = 0;
};

}  // namespace kingdom
