#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"

namespace kingdom {

struct Reward;

/// A reward with its count below.
class DragonWorldCupShareRewardCell : public TableViewCell {
 public:
  static constexpr Size size{108, 110};

  DragonWorldCupShareRewardCell();
  void refresh(const Reward& reward);

 private:
  Ref<Node> icon;
  Ref<Label> count;
};

}  // namespace kingdom
