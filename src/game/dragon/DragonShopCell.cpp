/*
 * Draws one item of the dragon shop with its price, purchase limit and buy button. The cell
 * doesn't buy anything itself: it passes its goods and the place of its icon to the `buy` function
 * that came with them. build() sets the handlers once, and they read `goods` when used, so
 * refresh() only has to replace it.
 */
#include "game/dragon/DragonShopCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/PressTip.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

std::int64_t DragonGoods::most() const { return entry->getBuyCount(held, entry->m_value_item_num); }

void DragonShopCell::build() {
  CustomUtility::LoadUi(ui, *this);
  // The icon's origin is given in world coordinates, since the receiver doesn't know the cell's
  // own.
  ui.m_btnGet.on([this] { goods.buy(goods, ui.m_iconNode->convertToWorldSpace({})); });
  addChild(make<PressTip>(
      ui.m_touchlayer, [this] { return createItemBubble(goods.entry->m_item_id); }, nullptr,
      PressTip::Place::AboveFinger));
}

void DragonShopCell::refresh(const DragonGoods& shown) {
  goods = shown;
  const SellItemInfo& entry = *goods.entry;
  showIcon(*ui.m_iconNode, {{qualityFrame(5), 80}, {itemPicture(entry.m_item_id), 76}});
  ui.m_itemName->setString(itemText(entry.m_item_id, "name"));
  ui.m_expTxt->setString("");
  ui.m_itemPrice->setString(CC_ITOA_K(static_cast<double>(entry.m_value_item_num)));
  // The entry has the paying item as a number and the constant is text, hence the conversion. Any
  // item other than the crystal gets the red picture.
  const bool isCrystal = std::to_string(entry.m_value_item) == dragonCrystal;
  ui.m_priceLogBlue->setVisible(isCrystal);
  ui.m_priceLogRed->setVisible(!isCrystal);

  const PurchaseLimit limit = readBy({MSG_TOOL_CHANGE}, [sold = goods.entry] { return sold->limit(); });
  ui.m_buyTxt->setVisible(false);
  ui.m_buyCountBg->setVisible(bool(limit));
  ui.m_buyCountTxt->setVisible(bool(limit));
  ui.m_buyCountTxt->setString(limit.text());
  // At a price of 30, a player who holds 29 can't buy. With 30 held and at least one purchase left
  // the button is on, unless a request for this entry is under way.
  ui.m_btnGet->setEnabled(limit.left() > 0 && goods.held >= entry.m_value_item_num && !isAsked(entry.m_id));
}

}  // namespace kingdom
