/*
 * Ties the nodes, labels and buttons of the talents' layout to members, adding to those of
 * TalentUi. The window and its page bar share one such object: the window fills in the texts and
 * the cost, while the bar works the two page buttons, their flags and the switch button.
 */
#pragma once

#include "engine/Sprite.h"
#include "game/talents/TalentTabs.h"

namespace kingdom {

/// The layout of the lord's talents.
struct GeneralSkillUi : TalentUi {
  GeneralSkillUi() : TalentUi("Generaltianfu_02_Lua.ccbi", {.groups = {100, 4, 7, 105}}) {}
  OUTLET(Node, m_viewBg);
  OUTLET(Label, m_nameTxt);
  OUTLET(ControlButton, m_skillResetBtn, "onSkillReset");
  OUTLET(ControlButton, m_abilityResetBtn, "onAbilityResetClick");
  OUTLET(Label, m_btnResetText);
  OUTLET(Label, m_btnReseValue);
  OUTLET(Node, m_resetNode);
  OUTLET(ControlButton, m_skillChangeBtn1, "onSkillChangeBtn1Click");
  OUTLET(ControlButton, m_skillChangeBtn2, "onSkillChangeBtn2Click");
  OUTLET(Sprite, m_sprFlg1);
  OUTLET(Sprite, m_sprFlg2);
  OUTLET(Label, m_txtFlg1);
  OUTLET(Label, m_txtFlg2);
  OUTLET(Node, m_changeSkillNode);
  OUTLET(ControlButton, m_changeSkillBtn, m_changeSkillNode, "onChangeSkillBtnClick");
  OUTLET(Node, btn_parNode);
  OUTLET(Node, m_tipsNode);
  OUTLET(Node, m_guideNode1);
};

}  // namespace kingdom
