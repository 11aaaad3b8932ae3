#pragma once

#include <functional>
#include <optional>

#include "game/city/productionQueues.h"
#include "game/equipment/NewEquip/ForgeLayout.h"

namespace kingdom {

/// Follows the queue on which the forge makes a piece of one group, and shows what is left of its time.
class ForgeProgress {
 public:
  explicit ForgeProgress(ForgeLayout& ui) : ui(ui) {}

  /// Looks whether the forge works on that group.
  bool follow(std::int64_t group);
  bool isRunning() const { return queue.has_value(); }
  /// To be called every second.
  void tick();
  std::function<void()> ended;

  /// Sparks over the forge for what it has begun to make, and those of its end.
  void showSparks();
  void showBurst();

 private:
  void removeSparks();

  ForgeLayout& ui;
  std::optional<ProductionQueue> queue;
  Ref<Node> smoke;
  Ref<Node> burst;
  std::optional<double> centre;  ///< the height of the middle sparks in the layout
};

}  // namespace kingdom
