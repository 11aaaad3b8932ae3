#pragma once

#include <vector>

#include "engine/ScrollView.h"
#include "game/controller/EggController.h"

namespace kingdom {

/// The boxes that the score earns, with a bar of the layout that fills up to them and scrolls along.
class EggScoreStrip : public ScrollView {
 public:
  EggScoreStrip(Size size, const Ref<Node>& bar);

  /// Shows boxes and score as the server has told them last.
  void refresh();

 private:
  const Ref<Node> bar;
  const Ref<Node> cells;
  std::vector<EggBox> shown;
};

}  // namespace kingdom
