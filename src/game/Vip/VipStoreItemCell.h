#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/Vip/vipStoreGroups.h"
#include "screen/Layout.h"

namespace kingdom {

/// A group of the store's list, which the player opens and closes.
struct VipStoreRow {
  VipStoreGroup group;
  bool isOpen = true;
  std::function<void()> toggled;
  std::function<void(const Ref<SellItemInfo>& entry, std::int64_t groupLevel, Point from)> buy;
};

/// A header with a line for each entry below it.
class VipStoreItemCell : public TableViewCell {
 public:
  static constexpr double headerHeight = 53;
  static constexpr Size entrySize{640, 110};
  static Size sizeOf(const VipStoreRow& row);

  void build();
  void refresh(const VipStoreRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_VipStoreLineCell.ccbi", {.groups = {11, 500}}) {}
    OUTLET(Label, line_title);
    OUTLET(Node, m_itemList);
    OUTLET(Node, m_turnSign);
    OUTLET(Node, m_touchlayer);
  } ui;
  VipStoreRow row;
};

/// What an entry is called, and what the game's tables and the store say about it.
std::string vipEntryName(const SellItemInfo& entry);
std::string vipEntryDescription(const SellItemInfo& entry);

}  // namespace kingdom
