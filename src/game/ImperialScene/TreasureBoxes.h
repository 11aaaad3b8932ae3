#pragma once

#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// Puts the branch city's treasure boxes on the city's map, each on the middle of a way of its own.
class TreasureBoxes : public Node {
 public:
  explicit TreasureBoxes(Ref<Node> map);

 private:
  void refresh();

  Ref<Node> map;
  std::vector<Ref<Node>> shown;
};

}  // namespace kingdom
