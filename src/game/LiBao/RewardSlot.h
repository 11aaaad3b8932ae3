#pragma once

#include <string>
#include <vector>

#include "game/LiBao/LibaoCommonFunc.h"
#include "screen/Layout.h"

namespace kingdom {

/// One of the places that the layout of a row has for its rewards. One without a reward is hidden.
///
///     RewardSlot slots[2] = {{*this, "m_node1", "m_iconNode1", "m_label1"}, ...};
///     for (std::size_t i = 0; i < std::size(ui.slots); ++i) ui.slots[i].show(rewards, i, 90);
struct RewardSlot {
  RewardSlot(Layout& ui, const std::string& group, const std::string& icon, const std::string& count)
      : group(ui, group), icon(ui, icon, this->group), count(ui, count, this->group) {}

  /// With a bubble about what a finger rests on.
  void show(const std::vector<Reward>& rewards, std::size_t index, double side) {
    group->setVisible(index < rewards.size());
    if (index >= rewards.size()) return icon->removeAllChildren();
    LibaoCommonFunc::createRewardItemInfo(rewards[index],
                                          {.icon = *icon, .side = side, .count = count, .hasTip = true});
  }

  Outlet<Node> group;
  Outlet<Node> icon;
  Outlet<Label> count;
};

}  // namespace kingdom
