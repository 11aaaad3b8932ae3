#include "game/CommonPopup/itemGetRules.h"

#include "game/utility/tables.h"

namespace kingdom {

namespace {

/// Whether a list names an id, and not only a longer one around it: "211508|77" names 77 but not 2115.
bool names(std::string_view list, std::string_view id) {
  const auto isDigit = [&](std::size_t at) { return at < list.size() && list[at] >= '0' && list[at] <= '9'; };
  for (auto at = list.find(id); at != std::string_view::npos; at = list.find(id, at + 1)) {
    if (!(at > 0 && isDigit(at - 1)) && !isDigit(at + id.size())) return true;
  }
  return false;
}

/// The last row that names the item. Without one, a row that only holds its digits will do.
Value rowOf(const std::string& itemId, const Value& staffGet) {
  if (itemId.empty()) return {};
  Value named;
  Value similar;
  for (const auto& [id, row] : ipairs4ScatteredT(staffGet)) {
    const std::string listed = row["item_id"].text();
    if (listed.find(itemId) != std::string::npos) (names(listed, itemId) ? named : similar) = row;
  }
  return named ? named : similar;
}

}  // namespace

std::optional<ItemSources> findItemSources(const std::string& itemId, const Value& staffGet, const Value& methods,
                                           bool hasHeroWheel) {
  const Value row = rowOf(itemId, staffGet);
  if (!row || methods.empty()) return std::nullopt;
  ItemSources sources{.desc = row["desc"].text()};
  for (const auto& id : splitString(row["method"].text(), "|")) {
    const Value& method = methods[id];
    if (!method) continue;
    const ItemWay way{static_cast<ItemGetType>(method["type"].integer()), method["icon"].text(), method["desc"].text(),
                      method["para1"].text(), method["para2"].text()};
    if (way.type == ItemGetType::GoldExchange && !way.para1.empty()) {
      sources.packs = way.para1;
    } else if (way.type != ItemGetType::HeroGetRolate || hasHeroWheel) {
      sources.ways.push_back(way);
    }
  }
  return sources;
}

}  // namespace kingdom
