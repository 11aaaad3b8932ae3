#pragma once

#include <array>

#include "screen/ClippedBar.h"

namespace kingdom {

/// How strong an army is beside the strongest: three bars that glide to the next army's values.
class AttributeBars : public Node {
 public:
  static constexpr std::size_t count = 3;
  using Parts = std::array<double, count>;  ///< from 0 to 1

  /// The bars and their backs, which all grow up to the same width.
  AttributeBars(std::array<Ref<Node>, count> bars, std::array<Ref<Node>, count> backs, double fullWidth);
  void show(const Parts& parts);
  void glideTo(const Parts& parts);

 private:
  std::array<ClippedBar, count> bars;
  std::array<Ref<Node>, count> backs;
  double fullWidth;
  Parts shown{};
};

}  // namespace kingdom
