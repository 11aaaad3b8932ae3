#pragma once

#include <cstdint>
#include <string>

#include "engine/geometry.h"

namespace kingdom {

/// Where an event stands. In lists the running ones come first.
enum class ActivityStage { Running = 1, Coming = 2, Preparing = 3 };

/// Below 0 there is nothing to count down: no limit, over, or a group of events.
struct StageAndTime {
  ActivityStage stage = ActivityStage::Running;
  std::int64_t left = -1;  ///< seconds until it starts or ends

  friend bool operator==(const StageAndTime&, const StageAndTime&) = default;
};

/// An event without start and end has no limit.
StageAndTime stageAt(std::int64_t now, std::int64_t start, std::int64_t end);

/// What a list says of it: in progress, over, or the time left.
std::string stageText(const StageAndTime& now);

/// The colour of that text. `unknown` is for a stage that only a newer game knows.
Color stageColor(ActivityStage stage, Color unknown = colors::white);

}  // namespace kingdom
