#include "game/NewDragon/DragonSkillList_New.h"

#include <set>
#include <tuple>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NewDragon/dragonSkills.h"
#include "game/NewDragon/skillIcon.h"
#include "game/utility/gameConst.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"

namespace kingdom {

std::vector<ListedSkill> listedSkills() {
  std::vector<ListedSkill> listed;
  std::set<std::string, std::less<>> known;
  for (const auto& skill : DragonController::getDragonSkills()) {
    known.insert(skill.itemId);
    listed.push_back({skill.itemId, skill.quality, skill.level, true, skill.index != -1});
  }
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("dragon_skill").entries()) {
    if (!known.contains(id) && row["isShowInList"].text() == "1" &&
        host("CCCommonUtilsForLua").call("isPropOnById", id).flag())
      listed.push_back({.skillId = id, .quality = row["quality"].integer()});
  }
  std::ranges::stable_sort(listed, {}, [](const ListedSkill& skill) {
    return std::tuple(!skill.isOwned, skill.isWorn, -skill.quality, -skill.level);
  });
  return listed;
}

DragonSkillListCell_New::DragonSkillListCell_New() { CustomUtility::LoadUi(ui, *this); }

void DragonSkillListCell_New::refresh(const ListedSkill& skill) {
  if (!ui.nodeccb) return;
  showSkillIcon(*ui.m_picNode, skill.skillId, {.side = 70, .frameSide = 70, .isGray = !skill.isOwned});
  ui.m_desLabel->setString(skillTitle(skill.skillId, skill.level) + "\n" + skillText(skill.skillId, skill.level));
  ui.m_wornSprite->setVisible(skill.isWorn);
}

DragonSkillList_New::DragonSkillList_New() {
  if (!CustomUtility::LoadUi(ui, *this)) return;
  constexpr double rowHeight = 100;
  const Size place = ui.m_pTableView29->getContentSize();
  list =
      ui.m_pTableView29->add(make<ListView<DragonSkillListCell_New, ListedSkill>>(place, Size{place.width, rowHeight}));
  addChild(make<OutsideTouch>(ui.m_touchLayer, OutsideTouch::Rule{}, [this] { removeFromParent(); }), -1);
  add(make<Observer>(MSG_DRAGON_SKILL_REFRESH_VIEW, [this](const Value&) { refresh(); }));
}

void DragonSkillList_New::refresh() {
  if (list) list->show(listedSkills(), TableView::Offset::Keep);
}

}  // namespace kingdom
