#pragma once

#include <string>
#include <vector>

#include "screen/Layout.h"

namespace kingdom {

/// The strip on which the winners at the gold box are named, again and again. It unfolds when it appears.
class GoldBoxFlySystem : public Node {
 public:
  explicit GoldBoxFlySystem(const std::vector<std::string>& notices);

 private:
  struct Ui : Layout {
    Ui() : Layout("GoldBoxFlySystem.ccbi") {}
    OUTLET(Node, m_bg);
    OUTLET(Node, m_container);
    OUTLET(Node, m_shakeSp);
    OUTLET(Node, m_btnClose);
  } ui;
};

}  // namespace kingdom
