#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/controller/EggController.h"
#include "screen/Layout.h"
#include "screen/RewardDetails.h"

namespace kingdom {

/// A box that a score earns. A tap takes it, or shows what is in it.
class EggRhexisBoxCell : public Node {
 public:
  EggRhexisBoxCell(const EggBox& box, std::int64_t place);

 private:
  void refresh();
  void tap() const;
  bool isEarned() const;

  struct Ui : Layout {
    Ui() : Layout("EggRhexisBoxCell.ccbi") {}
    OUTLET(Sprite, m_rewardSp);
    OUTLET(Label, m_numLabel);
  } ui;
  const EggBox box;
  const std::int64_t place;
  std::string closedPicture;
  Value rewards;  ///< nothing until the game knows them
};

}  // namespace kingdom
