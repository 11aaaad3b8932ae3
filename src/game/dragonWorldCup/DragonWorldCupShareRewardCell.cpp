/*
 * Places an icon and, below it, a count label in the middle of a fixed-size cell, then has
 * LibaoCommonFunc fill both from the reward on each refresh.
 */
#include "game/dragonWorldCup/DragonWorldCupShareRewardCell.h"

#include "game/LiBao/LibaoCommonFunc.h"

namespace kingdom {

DragonWorldCupShareRewardCell::DragonWorldCupShareRewardCell() : icon(add(make<Node>())), count(add(make<Label>())) {
  icon->setPosition(size.width / 2, 65);
  count->setAnchorPoint({0.5, 0.5});
  count->setPosition(size.width / 2, 12);
}

void DragonWorldCupShareRewardCell::refresh(const Reward& reward) {
  LibaoCommonFunc::createRewardItemInfo(reward, {.icon = *icon, .side = 80, .count = count, .hasTip = true});
}

}  // namespace kingdom
