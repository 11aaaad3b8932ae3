#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// What the page of the lucky day offers for money: gift packs, or the bonus that the player has for one of them.
class LuckyDayPayCell : public Node {
 public:
  /// Null when there is nothing to buy and no bonus.
  static Ref<LuckyDayPayCell> create();
  LuckyDayPayCell();

 private:
  bool show();
  void showPacks();
  bool showBonus();
  void buy(const std::string& packId) const;

  Ref<Node> body;
};

}  // namespace kingdom
