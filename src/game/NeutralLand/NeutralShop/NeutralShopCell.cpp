#include "game/NeutralLand/NeutralShop/NeutralShopCell.h"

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
  ui.on("onGetClick", [this] { goods.buy(goods, ui.m_iconNode->convertToWorldSpace({})); });
}

void NeutralShopCell::refresh(const NeutralGoods& shown) {
  goods = shown;
  const SellItemInfo& entry = *goods.entry;
  showIcon(*ui.m_iconNode, {{qualityFrame(5), 80}, {itemPicture(entry.m_item_id), 76}});
  ui.m_itemName->setString(itemText(entry.m_item_id, "name"));
  ui.m_itemPrice->setString(CC_ITOA_K(static_cast<double>(entry.m_value1)));
  const std::int64_t limit = entry.m_buy_times_refresh_count;  // until there are new goods
  ui.m_buyCountBg->setVisible(limit > 0);
  ui.m_buyCountTxt->setVisible(limit > 0);
  ui.m_buyCountTxt->setString(std::to_string(entry.m_totalBuy) + "/" + std::to_string(limit));
  ui.m_btnGet->setEnabled((limit <= 0 || entry.m_totalBuy < limit) && goods.score >= entry.m_value1);
}

}  // namespace kingdom
