#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/NewDragon/DragonController.h"
#include "screen/Layout.h"

/// What the lists of a dragon's skills show.
namespace kingdom {

/// A slot with the skill that the dragon wears in it.
struct SkillSlotRow {
  DragonSkill skill;
  int place = 0;  ///< in the row of slots
  bool isLocked = false;
  bool isChosen = false;
  std::function<void()> choose;
};

class DragonSkillIconCell_New : public TableViewCell {
 public:
  DragonSkillIconCell_New();
  void refresh(const SkillSlotRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonSkillIconCell_New.ccbi", {.groups = {502}}) {}
    OUTLET(Node, m_baseNode);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_lock);
    OUTLET(Node, m_unlock);
    OUTLET(Node, m_touch);
  } ui;
  SkillSlotRow row;
};

/// An idle skill that can be fed to another one.
struct SkillFoodRow {
  DragonSkill skill;
  bool strengthens = false;  ///< the skill that it is fed to
  bool isChosen = false;
};

class DragonSkillCell_New : public TableViewCell {
 public:
  DragonSkillCell_New();
  void refresh(const SkillFoodRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonSkillCell_New.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Sprite, m_yesSprite);
  } ui;
};

/// An idle skill that can take the place of another one, for gold.
struct NewSkillRow {
  DragonSkill skill;
  bool strengthens = false;  ///< the skill whose place it takes
  std::function<void()> learn;
};
/// In gold.
std::int64_t learningCost(const DragonSkill& skill);

class DragonSkillChangeCell_New : public TableViewCell {
 public:
  DragonSkillChangeCell_New();
  void refresh(const NewSkillRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonSkillChangeCell_New.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_goldLabel);
    OUTLET(Label, m_replaceLabel);
    OUTLET(Sprite, m_replace);
  } ui;
  NewSkillRow row;
};

}  // namespace kingdom
