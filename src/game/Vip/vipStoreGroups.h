#pragma once

#include <vector>

#include "game/controller/SellItemInfo.h"

namespace kingdom {

/// What the SVIP store sells from one of its levels on.
struct VipStoreGroup {
  std::int64_t level = 0;
  std::vector<Ref<SellItemInfo>> entries;
};

/// Items are sold on some levels: what can be bought now stands under the store's own level, what later ones bring
/// under theirs.
std::vector<VipStoreGroup> vipGoods(const std::vector<Ref<SellItemInfo>>& entries, std::int64_t storeLevel);
/// Privileges stand under the level that they belong to. One that is off sale is listed when the player has it.
std::vector<VipStoreGroup> vipPrivileges(const std::vector<Ref<SellItemInfo>>& entries);

/// What the row of an entry lets the player do.
struct VipStoreState {
  bool canBuy = false;
  bool isOwned = false;  ///< a privilege that can't be bought again
  std::string count;     ///< purchases out of those allowed; "" for no limit
};
VipStoreState vipStoreState(const SellItemInfo& entry, std::int64_t groupLevel, std::int64_t storeLevel);

/// A lasting bonus that the store sells, in one or more pieces.
struct VipPrivilege {
  std::string name;     ///< id of the text
  double value = 0;     ///< of the pieces that the player has
  bool isFlat = false;  ///< otherwise it is a percentage
  double rank = 0;
};
/// In the order of their ranks. `rows` is the game's table of them.
std::vector<VipPrivilege> ownedPrivileges(const std::vector<Ref<SellItemInfo>>& entries, const Value& rows);

}  // namespace kingdom
