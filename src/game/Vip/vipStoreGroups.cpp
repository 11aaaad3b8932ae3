/*
 * Sorts the entries of a store into groups by level and works out what a row lets the player do.
 * vipGoods and vipPrivileges take the same kind of list and split it by m_type2, so no entry lands
 * in both. Their groups come in ascending level, with the entries in the order they were given.
 * ownedPrivileges instead merges privileges that share a name into one line.
 */
#include "game/Vip/vipStoreGroups.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "screen/fields.h"

namespace kingdom {

namespace {

bool isPrivilege(const SellItemInfo& entry) { return entry.m_type2 != 0; }

bool isListed(const SellItemInfo& privilege) { return privilege.m_onsale != 0 || privilege.m_totalBuy > 0; }

class Groups {
 public:
  void add(std::int64_t level, const Ref<SellItemInfo>& entry) { byLevel[level].push_back(entry); }
  std::vector<VipStoreGroup> all() const {
    std::vector<VipStoreGroup> groups;
    for (const auto& [level, entries] : byLevel) groups.push_back({level, entries});
    return groups;
  }

 private:
  std::map<std::int64_t, std::vector<Ref<SellItemInfo>>> byLevel;
};

}  // namespace

std::vector<VipStoreGroup> vipGoods(const std::vector<Ref<SellItemInfo>>& entries, std::int64_t storeLevel) {
  Groups groups;
  for (const auto& entry : entries) {
    const auto levels = listOf(entry->m_svip_shop_level, "|");  // one from which on it is sold, or the first and last
    if (isPrivilege(*entry) || levels.empty()) continue;
    const std::int64_t first = wholeNumber(levels.front());
    // Goods with levels "5|8" stand under 5 while the store is at 3, under 6 when it is at 6, and
    // are gone at 9. With a single level there is no end.
    const bool isOver = levels.size() > 1 && storeLevel > wholeNumber(levels[1]);
    if (!isOver) groups.add(std::max(first, storeLevel), entry);
  }
  return groups.all();
}

std::vector<VipStoreGroup> vipPrivileges(const std::vector<Ref<SellItemInfo>>& entries) {
  Groups groups;
  for (const auto& entry : entries) {
    // NAN as the fallback tells an unreadable level from a real 0, so such an entry is left out.
    const double level = toNumber(entry->m_svip_shop_level, NAN);
    if (isPrivilege(*entry) && !std::isnan(level) && isListed(*entry)) groups.add(toInteger(level), entry);
  }
  return groups.all();
}

VipStoreState vipStoreState(const SellItemInfo& entry, std::int64_t groupLevel, std::int64_t storeLevel) {
  if (storeLevel < groupLevel) return {};
  const bool isLeft = entry.getBuyCount() > 0;
  // A privilege with no purchase left counts as owned, so canBuy and isOwned are never both true.
  if (isPrivilege(entry)) return {.canBuy = isLeft, .isOwned = !isLeft};
  const PurchaseLimit limit = entry.limit();
  return {.canBuy = isLeft, .count = limit ? limit.text() : ""};
}

std::vector<VipPrivilege> ownedPrivileges(const std::vector<Ref<SellItemInfo>>& entries, const Value& rows) {
  std::map<std::string, Value> byItem;
  for (const auto& row : rows.entries()) byItem[row.second["item_id"].text()] = row.second;

  std::vector<VipPrivilege> lines;
  for (const auto& entry : entries) {
    const auto row = byItem.find(entry->m_id);
    // Narrower than isPrivilege: other values of m_type2 than 1 add no line here.
    if (entry->m_type2 != 1 || row == byItem.end() || !isListed(*entry)) continue;
    const std::string name = row->second["name"].text();
    const double rank = toNumber(row->second["rank"].text(), 1);
    auto line = std::ranges::find(lines, name, &VipPrivilege::name);
    if (line == lines.end()) line = lines.insert(lines.end(), {.name = name, .rank = rank});
    // A listed piece that the player lacks still makes the line but adds nothing: with pieces of 5
    // and 10, of which just the first was bought, the value is 5.
    if (entry->m_totalBuy > 0) line->value += row->second["buff_num"].number();
    line->isFlat = row->second["buff_type"].integer() == 1;
    line->rank = std::min(line->rank, rank);
  }
  std::ranges::stable_sort(lines, {}, &VipPrivilege::rank);
  return lines;
}

}  // namespace kingdom
