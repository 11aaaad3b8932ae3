/*
 * Shows one bar of a civilization's card with title, colour and background to match. A tap only
 * posts the bar's number and civilization; the bar does not open itself but waits for setOpen.
 */
#include "game/civilization/raceSetting/RaceSettingBarCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/civilization/raceSetting/raceLooks.h"
#include "game/utility/gameConst.h"

namespace kingdom {

RaceSettingBarCell::RaceSettingBarCell(int number, std::int64_t civilization, const std::string& title) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_btnLabel1->setString(getLang(title));
  if (const auto* look = raceLook(civilization)) ui.m_btnLabel1->setColor(look->barTitle);
  // A civilization other than these three shows none of the four backgrounds.
  const auto race = static_cast<Civilization>(civilization);
  ui.spr_bg_mid->setVisible(race == Civilization::DarkAge);
  ui.spr_bg_vik1->setVisible(race == Civilization::Viking);
  ui.spr_bg_vik2->setVisible(race == Civilization::Viking);
  ui.spr_bg_jp->setVisible(race == Civilization::Shogunate);
  ui.m_lightSprite1->setVisible(false);
  ui.m_barButton.on([number, civilization] {
    CCSafeNotificationCenter::postNotification(tapped, {{"barIndex", number}, {"civilType", civilization}});
  });
}

void RaceSettingBarCell::setOpen(bool isOpen) {
  // The angle is absolute, so calling this twice with the same state does not turn the arrow
  // further.
  ui.m_btnSprite1->runAction(rotateTo(0.3, isOpen ? 90 : 0));
  ui.m_lightSprite1->setVisible(isOpen);
}

}  // namespace kingdom
