#pragma once

#include "game/brotherhood/TreasureUi.h"
#include "game/brotherhood/mine.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// The treasure of the mine: it fills with the helps of friends, is dug by a tap, shows what was won and rests.
class MineBox : public Node {
 public:
  explicit MineBox(TreasureUi& ui);

  /// Looks at the state each second from now on.
  void watch();

 private:
  void look();
  void showRest(double seconds) const;
  void showHelps(const Mine& mine) const;

  void touch();
  void dig();
  void refuse();
  void celebrate(const Value& won);
  void showMultiple(int multiple);
  void burst(int multiple);
  void openRewards();
  void showExperience();

  TreasureUi& ui;
  Ref<Action> watching;
  int lock = 0;  ///< how many looks have to pass before the next tap counts
  Value won;
  WaitGuard wait;
};

}  // namespace kingdom
