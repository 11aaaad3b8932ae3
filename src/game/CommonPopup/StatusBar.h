#pragma once

#include "engine/Label.h"
#include "screen/Countdown.h"

namespace kingdom {

/// Shows in a bar and a text how long a status still runs, with sparks where the bar ends. The place that it stands in
/// is hidden while the status does not run.
class StatusBar : public Node {
 public:
  StatusBar(Ref<Node> bar, Ref<Node> rightEnd, Ref<Label> text);
  void show(const TimeLeft& time);

 private:
  Ref<Node> bar;
  Ref<Node> rightEnd;  ///< rounds off a full bar
  Ref<Label> text;
};

}  // namespace kingdom
