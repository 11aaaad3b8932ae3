/*
 * Draws one title as a card with its name, badges and time left, and reports a tap together with
 * the place of its badges on the screen. The title is copied at construction, so a change shows
 * only on a new card.
 */
#include "game/CommonPopup/Knight/KnightTitleCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/TapTracker.h"
#include "screen/items.h"

namespace kingdom {

KnightTitleCell::KnightTitleCell(KnightTitle shown, std::function<void(std::int64_t, Point)> chosen)
    : title(std::move(shown)) {
  CustomUtility::LoadUi(ui, *this);
  // Kept before the countdown can move the badges.
  badgesY = ui.m_mateNode->getPositionY();
  showTitleName(title, ui.m_titleLabel, ui.m_msgLabel);
  if (!title.isBuilt) ui.m_msgLabel->setColor(colors::red);
  centreTogether(*this, {ui.m_titleLabel, ui.m_msgLabel});
  ui.m_lockSpr->setVisible(!title.isBuilt);
  ui.m_markSpr->setVisible(title.id == wornKnightTitle());
  showMissing();
  add(make<Countdown>(
      [end = title.kind == KnightTitle::Timed ? title.end : 0] { return static_cast<double>(end - getTimeStamp()); },
      [this](const TimeLeft& left) { showTime(left.left); }));
  add(make<TapTracker>(TapLimit{20, TapLimit::UpAndDown}))->addArea(ui.m_bgNode, [this, chosen = std::move(chosen)] {
    const auto choose = chosen;  // which may lead to another list
    choose(title.id, ui.m_mateNode->convertToWorldSpace({}));
  });
}

/// What is missing is grey. What could be put to use to activate the title pulses.
void KnightTitleCell::showMissing() {
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const bool isWorn = title.id == wornKnightTitle();
  const auto badges = showBadges(*ui.m_mateNode, title);
  for (std::size_t i = 0; i < badges.size(); ++i) {
    if (isTablet) {
      // Tablets double the distances and enlarge by half: a badge at -50 moves to -100.
      badges[i]->setPositionX(2 * badges[i]->getPositionX());
      badges[i]->setScale(1.5);
    }
    const bool isMissing = !title.isBuilt || itemCount(title.badges[i]) <= 0;
    // Once active, a title of another kind no longer needs its badges, so missing ones stay
    // coloured; a Normal title always does.
    const bool needsAll = title.kind == KnightTitle::Normal || !title.isActive();
    const auto picture = badges[i]->picture();
    if (!picture) continue;
    if (isMissing && needsAll) {
      CCCommonUtilsForLua::setSpriteGray(picture, true);
      badges[i]->name->setColor(colors::white);
    } else if (!isMissing && !isWorn && !title.isActive()) {
      // One pulse takes 1.6 seconds, dimming to 120 and back to 255.
      picture->runAction(repeatForever(sequence({fadeTo(0.8, 120), fadeTo(0.8, 255)})));
    }
  }
}

void KnightTitleCell::showTime(double seconds) {
  showTimeLeft(ui.m_timeLabel1, ui.m_timeLabel2, seconds);
  centreTogether(*this, {ui.m_timeLabel1, ui.m_timeLabel2});
  const bool isLower = seconds > 0 && !CCCommonUtilsForLua::isIosAndroidPad();
  // Worked out from the stored height, so repeated calls do not push the badges further down each
  // time.
  ui.m_mateNode->setPositionY(badgesY - (isLower ? 10 : 0));
}

}  // namespace kingdom
