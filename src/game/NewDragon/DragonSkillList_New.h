#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/NewDragon/dragonSkills.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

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
