#pragma once

#include <vector>

#include "game/hero/Hero.h"

namespace kingdom {

class HeroStarCell;

/// All places that a hero has for stars, side by side around the middle. Those of the stars that it has are lit.
class HeroStars : public Node {
 public:
  explicit HeroStars(const Hero& hero);
  /// Plays the light of a star that has just come.
  void shine(std::int64_t star);

 private:
  std::vector<Ref<HeroStarCell>> cells;
};

}  // namespace kingdom
