/*
 * Fills a row with the level, name, text and icon of one skill, looked up once in the constructor,
 * so a row does not follow later changes.
 */
#include "game/MilitaryRank/ArmedSkillEffectCell.h"

#include "Editor/CustomUtility.h"
#include "game/MilitaryRank/armedRank.h"
#include "screen/icons.h"

namespace kingdom {

ArmedSkillEffectCell::ArmedSkillEffectCell(const std::string& skillId) {
  CustomUtility::LoadUi(ui, *this);
  const auto skill = findArmedSkill(skillId);
  if (!skill) return;
  ui.m_skillLevel->setString("LV." + std::to_string(skill->level));
  ui.m_skillName->setString(skill->name);
  ui.m_skillDesc->setString(skill->desc);
  showIcon(*ui.m_skillIcon, {{skill->pic}});
}

}  // namespace kingdom
