#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace kingdom {

/// How far the player is as a VIP, and what the pages of the levels are. They are counted from 1: ten VIP levels, then
/// those SVIP levels that the game shows.
struct VipStanding {
  bool isSvip = false;
  std::int64_t level = 0;      ///< of the one kind or the other
  std::int64_t showLevel = 0;  ///< up to which SVIP levels are shown, and one more
  std::int64_t points = 0;
  std::int64_t needed = 0;  ///< for the next level

  int pages() const;
  /// Levels of the player's own kind.
  int marks() const;
  int ownPage() const;
  bool hasReachedNext() const { return points >= needed; }
};

inline constexpr int vipLevels = 10;

VipStanding readVipStanding();

/// The row of the game's table for a page.
std::string vipRow(std::int64_t page);
/// The privileges of a page, in their order, by the fields of its row. One of them may be the SVIP store.
std::vector<std::string> vipPrivilegeKeys(int page);
inline constexpr const char* vipStoreKey = "vip_store";

}  // namespace kingdom
