#pragma once

#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/TableView.h"
#include "screen/Reward.h"

/// How the dragon world cup shows what can be won.
namespace kingdom {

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

/// Rewards under a heading.
struct PrizeBox {
  std::string heading;
  std::vector<Reward> reward;
};
/// Shows them below each other, in the stead of what the list held.
void showPrizeBoxes(ScrollView& list, const std::vector<PrizeBox>& boxes);

}  // namespace kingdom
