/*
 * Fills one row of the skill list and keeps it current. refresh sets the name, text and picture,
 * then showState sets what can change while the row is shown: lock, times and buttons. A ticker
 * repeats showState, which reads the skill afresh by its id each time, so no state of the skill is
 * kept here. Three of the buttons hand the id to the SkillUser, and the fourth leads to where the
 * skill is learnt.
 */
#include "game/general/UseSkillRow.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/skill/learnSkill.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/placing.h"

namespace kingdom {

UseSkillRow::UseSkillRow() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_specialUseBtn->setTitle(getLang("105460"));
  ui.m_cancelBtn->setTitle(getLang("108532"));
  ui.m_goStudyBtn->setTitle(getLang("118006"));
  ui.m_haloSprite->setVisible(false);
  // The buttons share one handler, as press passes on the id alone and not which of them was
  // tapped.
  for (const auto* button : {&ui.m_useBtn, &ui.m_specialUseBtn, &ui.m_cancelBtn}) button->on([this] { press(); });
  ui.m_goStudyBtn.on([this] {
    const std::string id = row.id;  // the row goes with its screen
    if (ownerOfSkill(id) == SkillOwner::Lord) closeAllPopups();
    goToLearnSkill(id);
  });
  add(make<Ticker>(1, [this] { showState(); }));
}

void UseSkillRow::refresh(const Row& shown) {
  // Comes first, because showState and the ticker read the id from `row`.
  row = shown;
  const auto skill = readActiveSkill(row.id);
  ui.m_nameLabel->setString(skill ? skill->name : "");
  ui.m_desLabel->setString(skill ? skill->description : "");
  // A cell may be filled again for another skill, so the scale that a dragon's picture was given
  // must not carry over.
  ui.m_iconSprite->setScale(1);
  if (skill && !changePicture(*ui.m_iconSprite, skill->icon)) changePicture(*ui.m_iconSprite, "dragon_skill_1.png");
  if (skill && skill->owner == SkillOwner::Dragon) CCCommonUtilsForLua::setSpriteMaxSize(ui.m_iconSprite, 120, true);
  showState();
}

void UseSkillRow::showState() {
  const auto skill = readActiveSkill(row.id).value_or(ActiveSkill{});
  // An id that yields no skill gives an empty one here; the test of its id keeps such a row from
  // looking locked or offering to learn it.
  const bool isUnlearnt = !skill.id.empty() && !skill.isLearnt;
  CCCommonUtilsForLua::setSpriteGray(ui.m_iconSprite, isUnlearnt);
  ui.m_lockSprite->setVisible(isUnlearnt && skill.owner == SkillOwner::Lord);
  ui.m_goStudyBtn->setVisible(isUnlearnt);
  showTimes(skill);
  showButtons(skill);
}

void UseSkillRow::showTimes(const ActiveSkill& skill) {
  const bool isLord = skill.owner == SkillOwner::Lord;
  std::string tip;
  // The time left goes before the mere state of being on, so a skill with 90 seconds to run shows
  // those.
  if (skill.isLearnt && skill.effectLeft > 0) {
    const std::string time = format_time(skill.effectLeft);
    tip = isLord ? getLang("130089", time) : time;
  } else if (skill.isLearnt && skill.isOn && isLordSkillActivated(skill.id)) {
    tip = getLang("130088");
  }
  ui.m_tipsTxt->setString(tip);
  putBehind(*ui.m_tipsTxt, *ui.m_nameLabel, 10);
  ui.m_CDNode->setVisible(skill.isLearnt && skill.coolDownLeft > 0);
  ui.m_CDLabel->setString(format_time(skill.coolDownLeft));
}

/// One of them is there: to end the skill, to choose how to use it, or to use it.
void UseSkillRow::showButtons(const ActiveSkill& skill) {
  const auto user = row.user.lock();
  // Once the user is gone, both answers are false and isFree is too: a learnt skill then shows the
  // plain button, disabled.
  const bool canEnd = user && user->canEnd(skill.id);
  const bool hasChoice = user && user->hasChoice(skill.id);
  const bool isFree = user && !isAsked(skill.id);
  const bool isCooling = skill.coolDownLeft > 0;
  ui.m_cancelBtn->setVisible(skill.isLearnt && canEnd);
  ui.m_specialUseBtn->setVisible(skill.isLearnt && !canEnd && hasChoice);
  ui.m_useBtn->setVisible(skill.isLearnt && !canEnd && !hasChoice);
  // Cooling down does not block this one. With 30 seconds of it left, a skill that can be ended
  // still can be, while the other two buttons are disabled.
  ui.m_cancelBtn->setEnabled(isFree);
  ui.m_specialUseBtn->setEnabled(isFree && !isCooling);
  ui.m_useBtn->setEnabled(isFree && !isCooling);
  ui.m_useBtn->setTitle(isCooling ? "" : getLang("105460"));
}

void UseSkillRow::press() {
  // The id is passed as a copy, so it stays whole if `row` is filled anew during the press.
  if (const auto user = row.user.lock()) user->press(std::string(row.id));
}

}  // namespace kingdom
