/*
 * Shows one row of the gold shop and starts its payment. The row keeps the top-up it was given
 * apart from the offer it sells, because another offer may stand in for the top-up and change
 * while the row is visible. A refresh picks the best offer, fills the row and gives both buttons
 * the same thing to sell. A null top-up turns the row into the entry for the other way to pay.
 */
#include "game/LiBao/LuaGoldExchangeItemView_NEW.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/goldOffers.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/numberTexts.h"
#include "screen/Ticker.h"
#include "screen/placing.h"

namespace kingdom {

LuaGoldExchangeItemView_NEW::LuaGoldExchangeItemView_NEW() {
  CustomUtility::LoadUi(ui, *this);
  // The row gains 6 in height and its layout stands 3 up, so the extra space is shared between the
  // lower and the upper edge.
  setContentSize({getContentSize().width, getContentSize().height + 6});
  ui.nodeccb->setPositionY(3);
  greenPayment = ui.m_greenBtn->add(make<Payment>());
  bluePayment = ui.m_blueBtn->add(make<Payment>());
  ui.m_greenBtn.on([this] { greenPayment->start([this] { pay(); }); });
  ui.m_blueBtn.on([this] { bluePayment->start([this] { pay(); }); });
  // An offer may end or sell out before the player's eyes. Then the next one for its price takes its place.
  add(make<Ticker>(1, [this] {
    if (!topUp) return;
    // The search starts from the top-up each time, not from the offer shown, so the row can go
    // back to the top-up or on to another offer. A row for the other way to pay has no top-up and
    // skips all this.
    if (bestOffer(topUp) != offer) refresh(topUp);
    const bool isOnSale = LiBaoController::getInstance().isOnSale(offer->id);
    for (const auto& payment : {greenPayment, bluePayment}) payment->setOnSale(isOnSale);
  }));
}

void LuaGoldExchangeItemView_NEW::refresh(const PackRef& shown) {
  topUp = shown;
  offer = topUp ? bestOffer(topUp) : nullptr;
  ui.m_hotLabel->setString(getLang("101224"));
  offer ? showOffer() : showOtherWay();
  for (const auto& payment : {greenPayment, bluePayment}) payment->offer(offer ? offer->id : otherPayment);
}

void LuaGoldExchangeItemView_NEW::showOffer() {
  showIcon(goldPicture(offer->productId), {}, 1);
  // The offer's price text is read here as the bonus within its gold. With 1200 gold and a price
  // of "200", the row shows 1000 and +200.
  const double bonus = toNumber(offer->price);
  const bool isBonusGold = offer->type == PackType::BonusGold;
  const bool isPack = offer->type == PackType::Gift;
  const bool isSpecial = isBonusGold || isPack || bonus > 0;
  ui.m_goldNum->setString(CC_CMDITOA(static_cast<double>(offer->gold) - bonus));
  ui.m_goldAddNum->setString(isSpecial ? "+" + CC_CMDITOA(bonus) : "");
  putBehind(*ui.m_goldAddNum, *ui.m_goldNum);
  ui.m_hotNode->setVisible(isSpecial);
  ui.m_desText->setVisible(isSpecial);
  // The type decides before the bonus does: bonus gold comes first, then a gift, and the last text
  // is for a plain offer with a bonus.
  if (isSpecial) ui.m_desText->setString(getLang(isBonusGold ? "101238" : isPack ? "101237" : "101236"));
  showButton(isSpecial, priceText(offer->dollars, offer->productId));
}

void LuaGoldExchangeItemView_NEW::showOtherWay() {
  const bool isMyCard = GlobalDataCtr::getAnalyticID() == "mycard";
  showIcon(isMyCard ? "mycard.png" : "cash.png", {5, 0}, isMyCard ? 0.75 : 0.8);
  ui.m_hotNode->setVisible(false);
  for (const auto& text : {ui.m_goldNum.get(), ui.m_goldAddNum.get(), ui.m_desText.get()}) text->setString("");
  showButton(true, getLang("101026"));
}

void LuaGoldExchangeItemView_NEW::showIcon(const std::string& picture, Point at, double scale) {
  ui.m_iconNode->removeAllChildren();
  const auto icon = CCLoadSprite::createSprite(picture);
  if (!icon) return;
  icon->setAnchorPoint({0.5, 0.5});
  icon->setPosition(at);
  icon->setScale(scale);
  ui.m_iconNode->addChild(icon);
}

void LuaGoldExchangeItemView_NEW::showButton(bool isSpecial, const std::string& price) {
  // One button is visible at a time. Both carry a payment for the same offer, so the choice
  // changes the look and not what is sold.
  ui.m_greenBtn->setVisible(isSpecial);
  ui.m_blueBtn->setVisible(!isSpecial);
  ui.m_dollerNum->setString(price);
}

void LuaGoldExchangeItemView_NEW::pay() {
  const PackRef paid = offer;  // the popups may take the row with them
  LiBaoController::payForGold(paid);
}

}  // namespace kingdom
