/*
 * Fills the cells of three lists: the skills in a dragon's slots, the idle ones to feed and the
 * idle ones to learn for gold. Each cell loads its layout once in its constructor, while refresh()
 * runs for every row it is given and therefore sets all that differs between rows. The two cells
 * with a tap area keep a copy of their row, as its function is needed later; the feeding cell
 * keeps nothing.
 */
#include "game/NewDragon/DragonSkillCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/NewDragon/skillIcon.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/numberTexts.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

std::string describe(const DragonSkill& skill, bool strengthens) {
  return skillTitle(skill.itemId, skill.level) + "\n" + skillText(skill.itemId, skill.level) +
         (strengthens ? getLang("139246") : "");
}

}  // namespace

DragonSkillIconCell_New::DragonSkillIconCell_New() {
  CustomUtility::LoadUi(ui, *this);
  add(make<TapTracker>(liftInside()))->addArea(ui.m_touch, [this] {
    // Copied before the call, since choosing builds the rows anew; that may assign to row and
    // destroy the function while it runs.
    const auto choose = row.choose;
    choose();
  });
}

void DragonSkillIconCell_New::refresh(const SkillSlotRow& shown) {
  row = shown;
  constexpr int sixth = 5;
  showSkillIcon(*ui.m_picNode, row.skill.itemId, {.side = 99, .frameSide = 99});
  // Places count from 0, so the sixth slot is 5. It asks for 0 particles, the others for 1.
  const int sparks = row.place == sixth ? 0 : 1;
  addParticles(*ui.m_picNode, "DragonSkill_", sparks, sparks)->setPosition(-2, -2);
  // The outlet m_unlock appears on a locked slot, while m_lock appears on each slot that isn't
  // chosen.
  ui.m_unlock->setVisible(row.isLocked);
  ui.m_lock->setVisible(!row.isChosen);
  ui.m_baseNode->setScale(row.isChosen ? 1 : 0.8);
}

DragonSkillCell_New::DragonSkillCell_New() { CustomUtility::LoadUi(ui, *this); }

void DragonSkillCell_New::refresh(const SkillFoodRow& row) {
  showSkillIcon(*ui.m_picNode, row.skill.itemId, {.side = 70, .frameSide = 70});
  ui.m_desLabel->setString(describe(row.skill, row.strengthens));
  ui.m_yesSprite->setVisible(row.isChosen);
}

std::int64_t learningCost(const DragonSkill& skill) {
  return wholeNumber(CCCommonUtilsForLua::getPropById(skill.itemId, "learn_gold"));
}

DragonSkillChangeCell_New::DragonSkillChangeCell_New() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_replaceLabel->setString(getLang("164823"));
  add(make<TapTracker>(liftInside()))->addArea(ui.m_replace, [this] {
    const auto learn = row.learn;
    learn();
  });
}

void DragonSkillChangeCell_New::refresh(const NewSkillRow& shown) {
  row = shown;
  const std::int64_t cost = learningCost(row.skill);
  showSkillIcon(*ui.m_picNode, row.skill.itemId, {.side = 70, .frameSide = 70});
  ui.m_desLabel->setString(describe(row.skill, row.strengthens));
  ui.m_goldLabel->setString(std::to_string(cost));
  // Grey is only a look: the tap still runs learn, which must compare the gold itself. With a cost
  // of 100, 99 gold turns it grey and 100 doesn't.
  CCCommonUtilsForLua::setSpriteGray(ui.m_replace, GlobalDataCtr::getPlayerGold() < cost);
}

}  // namespace kingdom
