#pragma once

#include "engine/Node.h"

namespace kingdom {

/// A shower of resource drops with its sound, for a reward that was just collected. It starts when it enters the scene
/// and takes itself away after three seconds.
class DropRdAni : public Node {
 public:
  /// The type is one of RewardType.
  static Ref<DropRdAni> create(int rewardType);
  std::string_view kind() const override { return "DropRdAni"; }

  /// Where the drops land: rows of one to seven, spread a little.
  static std::vector<Point> dropPoints();

 private:
  void onEnter() override;
  void drop(Point point);

  std::string cellName;
  std::string musicName;
};

}  // namespace kingdom
