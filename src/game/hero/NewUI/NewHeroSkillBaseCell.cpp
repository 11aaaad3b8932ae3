/*
 * Fills one row of the list of exclusive skills and handles its two buttons. refresh() keeps the
 * skill, wipes the row, and lets showLocked() or showUnlocked() write plain labels, which
 * showEffect() then measures and turns into coloured text. The row repaints itself from the kept
 * skill when skills or items change. Raising a skill sends a request and changes nothing here
 * directly; the new level appears with the news that follows.
 */
#include "game/hero/NewUI/NewHeroSkillBaseCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/text.h"
#include "game/controller/LogController.h"
#include "game/hero/heroNews.h"
#include "game/hero/heroOperations.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

double widthOf(const Label& label) { return textWidth(label.getString(), label.getFontSize()); }

/// What a skill is about and what it gives. The number stands in a line of its own when both don't fit. The labels of
/// the layout only serve to measure them.
void showEffect(const Outlet<Node>& place, Label& about, Label& number, Point anchor) {
  const double width = widthOf(about);
  // Breaks by hand only when the first text fits a line but both together don't: 200 and 130 make
  // 330, more than 316, so the number moves down, while 200 and 100 stay together. A first text of
  // 311 or more gets no extra break.
  const bool breaks = width < 311 && width + widthOf(number) > 316;
  // Both must be there. At the highest level showUnlocked() leaves the labels for the next level
  // empty, and nothing is drawn for them.
  if (!about.getString().empty() && !number.getString().empty()) {
    const std::string text = about.getString() + (breaks ? "<n>" : "") + "<c 00ff00ff>" + number.getString();
    const auto line = place->add(make<RichText>("<s 15><c 996633ff>" + text, 316));
    line->setAnchorPoint(anchor);
    if (place.isMade()) line->setPositionY(place->getContentSize().height * anchor.y);
  }
  // Emptied after measuring, or the plain text would show along with the coloured one.
  about.setString("");
  number.setString("");
}

}  // namespace

void NewHeroSkillBaseCell::build() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_btnUpLevel.on([this] { raise(); });
  ui.m_btnUpStar.on([this] { openStars(); });
  refreshOn(*this, {HeroNews::ExclusiveSkill, MSG_TOOL_CHANGE}, [this] { refresh(skill); });
}

void NewHeroSkillBaseCell::refresh(const HeroExclusiveSkill& shown) {
  // shown may be the member itself, as the observer in build() passes skill, so only skill is read
  // from here on.
  skill = shown;
  // Runs before the test for a hero, so that a row used again for another skill doesn't keep old
  // texts when there is nothing to show.
  clear();
  const HeroRef hero = skill.hero();
  if (!hero) return;
  const bool isAway = hero->isOwned && (hero->state == HeroState::Dead || hero->state == HeroState::Captured);
  showIcon(*ui.m_picNode, {{skill.icon(), 80}});
  for (const auto& icon : ui.m_picNode->getChildren())
    CCCommonUtilsForLua::setSpriteGray(icon, isAway || !skill.isUnlocked());
  ui.m_nameLabel->setString(skill.name());
  ui.m_nowDesLabel->setString(getLang("105455") + " " + skill.effectName());
  skill.isUnlocked() ? showUnlocked(*hero) : showLocked(*hero);
  // Has to follow showLocked() or showUnlocked(), which write the labels that are measured here.
  showEffect(ui.m_nowNode, *ui.m_nowDesLabel, *ui.m_nowNumLabel, {0, 0.5});
  showEffect(ui.m_nextNode, *ui.m_nextDesLabel, *ui.m_nextNumLabel, {0, 1});
}

void NewHeroSkillBaseCell::clear() {
  for (Label* label : {&*ui.m_nameLabel, &*ui.m_lvLabel, &*ui.m_nowDesLabel, &*ui.m_nowNumLabel, &*ui.m_nextDesLabel,
                       &*ui.m_nextNumLabel, &*ui.m_unlockLabel, &*ui.m_btnLabel})
    label->setString("");
  for (Node* node : {&*ui.m_picNode, &*ui.m_nowNode, &*ui.m_nextNode}) node->removeAllChildren();
  ui.m_upNode->setVisible(false);
  ui.m_btnUpLevel->setVisible(false);
  // Stays disabled while a request for this skill is under way, so that a second tap doesn't raise
  // it twice.
  ui.m_btnUpLevel->setEnabled(!isAsked(skill.id));
  ui.m_btnUpStar->setVisible(false);
  ui.m_upTxt->setString(getLang("169836"));
}

void NewHeroSkillBaseCell::showLocked(const Hero& hero) {
  const std::int64_t star = skill.unlockStar();
  ui.m_lvLabel->setString("1");
  ui.m_nowNumLabel->setString(skill.valueText(1));
  ui.m_unlockLabel->setString(getLang("169844", star));
  // The button appears only if the very next star unlocks the skill. A hero with 2 stars gets it
  // for a skill of star 3; for one of star 4 there is just the text.
  if (!hero.isOwned || star != hero.star() + 1) return;
  ui.m_btnUpStar->setVisible(true);
  ui.m_btnLabel->setString(getLang("169833"));
}

void NewHeroSkillBaseCell::showUnlocked(const Hero& hero) {
  const std::int64_t level = skill.level();
  ui.m_lvLabel->setString(std::to_string(level));
  ui.m_nowNumLabel->setString(skill.valueText(level));
  // Ends before the next level and its cost are asked for, as there are none past the highest.
  if (level >= skill.maxLevel()) return ui.m_unlockLabel->setString(getLang("169843"));
  ui.m_nextDesLabel->setString(getLang("105456") + " " + skill.effectName());
  ui.m_nextNumLabel->setString(skill.valueText(level + 1));
  if (hero.isOwned) showCost(skill.cost(level));
}

void NewHeroSkillBaseCell::showCost(const HeroCost& cost) {
  // Without a cost or a known item the button and price stay hidden, as clear() left them.
  const auto item = cost ? getToolInfo(cost.itemId) : std::nullopt;
  if (!item) return;
  ui.m_btnUpLevel->setVisible(true);
  ui.m_upNode->setVisible(true);
  showIcon(*ui.m_chipNode, {{itemPicture(cost.itemId), 30}});
  ui.m_haveTxt->setString(CC_CMDITOA(item->count));
  ui.m_haveTxt->setColor(item->count < cost.count ? Color{239, 12, 0} : colors::white);
  ui.m_needTxt->setString("/" + CC_CMDITOA(cost.count));
  // Needs the final text of both labels, since the second is placed after the first.
  putBehind(*ui.m_needTxt, *ui.m_haveTxt);
}

void NewHeroSkillBaseCell::raise() {
  // Worked out anew on each tap, because the level or the number of items may differ from what was
  // painted. Too few items lead to where they can be had, which is why showCost() keeps the button
  // and only turns the number red.
  const HeroCost cost = skill.cost(skill.level());
  const auto item = cost ? getToolInfo(cost.itemId) : std::nullopt;
  if (!item) return;
  if (item->count < cost.count) {
    openItemSource(cost.itemId, skill.heroId());
    return;
  }
  raiseExclusiveSkill(skill.id);
}

void NewHeroSkillBaseCell::openStars() {
  LogController::postEventLog("open_HeroStarUpView_fromSkillView");
  openPanel("game.hero.NewUI.HeroStarUpView", {{"heroId", skill.heroId()}});
}

}  // namespace kingdom
