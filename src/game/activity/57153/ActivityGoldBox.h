#pragma once

#include "engine/Node.h"

namespace kingdom {

/// The angel who stands in the home city while the gold box lasts. Now and then it calls out, and a tap on it then
/// opens the box.
class ActivityGoldBox : public Node {
 public:
  /// The look of the city says where it stands.
  explicit ActivityGoldBox(std::int64_t race);

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  bool isRunning();
  void look();

  Ref<Node> box;
  Ref<Node> angel;
  Ref<Node> call;
  std::int64_t endTime = 0;
  std::int64_t nextCall = 0;
  Point press;
};

}  // namespace kingdom
