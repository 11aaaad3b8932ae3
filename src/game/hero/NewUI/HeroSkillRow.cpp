#include "game/hero/NewUI/HeroSkillRow.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroOperations.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

HeroSkillRow::HeroSkillRow(const std::string& skillId, const std::string& heroId) : skill{{skillId}}, heroId(heroId) {
  if (!CustomUtility::LoadUi(ui, *this) || skill.name().empty()) return;
  setTouchEnabled(true);
  if (const auto* learnt = HeroManager::getInstance().activeSkill(skillId)) this->heroId = learnt->heroId;
  describe();
  if (state() == State::Active) addParticles(*ui.m_parNode, "particle/HeroSkill_", 0, 1);
  add(make<Countdown>([this] { return timeLeft(); }, [this](const TimeLeft& time) { showState(time); }))->refresh();
}

HeroSkillRow::State HeroSkillRow::state() const {
  const auto* learnt = HeroManager::getInstance().activeSkill(skill.id);
  if (!learnt) return State::Unlearnt;
  if (learnt->state != 0 && skill.isActive()) return State::Active;
  return learnt->state != 0 && skill.isCoolingDown() ? State::CoolingDown : State::Ready;
}

TimeLeft HeroSkillRow::timeLeft() const {
  const auto now = static_cast<double>(getTimeStamp());
  switch (state()) {
    case State::Active: return skill.activeUntil() - now;
    case State::CoolingDown: return skill.coolUntil() - now;
    default: return 0;
  }
}

void HeroSkillRow::describe() {
  std::string title = "<s 18><c d5be7fff>" + skill.name();
  const std::int64_t level = Value(CCCommonUtilsForLua::getPropById(skill.id, "learn_lv")).integer();
  if (level > 0 && !skill.isOwned()) {
    const HeroRef hero = HeroManager::getInstance().hero(heroId);
    title +=
        hero && hero->level >= level ? " <c 00ff00ff>" + getLang("169770") : " <c ff0000ff>" + getLang("169771", level);
  }
  ui.m_nameLabel->setString("");
  ui.node_cellTitle->add(make<RichText>(title, 300))->setAnchorPoint({0, 0.5});
  ui.m_desLabel->setString(skill.effectText());
  showIcon(*ui.m_picNode, {{skill.icon(), 80}});
  for (const auto& icon : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(icon, !skill.isOwned());
}

void HeroSkillRow::showState(const TimeLeft& time) {
  const State now = state();
  ui.spr_green->setVisible(now == State::Ready);
  ui.spr_yellow->setVisible(now == State::Unlearnt);
  ui.spr_gray->setVisible(static_cast<bool>(time));
  ui.m_timeNode->setVisible(static_cast<bool>(time));
  if (now != State::Active) ui.m_parNode->removeAllChildren();
  if (time) {
    ui.txt_btnLabel->setString("");
    ui.m_timeTxt->setString(getLang(now == State::Active ? "169629" : "169630") + "\n" + time.text());
  } else {
    ui.txt_btnLabel->setString(getLang(now == State::Ready ? "169631" : "115018"));
  }
}

bool HeroSkillRow::onTouchBegan(Point point) {
  const auto isOn = [&](const Node& button) { return button.isOnScreen() && button.containsWorldPoint(point); };
  if (isOn(*ui.spr_green)) {
    use();
  } else if (isOn(*ui.spr_yellow)) {
    openPanel("game.hero.HeroTalentView", {{"heroId", skill.heroId()}, {"skillId", skill.id}});
  } else {
    return isOn(*ui.spr_gray);
  }
  return true;
}

void HeroSkillRow::use() {
  const HeroRef hero = HeroManager::getInstance().hero(heroId);
  if (!hero || isAsking) return;
  if (hero->state == HeroState::Captured || hero->state == HeroState::Dead) return hint(getLang("169734"));
  isAsking = true;
  useHeroSkill(heroId, skill.id, whileAlive(*this, [this] { isAsking = false; }));
}

}  // namespace kingdom
