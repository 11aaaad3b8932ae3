/*
 * Turns the data that opens a preview into a PreviewedDragon and fills the nodes that preview
 * layouts share. readPreview takes the skills of a plain kind from the tables, and those of a
 * shared dragon from what was sent. A layout calls begin first, since it hides the box that
 * explain shows again.
 */
#include "game/NewDragon/dragonPreview.h"

#include <map>

#include "CommonLib/externPlus.h"
#include "game/utility/tables.h"
#include "screen/fields.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// With fewer levels than skills, the last of them is not trusted: it is 1, as are the missing ones. A skill that
/// stands there twice has its last level.
std::vector<PreviewedDragon::Skill> sharedSkills(const std::string& ids, const std::string& levelList) {
  std::vector<PreviewedDragon::Skill> skills;
  for (const auto& id : listOf(ids, "|")) skills.push_back({id});
  const auto levels = listOf(levelList, "|");
  // Skills "a|b|c" with levels "5|7" give 2 - 1 = 1 known level: a gets 5, b and c stay at 1. For
  // an empty list nothing is subtracted, which keeps the unsigned number from wrapping around.
  const std::size_t known = levels.size() >= skills.size() ? skills.size() : levels.size() - !levels.empty();
  for (std::size_t i = 0; i < known; ++i) skills[i].level = wholeNumber(levels[i]);
  // "a|b|a" with "2|3|4" gives both a's level 4. The keys point into the ids in skills, so that
  // vector must not grow or shrink while the map is in use.
  std::map<std::string_view, std::int64_t> last;
  for (const auto& skill : skills) last[skill.id] = skill.level;
  for (auto& skill : skills) skill.level = last[skill.id];
  return skills;
}

}  // namespace

PreviewedDragon readPreview(const Value& data) {
  PreviewedDragon dragon{.baseId = data["baseId"].text(), .isShared = data["fromShare"].integer() == 1};
  // A plain kind has only its skills at their first levels; name, owner and power keep their
  // defaults.
  if (!dragon.isShared) {
    for (const auto& id : listOf(getPropById(dragon.baseId, "skill"), "|"))
      dragon.skills.push_back({id, wholeNumber(getPropById(id, "init_lv"))});
    return dragon;
  }
  std::string power = data["power"].text();
  std::erase(power, ',');  // it is sent as players read it
  dragon.power = toNumber(power);
  dragon.itemId = data["itemId"].text();
  dragon.name = data["name"].text();
  dragon.owner = data["owner"].text();
  dragon.skills = sharedSkills(data["skill"].text(), data["skillLv"].text());
  return dragon;
}

void DragonPreviewLayout::begin(const PreviewedDragon& dragon) {
  m_getBtn->setTitle(getLang("164950"));
  m_getBtn->setVisible(!getPropById(dragon.baseId, "egg_id").empty());
  m_moreNode->setVisible(dragon.skills.size() > 4);
  m_descNode->setVisible(false);
}

void DragonPreviewLayout::showGround(const char* picture) {
  // The size is taken from the new frame, so it has to follow the change of picture.
  if (changePicture(*m_dragonBg, picture)) m_dragonBg->setContentSize(m_dragonBg->getFrame()->rect.size);
}

void DragonPreviewLayout::explain(const std::string& skill, const std::string& description) {
  m_descNode->setVisible(true);
  m_skillNameTxt->setString(skill);
  m_skillDescTxt->setString(description);
  m_skillUnlockTxt->setString("");
  const double bottom = m_skillUnlockTxt->getPositionY();
  // Measured after the text is set, since the height depends on it. A text 40 high gives 42: the
  // line stands 42 above the bottom, the name 64, and the background is 92 high. The emptied
  // unlock label still marks the bottom.
  const double height = m_skillDescTxt->getContentSize().height + 2;
  m_skillDescTxt->setPositionY(bottom);
  m_skillDescLine->setPositionY(bottom + height);
  m_skillNameTxt->setPositionY(bottom + height + 22);
  m_skillDescBg->setContentSize({m_skillDescBg->getContentSize().width, height + 50});
}

}  // namespace kingdom
