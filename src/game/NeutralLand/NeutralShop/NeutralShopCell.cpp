/*
 * Shows one article of the shop and passes a tap on to whoever supplied it. build() prepares the
 * fixed parts once; refresh() copies the goods and derives price, limit and button from them.
 */
#include "game/NeutralLand/NeutralShop/NeutralShopCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

std::int64_t NeutralGoods::most() const { return entry->getBuyCount(score, entry->m_value1); }

void NeutralShopCell::build() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_buyTxt->setVisible(false);
  ui.m_expTxt->setString("");
  // `goods.buy` is empty before the first refresh(). The icon's place in the world goes along as
  // the starting point.
  ui.m_btnGet.on([this] { goods.buy(goods, ui.m_iconNode->convertToWorldSpace({})); });
}

void NeutralShopCell::refresh(const NeutralGoods& shown) {
  goods = shown;
  const SellItemInfo& entry = *goods.entry;
  showIcon(*ui.m_iconNode, {{qualityFrame(5), 80}, {itemPicture(entry.m_item_id), 76}});
  ui.m_itemName->setString(itemText(entry.m_item_id, "name"));
  ui.m_itemPrice->setString(CC_ITOA_K(static_cast<double>(entry.m_value1)));
  const PurchaseLimit limit{entry.m_buy_times_refresh_count, entry.m_totalBuy};  // until there are new goods
  ui.m_buyCountBg->setVisible(bool(limit));
  ui.m_buyCountTxt->setVisible(bool(limit));
  ui.m_buyCountTxt->setString(limit.text());
  // Needs purchases left, a score that covers one piece, and no pending isAsked() for this entry.
  ui.m_btnGet->setEnabled(limit.left() > 0 && goods.score >= entry.m_value1 && !isAsked(entry.m_id));
}

}  // namespace kingdom
