/*
 * Draws one group of the SVIP store's list: a header that opens and closes the group and, while it
 * is open, a line for each entry. The cell owns no decisions: a tap on the header calls the row's
 * toggled, and a tap on a line's button calls the row's buy with the entry, the group's level and
 * the place of its icon. The lines are made anew on each refresh, while the header's layout and
 * tap area are set up once in build.
 */
#include "game/Vip/VipStoreItemCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/Vip/VipStoreController.h"
#include "game/utility/numberTexts.h"
#include "screen/PressTip.h"
#include "screen/TapTracker.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// How far a finger may go that opens a group or reads a tip.
const double slip = std::sqrt(150);

std::string experienceText(const SellItemInfo& entry) { return getLang("9400874") + ":" + std::to_string(entry.m_exp); }

/// One entry of a group.
class ItemSellcell : public Node {
 public:
  ItemSellcell(const Ref<SellItemInfo>& entry, const VipStoreRow& row) {
    CustomUtility::LoadUi(ui, *this);
    setContentSize(VipStoreItemCell::entrySize);
    showWhat(*entry);
    ui.m_expTxt->setString(experienceText(*entry));
    ui.m_itemPrice->setString(CC_ITOA_K(static_cast<double>(entry->m_value1)));
    // The store's level is read when the line is made, so a change of level shows only after the
    // list is refreshed. An entry that isAsked reports stays disabled even where its state would
    // allow buying.
    VipStoreState state = vipStoreState(*entry, row.group.level, VipStoreController::storeLevel());
    state.canBuy &= !isAsked(entry->m_id);
    showState(state);
    // The callback and level are copied because row is just a reference to data that the next
    // refresh replaces. The icon's place is read at the tap, as the list may have scrolled since.
    ui.m_btnGet.on([this, entry, buy = row.buy, level = row.group.level] {
      buy(entry, level, ui.m_iconNode->convertToWorldSpace({}));
    });
  }

 private:
  void showWhat(const SellItemInfo& entry) {
    // Entries with m_type2 of 0 are plain items and use the common item display. The others are
    // privileges, drawn by hand as a picture of 76 within a frame of 80.
    if (entry.m_type2 == 0) {
      const ItemData item{.itemId = entry.m_item_id, .num = 1};
      return LibaoCommonFunc::createItemInfoShow(item, {.icon = *ui.m_iconNode, .side = 80, .name = ui.m_itemName});
    }
    showIcon(*ui.m_iconNode, {{qualityFrame(5), 80}, {itemPicture(entry.m_item_id), 76}});
    ui.m_itemName->setString(vipEntryName(entry));
  }

  void showState(const VipStoreState& state) {
    ui.m_btnGet->setEnabled(state.canBuy);
    ui.m_buyNode->setVisible(!state.isOwned);
    ui.m_buyTxt->setVisible(state.isOwned);
    ui.m_buyTxt->setString(getLang("9400880"));
    for (Node* badge : {&*ui.m_buyCountBg, static_cast<Node*>(&*ui.m_buyCountTxt)})
      badge->setVisible(!state.count.empty());
    ui.m_buyCountTxt->setString(state.count);
  }

  struct Ui : Layout {
    Ui() : Layout("Lua_VipStoreBuffCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_itemName);
    OUTLET(Label, m_expTxt);
    OUTLET(Node, m_buyNode);
    OUTLET(Label, m_itemPrice, m_buyNode);
    OUTLET(Label, m_buyTxt);
    OUTLET(ControlButton, m_btnGet, m_buyNode, "onGetClick");
    OUTLET(Node, m_buyCountBg);
    OUTLET(Label, m_buyCountTxt);
  } ui;
};

}  // namespace

std::string vipEntryName(const SellItemInfo& entry) { return itemText(entry.m_item_id, "name"); }

std::string vipEntryDescription(const SellItemInfo& entry) {
  return itemText(entry.m_item_id, "description") + "\n" + experienceText(entry);
}

// An open group of three entries is 53 + 3 * 110 = 383 high, a closed one 53.
Size VipStoreItemCell::sizeOf(const VipStoreRow& row) {
  const auto lines = row.isOpen ? static_cast<double>(row.group.entries.size()) : 0;
  return {entrySize.width, headerHeight + lines * entrySize.height};
}

void VipStoreItemCell::build() {
  CustomUtility::LoadUi(ui, *this);
  add(make<TapTracker>(TapLimit{.distance = slip, .wholeWay = true, .inside = true}))->addArea(ui.m_touchlayer, [this] {
    // A copy is called because toggling shows the list anew, which can overwrite row, and with it
    // the function, while it still runs.
    const auto toggle = row.toggled;
    toggle();
  });
}

void VipStoreItemCell::refresh(const VipStoreRow& shown) {
  row = shown;
  const Size size = sizeOf(row);
  setContentSize(size);
  // The origin is the cell's lower edge, so the header is raised by the height of the lines: 330
  // for three entries, 0 when closed.
  const double below = size.height - headerHeight;
  ui.nodeccb->setPositionY(below);
  ui.line_title->setString(getLang("9400879", row.group.level));
  ui.m_turnSign->setRotation(row.isOpen ? 0 : -90);
  ui.m_itemList->removeAllChildren();
  if (!row.isOpen) return;
  // The lines hang from the lower edge of the header, whatever place the layout gives them.
  double y = -ui.m_itemList->getPositionY();
  for (const auto& entry : row.group.entries) {
    const auto line = ui.m_itemList->add(make<ItemSellcell>(entry, row));
    // Lowered before use, so a line's origin is its lower edge: the first lies 110 below the
    // header's edge, the second 220.
    line->setPositionY(y -= entrySize.height);
    const auto tip = ui.m_itemList->add(make<PressTip>(
        line, [entry] { return createBubble(vipEntryName(*entry), vipEntryDescription(*entry)); }, nullptr,
        PressTip::Place::AboveFinger));
    tip->slip = slip;
  }
}

}  // namespace kingdom
