/*
 * Shows one active skill with its title, effect, picture and the button that fits its state. The
 * constructor writes the lasting parts, and a countdown then calls showState() to switch the
 * buttons and the time. heroSkillRows() makes the rows of one hero.
 */
#include "game/hero/NewUI/HeroSkillRow.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/skillActions.h"
#include "game/utility/utilityFunc.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

HeroSkillRow::HeroSkillRow(const std::string& skillId) : skill{{skillId}} {
  CustomUtility::LoadUi(ui, *this);
  // A skill without a name leaves the row as the layout made it, with no taps and no countdown.
  if (skill.name().empty()) return;
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 10}));
  taps->addButton(ui.spr_green, [this] { useLearntSkill(skill); });
  taps->addButton(ui.spr_yellow, [this] { openTalentOf(skill); });
  describe();
  if (skill.state() == State::Active) addParticles(*ui.m_parNode, "particle/HeroSkill_", 0, 1);
  add(make<Countdown>([this] { return skill.timeLeft(); }, [this](const TimeLeft& time) { showState(time); }))
      ->refresh();
}

void HeroSkillRow::describe() {
  std::string title = "<s 18><c d5be7fff>" + skill.name();
  const std::string level = CCCommonUtilsForLua::getPropById(skill.id, "learn_lv");
  if (!level.empty() && !skill.isOwned()) {
    const HeroRef hero = skill.hero();
    // With a learn_lv of 20, an owned hero at level 18 gets the red text with the level and one at
    // 25 the green one; a hero not owned gets the red one too.
    const bool isReached = hero && hero->isOwned && hero->level >= wholeNumber(level);
    title += isReached ? " <c 00ff00ff>" + getLang("169770") : " <c ff0000ff>" + getLang("169771", level);
  }
  ui.m_nameLabel->setString("");
  ui.node_cellTitle->add(make<RichText>(title, 300))->setAnchorPoint({0, 0.5});
  ui.m_desLabel->setString(skill.effectText());
  showIcon(*ui.m_picNode, {{skill.icon(), 80}});
  for (const auto& icon : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(icon, !skill.isOwned());
}

void HeroSkillRow::showState(const TimeLeft& time) {
  const State now = skill.state();
  ui.spr_green->setVisible(now == State::Ready);
  ui.spr_yellow->setVisible(now == State::Unlearnt);
  ui.spr_gray->setVisible(static_cast<bool>(time));
  ui.m_timeNode->setVisible(static_cast<bool>(time));
  if (now != State::Active) ui.m_parNode->removeAllChildren();
  ui.m_timeTxt->setString(skillTimeText(skill));
  // The label stays empty while the time runs.
  ui.txt_btnLabel->setString(time ? "" : getLang(now == State::Ready ? "169631" : "115018"));
}

std::vector<Ref<Node>> heroSkillRows(const std::string& heroId) {
  std::vector<Ref<Node>> rows;
  for (const auto& id : shownHeroSkills()) {
    if (HeroSkill{id}.heroId() == heroId) rows.push_back(make<HeroSkillRow>(id));
  }
  return rows;
}

}  // namespace kingdom
