#pragma once

#include <string_view>

#include "game/LiBao/LibaoCommonFunc.h"

namespace kingdom {

/// What a pack of the gift store holds, and how it is told.
struct PackContents {
  std::string id;
  std::string productId;  ///< under which it is sold
  std::int64_t gold = 0;
  std::string item;                       ///< "id;count|id;count"
  std::string equipment;                  ///< the same
  std::vector<std::string> options = {};  ///< the same for each, of which the player takes one
  std::string shines = {};                ///< how many in a row have the best colour, the next, ...: "1|2"
  std::string slogan = {};                ///< id of a text about the pack
};
/// From a record of the game's shop.
PackContents readPackContents(const Value& record);

namespace LibaoCommonFunc {

/// Reads "id;count|id;count", the last first. An entry without a count is for one.
std::vector<ItemData> readItemList(std::string_view text, ItemData::Type type = ItemData::Goods);

/// What a pack shows, from the top: the option that the player has chosen, what a festival adds, equipment, goods.
std::vector<ItemData> getGoldItemList(const PackContents& pack, bool hasShines = false);
/// The goods of each option.
std::vector<std::vector<ItemData>> getGroupItemList(const PackContents& pack);
/// What the goods of a pack cost one by one, in gold.
double goodsWorth(const PackContents& pack);
/// The line about a pack: its slogan, or else its gold and what its goods are worth.
std::string getItemLangDes(const PackContents& pack);

}  // namespace LibaoCommonFunc

}  // namespace kingdom
