/*
 * Turns a pack's record into lists of items to show and a line of text about them.
 * readPackContents() keeps the lists as text, and readItemList() parses them when one is asked
 * for. getGoldItemList() joins these lists from the bottom up, inserting later parts at the front,
 * and its order of steps decides which items get which colour.
 */
#include "game/LiBao/packItems.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/activity/FestivalStore/FestivalStoreController.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

constexpr int bestShine = 5;

/// "2|1" marks two items with the best colour and one with the next.
void shine(std::vector<ItemData>& items, std::string_view runs) {
  auto next = items.begin();
  int color = bestShine;
  for (const auto& run : fields(runs)) {
    // Colours run from 5 down to 0, so a seventh run has none left.
    if (color < 0) return;
    // Held to the items that remain: "2|9" on four items gives colours 5, 5, 4, 4. A run of 0
    // marks nothing but still uses up its colour.
    const auto count = std::clamp<std::int64_t>(wholeNumber(run[0]), 0, items.end() - next);
    for (const auto end = next + count; next != end; ++next) next->shine = color;
    --color;
  }
}

/// What a festival adds to a pack.
std::vector<ItemData> festivalItems(const std::string& productId) {
  auto items = FestivalStoreController::getActExtraItemData(productId);
  for (auto& item : items) item.shine = bestShine;
  return items;
}

}  // namespace

PackContents readPackContents(const Value& record) {
  PackContents pack{
      .id = record["id"].text(),
      .productId = record["product_id"].text(),
      .gold = record["gold_doller"].integer(),
      .item = record["item"].text(),
      .equipment = record["equipment"].text(),
      .shines = record["para3"].text(),
      .slogan = record["slogan"].text(),
  };
  for (const auto& option : record["options"].items()) pack.options.push_back(option.text());
  return pack;
}

std::vector<ItemData> LibaoCommonFunc::readItemList(std::string_view text, ItemData::Type type) {
  std::vector<ItemData> items;
  for (const auto& entry : fields(text)) {
    if (entry[0].empty()) continue;
    items.push_back({type, entry[0], entry.size() > 1 ? wholeNumber(entry[1], 1) : 1});
  }
  // "200101;3|200102" comes out as one 200102, then three 200101.
  std::ranges::reverse(items);
  return items;
}

std::vector<ItemData> LibaoCommonFunc::getGoldItemList(const PackContents& pack, bool hasShines) {
  std::vector<ItemData> items = readItemList(pack.equipment, ItemData::Equipment);
  std::ranges::move(readItemList(pack.item), std::back_inserter(items));
  // Must happen before anything is put in front: the runs count from the first piece of equipment,
  // and the festival's items bring their own shine.
  if (hasShines) shine(items, pack.shines);
  const auto extras = festivalItems(pack.productId);
  items.insert(items.begin(), extras.begin(), extras.end());
  if (pack.options.empty()) return items;

  const auto options = getGroupItemList(pack);
  const int chosen = getGroupIndexById(pack.id);
  ItemData group{.type = ItemData::Group};
  // The choice is counted from 1. With 0 or a number beyond the options the group stays empty, but
  // its line is still inserted at the top.
  if (chosen > 0 && chosen <= std::ssize(options)) group.groupItemList = options[static_cast<std::size_t>(chosen - 1)];
  items.insert(items.begin(), group);
  return items;
}

std::vector<std::vector<ItemData>> LibaoCommonFunc::getGroupItemList(const PackContents& pack) {
  std::vector<std::vector<ItemData>> lists;
  for (const auto& option : pack.options) lists.push_back(readItemList(option));
  return lists;
}

double LibaoCommonFunc::goodsWorth(const PackContents& pack) {
  double worth = 0;
  // Equipment and options don't count. Three items at 100 and one at 50 are worth 350.
  for (const auto& item : readItemList(pack.item)) {
    worth += Value(CCCommonUtilsForLua::getPropById(item.itemId, "price")).number() * static_cast<double>(item.num);
  }
  return worth;
}

std::string LibaoCommonFunc::getItemLangDes(const PackContents& pack) {
  if (!pack.slogan.empty()) return getLang(pack.slogan);
  // Without a slogan, a pack that holds no goods gets no line, even if it brings gold.
  if (pack.item.empty()) return {};
  const double worth = goodsWorth(pack);
  return pack.gold > 0 || worth > 0 ? getLang("9000032", pack.gold, toInteger(worth)) : "";
}

}  // namespace kingdom
