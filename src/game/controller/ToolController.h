#pragma once

#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/controller/SellItemInfo.h"

namespace kingdom {

/// What the layer adds to the game's item controller: suit stones and the list of what the shops sell.
class ToolController : public Singleton<ToolController> {
 public:
  /// Notes which items are suit stones.
  void initInLua();
  /// Their ids, in the game's order.
  const std::vector<std::string>& getStoneData() const { return stones; }
  /// Which stone composing this one yields; "" for none.
  static std::string getStoneNext(const std::string& itemId);
  /// Those that equipment of a level takes.
  std::vector<std::string> getFitStoneDataByEquipLevel(double level) const;

  /// Asks for the shop list. "ret.get.sell.item.msg" tells that it has arrived.
  static void startGetSellItems();
  /// What a shop sells. The records stay the same until the next list and show each purchase. Only the shops "10",
  /// "13", "17" and "18" are kept.
  std::vector<Ref<SellItemInfo>> getSellItemsByScaleType(const std::string& saleType) const;
  /// Null when the list has no such entry; of two with one id, the later counts.
  Ref<SellItemInfo> getShopItemData(const std::string& id) const;
  /// What may be bought daily may be bought again when a day has begun since the list came. False when none has.
  bool resetSellTimesByDayChange();

  void retGetSellItems(const Value& list);
  void retShopBuyTool(const Value& counts);
  /// The player leaves. The stones stay: they belong to the game's tables.
  void purgeShop() { goods.clear(); }

 private:
  std::vector<std::string> stones;
  std::vector<Ref<SellItemInfo>> goods;
  std::int64_t dayEnd = 0;  ///< of the day for which they tell what has been bought
};

}  // namespace kingdom
