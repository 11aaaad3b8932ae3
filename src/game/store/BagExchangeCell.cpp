/*
 * Fills one row of a list of exchanges. build runs once and wires the buttons; refresh may run
 * again and again and puts another exchange into the same cell. The buttons work on the copy that
 * refresh keeps, so a tap concerns the exchange shown last.
 */
#include "game/store/BagExchangeCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/shop/PurchaseLimit.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

std::int64_t BagExchange::most() const { return affordable(PurchaseLimit{limit, bought}.left(), held, price); }

void BagExchangeCell::build() {
  CustomUtility::LoadUi(ui, *this);
  // Has to be read before refresh paints the price red for the first time, or the layout's own
  // colour would be lost.
  payable = ui.m_inBtnShowNum->getColor();
  // The price is never a reduced one.
  ui.m_inBtnGoldNum->setString("");
  ui.m_hotLineSpr1->setVisible(false);
  ui.m_buyBtn.on([this] { exchange.buy(exchange, ui.m_picNode->convertToWorldSpace({-55, -55})); });
  ui.m_buyBtnGray.on([] { hint(getLang("165106")); });
}

void BagExchangeCell::refresh(const BagExchange& shown) {
  exchange = shown;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  // One of the two buttons is visible at a time: with a limit of 5 and 5 bought it is the grey
  // one, with a limit of 0 the other.
  ui.m_buyBtn->setVisible(!exchange.isSoldOut());
  ui.m_buyBtn->setEnabled(!isAsked(exchange.shopId));
  ui.m_buyBtnGray->setVisible(exchange.isSoldOut());
  ui.m_numLabel->setVisible(exchange.limit > 0);
  ui.m_numLabel->setString(std::to_string(exchange.bought) + "/" + std::to_string(exchange.limit));
  ui.m_nameLabel->setString(nameById(exchange.itemId));
  ui.m_desLabel->setString(itemText(exchange.itemId, "description"));
  showItem(*ui.m_picNode, exchange.itemId, isTablet ? 115 : 95);
  showCurrency(*ui.node_btnImg, exchange.currency, isTablet ? 0.8 : 0.35);
  ui.m_btnMsgLabel->setString(getLang("164919"));
  ui.m_inBtnShowNum->setString(std::to_string(exchange.price));
  // A price that is too high only turns red. The button can still be tapped, and what stands
  // behind buy has to turn the player down.
  ui.m_inBtnShowNum->setColor(exchange.isPayable() ? payable : colors::red);
}

void showCurrency(Node& place, const std::string& itemId, double scale) {
  showIcon(place, {{Picture(CCCommonUtilsForLua::getPropById(itemId, "icon") + ".png", CCLoadSpriteType_GOODS)}});
  for (const auto& picture : place.getChildren()) picture->setScale(scale);
}

}  // namespace kingdom
