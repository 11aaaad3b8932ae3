#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/skill/ActiveSkill.h"
#include "game/skill/SkillUser.h"
#include "screen/Layout.h"

namespace kingdom {

/// A skill of the lord or a dragon with what it does, how long it still runs and cools down, and its button.
class UseSkillRow : public TableViewCell {
 public:
  struct Row {
    std::string id;
    WeakRef<SkillUser> user;
  };

  UseSkillRow();
  void refresh(const Row& shown);

 private:
  void showTimes(const ActiveSkill& skill);
  void showButtons(const ActiveSkill& skill);
  void showState();
  void press();

  struct Ui : Layout {
    Ui() : Layout("UseCKFSkillView_NewCell.ccbi") {}
    OUTLET(Sprite, m_haloSprite);
    OUTLET(Sprite, m_lockSprite);
    OUTLET(Sprite, m_iconSprite);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_tipsTxt);
    OUTLET(Node, m_CDNode);
    OUTLET(Label, m_CDLabel, m_CDNode);
    OUTLET(ControlButton, m_useBtn, "onClickUseBtn");
    OUTLET(ControlButton, m_specialUseBtn, "onClickSpecialUseBtn");
    OUTLET(ControlButton, m_cancelBtn, "onClickCancelBtn");
    OUTLET(ControlButton, m_goStudyBtn, "onClickGoStudyBtn");
  } ui;
  Row row;
};

}  // namespace kingdom
