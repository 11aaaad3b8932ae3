/*
 * Fills one row of a unit's ability list and answers taps on it. The constructor sets title,
 * level, text, icon and lock pictures once from the record, so a row for another unit has to be
 * built anew. The button and the touch area both lead to tell(), which looks the ability up again
 * and shows a hint while it is locked or the full tip once it is not.
 */
#include "game/soldier/AbilityLine.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "game/soldier/TipsNewView.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/gameNodes.h"

namespace kingdom {

AbilityLine::AbilityLine(const Value& unit, std::int64_t building, int index, const Ref<Node>& list)
    : unit(unit), building(building), index(index) {
  CustomUtility::LoadUi(ui, *this);
  const auto ability = unitAbility(unit, index);
  const std::int64_t level = abilityLevel(unit, index, starsOf(unit));
  // Title "Charge" at level 3 reads "Charge Lv.3"; at level 0, or without a title, nothing is
  // appended.
  const bool hasLevel = level > 0 && !ability.title.empty();
  ui.m_lvname->setString(ability.title + (hasLevel ? " Lv." + std::to_string(level) : ""));
  ui.m_skilldes->setString(ability.text);
  showIcon(ability.icon);
  for (const Ref<Node>& lock : {ui.m_mid.get(), ui.m_up.get(), ui.m_Lock.get()})
    lock->setVisible(isAbilityLocked(unit, index));
  ui.m_infoBtn.on([this] { tell(); });
  // Behind the button, which tells the same.
  const auto taps =
      make<TapTracker>(TapLimit{.distance = 30, .way = TapLimit::UpAndDown, .below = true, .inside = true});
  addChild(taps, -1);
  taps->addArea(
      ui.m_touchArea, [this] { tell(); }, list);
}

/// The button is as large as its picture.
void AbilityLine::showIcon(const std::string& picture) {
  ui.m_infoBtn->setVisible(!picture.empty());
  if (picture.empty()) return;
  setButtonPicture(ui.m_infoBtn, picture);
  const auto& shown = ui.m_infoBtn->getBackgroundForState(ControlState::Normal);
  if (shown) ui.m_infoBtn->setContentSize(shown->getContentSize());
}

void AbilityLine::tell() const {
  if (mayTell && !mayTell()) return;
  const auto ability = unitAbility(unit, index);
  const std::string next = nextAbilityLevel(unit, index, starsOf(unit));
  if (ability.title.empty() || ability.text.empty() || next.empty()) return;
  if (isAbilityLocked(unit, index)) {
    // Asked with 0 in place of the unit's stars, so the number in this hint does not depend on
    // them, unlike `next` above.
    hint(getLang("160114", wholeNumber(nextAbilityLevel(unit, index, 0))));
  } else {
    showUnitTip({.title = ability.title, .text = ability.text, .building = building, .nextLevel = next});
  }
}

}  // namespace kingdom
