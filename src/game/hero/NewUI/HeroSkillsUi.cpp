/*
 * Fills the talent entry of a hero's skill page: buildEntry binds the button to one hero id, and
 * showEntry can run again whenever the hero changes.
 */
#include "game/hero/NewUI/HeroSkillsUi.h"

#include "CommonLib/externPlus.h"
#include "game/utility/nodeDecoration.h"
#include "screen/screens.h"

namespace kingdom {

void HeroSkillsUi::buildEntry(const std::string& heroId) {
  m_talentLabel->setString(getLang("160112"));
  m_talentDesc->setString(getLang("169738"));
  bob(m_talentPtNode);
  m_talentBtn.on([heroId] { openPanel("game.hero.HeroTalentView", {{"heroId", heroId}, {"skillId", ""}}); });
}

void HeroSkillsUi::showEntry(const Hero& hero) {
  const bool isAway = hero.state == HeroState::Captured || hero.state == HeroState::Dead;
  // Only these two sprites turn grey for a hero who is away; nothing here disables the button.
  CCCommonUtilsForLua::setSpriteGray(m_talentSpr, isAway);
  CCCommonUtilsForLua::setSpriteGray(m_talentPtBg, isAway);
  m_talentPtNode->setVisible(hero.isOwned && hero.talentPoints > 0);
  m_talentPtLabel->setString(std::to_string(hero.talentPoints));
}

}  // namespace kingdom
