#include "game/Vip/VipStoreList.h"

namespace kingdom {

void VipStoreList::showGroups(std::vector<VipStoreGroup> shown) {
  groups = std::move(shown);
  std::vector<VipStoreRow> rows;
  for (const auto& group : groups)
    rows.push_back({group, !closed.contains(group.level), [this, level = group.level] { toggle(level); }, bought});
  show(std::move(rows), getRows().empty() ? Offset::Start : Offset::Keep);
}

void VipStoreList::toggle(std::int64_t level) {
  if (closed.erase(level) == 0) closed.insert(level);
  showGroups(std::vector(groups));
}

void VipStoreList::scrollTo(std::int64_t level) {
  double above = 0;
  for (const auto& row : getRows()) {
    if (row.group.level >= level) break;
    above += VipStoreItemCell::sizeOf(row).height;
  }
  setContentOffset({0, minContainerOffset().y + above});
  clampOffset();
}

}  // namespace kingdom
