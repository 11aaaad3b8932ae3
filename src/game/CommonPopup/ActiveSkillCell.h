#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/skill/ActiveSkill.h"
#include "game/skill/SkillUser.h"
#include "screen/Layout.h"

namespace kingdom {

inline constexpr Color runningSkill{255, 225, 58};
inline constexpr Color coolingSkill{58, 216, 255};

/// A skill with one button: to use it, to end it, or to go to where it is learnt. While it runs or cools down the
/// button says how long.
class ActiveSkillCell : public TableViewCell {
 public:
  /// `held` hears that a finger rests on the cell, and that it is gone again.
  ActiveSkillCell(SkillUser& user, const Ref<Node>& visible, std::function<void(ActiveSkillCell&, bool)> held);

  void refresh(const std::string& id);
  const std::string& getSkill() const { return id; }
  Node& getPicture() const { return *ui.m_picNode; }

 private:
  void showPicture(const ActiveSkill& skill);
  void showDragon();
  void showState();
  void showCaption(const ActiveSkill& skill);
  void say(const std::string& caption, Color color = colors::white);

  struct Ui : Layout {
    Ui() : Layout("ActiveSkillCell") {}
    OUTLET(Node, m_bg);
    OUTLET(Node, m_picNode);
    OUTLET(Sprite, m_picSprite);
    OUTLET(Sprite, m_lockSprite);
    OUTLET(Node, m_dragonNode);
    OUTLET(Node, m_dragonHeadNode);
    OUTLET(ControlButton, m_greenButton, "onGreenButtonClick");
    OUTLET(ControlButton, m_yellowButton, "onYellowButtonClick");
    OUTLET(Label, m_btnLabel);
  } ui;
  WeakRef<SkillUser> user;
  std::string id;
};

}  // namespace kingdom
