#pragma once

#include <string>
#include <vector>

#include "engine/Sprite.h"
#include "screen/AnimatedLayout.h"

namespace kingdom {

struct PrayedResource;

/// What a prayer has brought falls down and flies to where the main screen shows the player's stock. The more luck, the
/// more of it. It takes itself away when it has ended.
class DropSacrificeAnim : public Node {
 public:
  /// Resources are multiplied by 1, 2, 5 or 10.
  DropSacrificeAnim(int type, std::int64_t multiple);

  /// How many pieces fall; none for another multiple.
  static int pieces(std::int64_t multiple);
  void start();

 private:
  void flyOff();

  struct Ui : AnimatedLayout {
    Ui();
    std::vector<std::unique_ptr<Outlet<Node>>> places;
  } ui;
  const int type;
  const std::int64_t multiple;
  std::vector<Ref<Sprite>> drops;
};

}  // namespace kingdom
