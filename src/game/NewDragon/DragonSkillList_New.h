#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

/// A kind of skill in the list: a copy that the player has, or one that is still to get.
struct ListedSkill {
  std::string skillId;
  std::int64_t quality = 0;
  std::int64_t level = 1;
  bool isOwned = false;
  bool isWorn = false;
};
/// First those that the player has, idle ones before those that a dragon wears; the best come first.
std::vector<ListedSkill> listedSkills();

class DragonSkillListCell_New : public TableViewCell {
 public:
  DragonSkillListCell_New();
  void refresh(const ListedSkill& skill);

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonSkillListCell_New.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Sprite, m_wornSprite);
  } ui;
};

/// All skills of dragons. It lies over the screen that it is added to until the player taps beside it.
class DragonSkillList_New : public Node {
 public:
  DragonSkillList_New();

 protected:
  void onEnter() override { refresh(); }

 private:
  void refresh();

  struct Ui : Layout {
    Ui() : Layout("DragonSkillList_New.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_touchLayer);
    OUTLET(Node, m_pTableView29);
  } ui;
  Ref<ListView<DragonSkillListCell_New, ListedSkill>> list;
};

}  // namespace kingdom
