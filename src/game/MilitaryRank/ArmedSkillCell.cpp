/*
 * Shows one skill that honour can buy and keeps its button in step with the player's rank. The
 * constructor writes the texts once; refresh later follows news about points and asked commands.
 */
#include "game/MilitaryRank/ArmedSkillCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/MilitaryRank/armedPanel.h"
#include "game/MilitaryRank/armedRank.h"
#include "screen/Observer.h"
#include "screen/PopupView.h"
#include "screen/icons.h"

namespace kingdom {

ArmedSkillCell::ArmedSkillCell(std::string id, std::function<void()> learn) : skillId(std::move(id)) {
  CustomUtility::LoadUi(ui, *this);
  const auto skill = findArmedSkill(skillId);
  // An unknown skill keeps the layout's texts, and its button gets no handler.
  if (!skill) return;
  ui.m_skillName->setString(skill->name);
  ui.m_skillDesc->setString(skill->desc);
  ui.m_skillLevel->setString("LV." + std::to_string(skill->level));
  ui.m_skillRequire->setString(getLang("171050", armedLevelName(skill->needLevel)));
  ui.m_skillRequire->setColor({205, 30, 30});
  ui.m_skillPrice->setString(std::to_string(skill->costValue));
  showIcon(*addInMiddle(*ui.m_skillImage), {{skill->pic}});
  ui.m_btnLearn.on([this, learn = std::move(learn)] {
    // Checked again after the answer, as honour or rank may have changed while the dialog was
    // open.
    YesNoDialog::show(getLang("104919"), whileAlive(*this, [this, learn] {
                        if (canLearn()) learn();
                      }));
  });
  refreshOn(*this, {armedPointsNews, askedNews}, [this] { refresh(); });
}

bool ArmedSkillCell::canLearn() const {
  const auto skill = findArmedSkill(skillId);
  const ArmedRankInfo rank = getArmedRankInfo();
  // Exact amounts are enough: 500 honour buys a skill that costs 500.
  return skill && rank.armedHonor >= skill->costValue && rank.level >= skill->needLevel && !isAsked(skillId);
}

void ArmedSkillCell::refresh() {
  const auto skill = findArmedSkill(skillId);
  // Only a missing rank shows the requirement; too little honour merely disables the button.
  const bool lacksLevel = skill && getArmedRankInfo().level < skill->needLevel;
  ui.m_skillRequire->setVisible(lacksLevel);
  ui.m_requireBack->setVisible(lacksLevel);
  ui.m_btnLearn->setEnabled(canLearn());
}

}  // namespace kingdom
