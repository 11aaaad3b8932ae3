#pragma once

#include "game/brotherhood/TreasureUi.h"

namespace kingdom {

/// Explains the screen of the mine: bubbles point at its parts, which stay lit while the rest is dim. It lies in front
/// of everything, and any touch ends it.
class TreasureIntroduction : public Node {
 public:
  explicit TreasureIntroduction(TreasureUi& ui);

  bool onTouchBegan(Point) override { return true; }
  void onTouchEnded(Point) override;

 private:
  struct Part;
  void explain(const Part& part);

  TreasureUi& ui;
  Ref<Node> helpFire;
};

}  // namespace kingdom
