#pragma once

#include <set>

#include "game/Vip/VipStoreItemCell.h"
#include "screen/ListView.h"

namespace kingdom {

/// The groups of one tab of the SVIP store.
class VipStoreList : public ListView<VipStoreItemCell, VipStoreRow> {
 public:
  using ListView::ListView;

  /// Keeps the place of the list, and what the player has closed.
  void showGroups(std::vector<VipStoreGroup> shown);
  void openAll() { closed.clear(); }
  /// Puts the group of a level at the top, if there is enough below it.
  void scrollTo(std::int64_t level);

  std::function<void(const Ref<SellItemInfo>& entry, std::int64_t groupLevel, Point from)> bought;

 private:
  void toggle(std::int64_t level);

  std::vector<VipStoreGroup> groups;
  std::set<std::int64_t> closed;
};

}  // namespace kingdom
