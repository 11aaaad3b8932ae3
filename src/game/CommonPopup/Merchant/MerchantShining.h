#pragma once

#include <array>

#include "engine/Sprite.h"

namespace kingdom {

/// A glow around something fine, with a light that sweeps over it and perhaps sparks. Its position is the middle.
///
///     const auto glow = add(make<MerchantShining>(Color{251, 183, 40}, Size{610, 118}));
///     glow->showEff2(true);
class MerchantShining : public Node {
 public:
  enum Kind { Plain = 0, Wide = 1 };
  MerchantShining(Color color, Size size, Kind kind = Plain);

  void setShineColor(Color color);
  /// From 0 to 255.
  void setShineAlpha(int alpha);
  /// Sparks above the glow, or none.
  void showEff2(bool show, double scale = 1);
  /// Lets the light sweep, as it does from the start, or rest.
  void startPlay(bool play);

 private:
  std::array<Ref<Sprite>, 4> halves;  ///< those that the game has the picture for
  Ref<Node> light;
  Ref<Node> sparks;
  bool isPlaying = true;
};

}  // namespace kingdom
