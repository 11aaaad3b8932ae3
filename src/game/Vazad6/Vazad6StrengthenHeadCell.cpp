/*
 * A table cell that shows one army: its icon, its main skill and that skill's level. The
 * constructor loads the layout once and wires two ways to tap, both ending in open(). refresh()
 * can then be called again and again for different armies, and it stores the id that open() later
 * hands to the next screen.
 */
#include "game/Vazad6/Vazad6StrengthenHeadCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Vazad6/strengthening.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

using CCCommonUtilsForLua::getPropById;

Vazad6StrengthenHeadCell::Vazad6StrengthenHeadCell() {
  CustomUtility::LoadUi(ui, *this);
  addBackground();
  ui.btn_armyInfo.on([this] { open(); });
  // Behind the button, which keeps its touches to itself.
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 10, .way = TapLimit::EachAxis, .inside = true}), -1);
  taps->addArea(ui.m_touchNode, [this] { open(); });
}

/// A frame with a pair of flags, or nothing while one of the pictures is missing.
void Vazad6StrengthenHeadCell::addBackground() {
  const auto frame = CCLoadSprite::createSprite("vazad6-kuang8.png");
  const Ref<Sprite> flags[] = {CCLoadSprite::createSprite("vazad6-flag1.png"),
                               CCLoadSprite::createSprite("vazad6-flag1.png")};
  if (!frame || !flags[0] || !flags[1]) return;
  ui.node_cellBg->addChild(frame);
  // Both flags hang by their top right corner from x = 0, so at first they cover the same spot to
  // the left of the centre.
  for (const auto& flag : flags) {
    flag->setAnchorPoint({1, 1});
    flag->setPosition(0, frame->getContentSize().height / 2);
    ui.node_cellBg->addChild(flag);
  }
  // Mirroring turns the second flag around its anchor, so it reaches to the right of x = 0 and the
  // two form a pair.
  flags[1]->setScaleX(-1);
}

void Vazad6StrengthenHeadCell::refresh(const std::string& shownArmy) {
  // Stored before the early return below, so a tap opens the army that was passed last even if it
  // has no skills to show.
  armyId = shownArmy;
  const auto skills = Vazad6Manager::baseSkillsOf(armyId);
  if (skills.empty()) return;
  const auto main = Vazad6Manager::getArmySkill(skills.back());
  showIcon(*ui.node_armyHead, {{host("ArmyController").call("getArmyIconById", armyId).text()}});
  for (const auto& head : ui.node_armyHead->getChildren())
    head->setOpacity(Vazad6Manager::checkIsHaveArmy(armyId) ? 255 : 127);
  showIcon(*ui.node_armySkill, {{getPropById(main.nowSkillId, "icon") + ".png"}});
  ui.txt_skillName->setString(getLang(getPropById(main.nowSkillId, "name")));
  ui.txt_skillLevel->setString(getLang("121995", main.level));
}

void Vazad6StrengthenHeadCell::open() const { openPanel("game.Vazad6.Vazad6StrengthenArmyView", {{"armyId", armyId}}); }

}  // namespace kingdom
