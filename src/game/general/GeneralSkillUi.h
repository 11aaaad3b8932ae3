#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// The layout of the lord's talents.
struct GeneralSkillUi : Layout {
  GeneralSkillUi() : Layout("Generaltianfu_02_Lua.ccbi", {.groups = {100, 4, 7, 105}}) {}
  OUTLET(Node, m_container);
  OUTLET(Node, m_aniContainer);
  OUTLET(Node, m_viewBg);
  OUTLET(Label, m_nameTxt);
  OUTLET(Label, m_expTxt);
  OUTLET(ControlButton, m_tab1, "onTabClick1");
  OUTLET(ControlButton, m_tab2, "onTabClick2");
  OUTLET(ControlButton, m_tab3, "onTabClick3");
  OUTLET(Label, m_tabTxt1);
  OUTLET(Label, m_tabTxt2);
  OUTLET(Label, m_tabTxt3);
  OUTLET(Label, m_tabValue1);
  OUTLET(Label, m_tabValue2);
  OUTLET(Label, m_tabValue3);
  OUTLET(ControlButton, m_skillResetBtn, "onSkillReset");
  OUTLET(ControlButton, m_abilityResetBtn, "onAbilityResetClick");
  OUTLET(Label, m_btnResetText);
  OUTLET(Label, m_btnReseValue);
  OUTLET(Node, m_resetNode);
  OUTLET(Node, m_parNode);
  OUTLET(ControlButton, m_skillChangeBtn1, "onSkillChangeBtn1Click");
  OUTLET(ControlButton, m_skillChangeBtn2, "onSkillChangeBtn2Click");
  OUTLET(Sprite, m_sprFlg1);
  OUTLET(Sprite, m_sprFlg2);
  OUTLET(Label, m_txtFlg1);
  OUTLET(Label, m_txtFlg2);
  OUTLET(Node, m_changeSkillNode);
  OUTLET(ControlButton, m_changeSkillBtn, "onChangeSkillBtnClick");
  OUTLET(Node, btn_parNode);
  OUTLET(Node, m_tipsNode);
  OUTLET(Node, m_guideNode1);
};

}  // namespace kingdom
