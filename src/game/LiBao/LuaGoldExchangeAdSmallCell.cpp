/*
 * Shows a pack as a small strip with icon, name, price and countdown, whose button opens the
 * pack's details instead of paying. refresh stores the pack and fills the strip; a ticker then
 * renews only the time. Without a pack the strip stays, with a general text for the name and the
 * rest hidden or emptied.
 */
#include "game/LiBao/LuaGoldExchangeAdSmallCell.h"

#include "CommonLib/commonPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/LiBao/openPack.h"
#include "game/utility/utilityFunc.h"
#include "screen/Payment.h"
#include "screen/Ticker.h"
#include "screen/icons.h"

namespace kingdom {

Ref<LuaGoldExchangeAdSmallCell> LuaGoldExchangeAdSmallCell::create() {
  const auto strip = make<LuaGoldExchangeAdSmallCell>();
  return strip->ui.isThere() ? strip : nullptr;
}

LuaGoldExchangeAdSmallCell::LuaGoldExchangeAdSmallCell() {
  CustomUtility::LoadUi(ui, *this);
  setContentSize({640, 115});
  loadLuaResource(engine().files.getWritablePath() + "lua/resources/LiBaoCommonView.plist");
  ui.m_costBtn.on([this] {
    if (pack) openPackDetails(pack->id, true);
  });
  add(make<Ticker>(1, [this] { showTime(); }));
}

void LuaGoldExchangeAdSmallCell::refresh(const PackRef& shown) {
  pack = shown;
  const bool isPack = pack != nullptr;
  ui.m_iconNode->setVisible(isPack);
  ui.m_costBtn->setVisible(isPack);
  ui.m_sprTime->setVisible(isPack);
  ui.m_getGoldNumText->setString(isPack ? "Gold+" + std::to_string(pack->gold) : "");
  ui.m_newPriceLabel->setString(isPack ? priceText(pack->dollars, pack->productId) : "");
  showName(getLang(isPack ? pack->name : "101242"));
  if (isPack) {
    showIcon();
    showTime();
  } else {
    ui.m_timeLabel->setString("");
  }
}

/// A long name gets two smaller lines.
void LuaGoldExchangeAdSmallCell::showName(const std::string& name) {
  constexpr double fontSize = 30;
  constexpr double room = 270;
  // Size and dimensions are reset before measuring, because an earlier long name may have left a
  // smaller font and a fixed width.
  ui.m_nameTxt->setFontSize(fontSize);
  ui.m_nameTxt->setDimensions({});
  ui.m_nameTxt->setString(name);
  const double part = ui.m_nameTxt->getContentSize().width / room;
  if (part <= 1) return;
  // The font shrinks by the excess, but to no less than 20. A name 324 wide is 1.2 times the room
  // and gets 25; one of 540 would be 2 times, is capped at 1.5 and gets 20.
  ui.m_nameTxt->setFontSize(fontSize / std::min(part, 1.5));
  ui.m_nameTxt->setDimensions({room, 0});
}

/// The first stamp that the pack has, or the picture of gold with a word about the offer.
void LuaGoldExchangeAdSmallCell::showIcon() {
  const auto stamps = splitString(pack->stamps, "|");
  // Reading stamps[0] needs splitString to return at least one part even for an empty text. A
  // first part that is empty or "0" is passed over: "0|b" gives b, "a|b" gives a.
  const bool hasFirst = !stamps[0].empty() && stamps[0] != "0";
  const bool hasStamp = hasFirst || stamps.size() > 1;
  const std::string& stamp = stamps[hasFirst || !hasStamp ? 0 : 1];
  const bool isShown =
      (hasStamp && (changePicture(*ui.m_iconSpr, stamp + ".png") || changePicture(*ui.m_iconSpr, stamp + ".jpg"))) ||
      changePicture(*ui.m_iconSpr, "c513_lbv4_gold.png");
  ui.m_iconSpr->setVisible(isShown);
  ui.m_descLabel->setVisible(!hasStamp);
  ui.m_descLabel->setString(pack->isOnce ? getLang("101237") : "");
}

void LuaGoldExchangeAdSmallCell::showTime() {
  // The ticker also runs before the first refresh and while no pack is shown.
  if (!pack) return;
  ui.m_timeLabel->setString(format_time(pack->timeLeft(static_cast<double>(getWorldTime()))));
  // Puts the time picture at the left of the text, so it has to follow setString, which changes
  // the width.
  ui.m_sprTime->setPositionX(ui.m_timeLabel->getPositionX() - ui.m_timeLabel->getContentSize().width);
}

}  // namespace kingdom
