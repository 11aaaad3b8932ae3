/*
 * Fills the cells, the layout and the base window that skill pickers are built from. A derived
 * window calls loadPicker() from its build(); that loads the layout, sends taps in the list to
 * pick() and the refresh message to refresh(), both of which the derived window supplies.
 */
#include "game/dragon/skillPicker.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/NewDragon/skillIcon.h"
#include "game/dragon/wornSkills.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom {

void SkillChoiceCell::build() { CustomUtility::LoadUi(ui, *this); }

void SkillChoiceCell::refresh(const SkillChoice& choice) {
  const DragonSkill& skill = choice.skill;
  // Set both ways, because the cell may have shown a picked skill before.
  ui.m_yesSprite->setVisible(choice.isPicked);
  showSkillIcon(*ui.m_picNode, skill.itemId, {.side = 65, .frameSide = 70, .isSquare = true});
  ui.m_nameLabel->setString(skillTitle(skill.itemId, skill.level));
  ui.m_descLabel->setString(skill.description);
}

void SkillPickerLayout::loaded() {
  constexpr const char* skillBook = "211132";
  m_getMoreBtn->setTitle(getLang("164950"));
  m_getMoreBtn.on([] { openItemSource(skillBook); });
  list = m_infoList->add(make<ListView<SkillChoiceCell, SkillChoice>>(m_infoList->getContentSize(), Size{520, 85}));
}

void SkillPickerLayout::showSkill(const DragonSkill& skill, Node& place, Label& name) {
  showSkillIcon(place, skill.itemId, {.frameSide = 100});
  name.setString(skillTitle(skill.itemId, skill.level));
}

void SkillPickerLayout::showWorn(const DragonSkill& skill, const Dragon& dragon) {
  showSkill(skill, *m_skillPicNode, *m_skillNameTxt);
  // The glow follows the quality of the slot, not that of the skill in it.
  addSlotGlow(*m_skillPicNode, slotQuality(dragon, skill.index));
}

void SkillPickerLayout::showChoices(std::vector<SkillChoice> choices, const std::string& none) {
  // Both looks at whether the list is empty must come before show(), which takes the choices away.
  m_tipNode->setVisible(choices.empty());
  m_tipLabel->setString(choices.empty() ? none : "");
  list->show(std::move(choices), TableView::Offset::Keep);
}

void SkillPickerView::loadPicker(SkillPickerLayout& ui, const char* title) {
  // Comes first, as the outlets and the list used below are not there until the layout is loaded.
  load(ui);
  coverScreen(ui.nodeccb);
  closeOnTouchOutside(ui.m_touchNode);
  ui.m_titleTxt->setString(getLang(title));
  ui.list->setTapSlip(justBelow(30));
  ui.list->touched = [this](const SkillChoice& choice) { pick(choice.skill); };
  refreshOn({MSG_DRAGON_SKILL_REFRESH_VIEW}, [this] { refresh(); });
}

}  // namespace kingdom
