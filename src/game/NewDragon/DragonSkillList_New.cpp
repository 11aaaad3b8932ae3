/*
 * Lists skills over another screen, with a grey icon for those not owned and a mark on those worn.
 * The constructor builds the list first and then ties refresh() to the news about skills; each
 * refresh asks listedSkills() again, so no state is kept here.
 */
#include "game/NewDragon/DragonSkillList_New.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/skillIcon.h"
#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/cellSize.h"

namespace kingdom {

DragonSkillListCell_New::DragonSkillListCell_New() { CustomUtility::LoadUi(ui, *this); }

void DragonSkillListCell_New::refresh(const ListedSkill& skill) {
  showSkillIcon(*ui.m_picNode, skill.skillId, {.side = 70, .frameSide = 70, .isGray = !skill.owned});
  ui.m_desLabel->setString(skillTitle(skill.skillId, skill.level) + "\n" + skillText(skill.skillId, skill.level));
  ui.m_wornSprite->setVisible(skill.isWorn());
}

DragonSkillList_New::DragonSkillList_New() {
  CustomUtility::LoadUi(ui, *this);
  list = ui.m_pTableView29->add(make<ListView<DragonSkillListCell_New, ListedSkill>>(
      ui.m_pTableView29->getContentSize(), cellSize<DragonSkillListCell_New>()));
  // The order of -1 keeps the touch catcher below the list.
  addChild(make<OutsideTouch>(ui.m_touchLayer, OutsideTouch::Rule{}, [this] { removeFromParent(); }), -1);
  refreshOn(*this, {MSG_DRAGON_SKILL_REFRESH_VIEW}, [this] { refresh(); });
}

void DragonSkillList_New::refresh() {
  // Keeping the offset spares the player a jump to the top when a skill changes.
  if (list) list->show(listedSkills(), TableView::Offset::Keep);
}

}  // namespace kingdom
