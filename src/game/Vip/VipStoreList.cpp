/*
 * Turns the store's groups into list rows and remembers which groups the player has closed, by
 * level, so that this outlasts a refresh.
 */
#include "game/Vip/VipStoreList.h"

#include "screen/scrollToRow.h"

namespace kingdom {

void VipStoreList::showGroups(std::vector<VipStoreGroup> shown) {
  groups = std::move(shown);
  std::vector<VipStoreRow> rows;
  for (const auto& group : groups)
    rows.push_back({group, !closed.contains(group.level), [this, level = group.level] { toggle(level); }, bought});
  show(std::move(rows), getRows().empty() ? Offset::Start : Offset::Keep);
}

void VipStoreList::toggle(std::int64_t level) {
  // Erasing nothing means the group was open, so it is closed now.
  if (closed.erase(level) == 0) closed.insert(level);
  // Passes a copy, since showGroups moves its argument into groups.
  showGroups(std::vector(groups));
}

void VipStoreList::scrollTo(std::int64_t level) {
  const auto& rows = getRows();
  // Without a group of that very level, the first one in the list with a higher level is taken.
  const auto row = std::ranges::find_if(rows, [=](const VipStoreRow& shown) { return shown.group.level >= level; });
  scrollToRow(*this, static_cast<std::size_t>(row - rows.begin()));
}

}  // namespace kingdom
