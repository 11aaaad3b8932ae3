#pragma once

#include <optional>

#include "game/Vazad6/TrainingLayout.h"
#include "game/city/productionQueues.h"
#include "screen/ClippedBar.h"

namespace kingdom {

/// The training that runs already when the screen opens. It takes the place of the buttons for a new one.
class TrainingQueuePanel {
 public:
  explicit TrainingQueuePanel(TrainingLayout& ui) : ui(ui) {}

  void watch(std::int64_t queueType);
  bool isWatching() const { return queue.has_value(); }
  /// Shows what is left. The screen goes when the training ends.
  void tick();
  /// Ends it for gold.
  void hurry();

 private:
  std::int64_t price() const;

  TrainingLayout& ui;
  std::int64_t queueType = 0;
  std::optional<ProductionQueue> queue;
  ClippedBar bar;
};

}  // namespace kingdom
