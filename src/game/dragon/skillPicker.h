#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "game/NewDragon/DragonController.h"
#include "screen/Layout.h"
#include "screen/ListView.h"
#include "screen/PopupView.h"

namespace kingdom {

/// A skill in a list from which the player picks.
struct SkillChoice {
  DragonSkill skill;
  bool isPicked = false;
};

class SkillChoiceCell : public TableViewCell {
 public:
  void build();
  void refresh(const SkillChoice& choice);

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonUpgradeSkillCell.ccbi") {}
    OUTLET(Node, m_yesSprite);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_descLabel);
  } ui;
};

/// What windows have in common in which the player picks others of his skills for one that a dragon wears.
struct SkillPickerLayout : Layout {
  using Layout::Layout;
  void loaded() override;
  /// A skill with its level. Its icon stands on a round frame.
  static void showSkill(const DragonSkill& skill, Node& place, Label& name);
  void showWorn(const DragonSkill& skill, const Dragon& dragon);
  /// They stay where they are in the list. `none` is said when there are none.
  void showChoices(std::vector<SkillChoice> choices, const std::string& none);

  Ref<ListView<SkillChoiceCell, SkillChoice>> list;

  OUTLET(Label, m_titleTxt);
  OUTLET(Node, m_skillPicNode);
  OUTLET(Label, m_skillNameTxt);
  OUTLET(Label, m_skillDescTxt);
  OUTLET(ControlButton, m_getMoreBtn, "onClickGetMore");
  OUTLET(Node, m_infoList);
  OUTLET(Node, m_tipNode);
  OUTLET(Label, m_tipLabel);
  OUTLET(Node, m_touchNode);
};

/// Such a window. It is opened with the "skillUuid" and the "dragonUuid".
class SkillPickerView : public PopupView {
 public:
  explicit SkillPickerView(const Value& arguments)
      : skillUuid(arguments["skillUuid"].text()), dragonUuid(arguments["dragonUuid"].text()) {}

 protected:
  void loadPicker(SkillPickerLayout& ui, const char* title);
  /// What it shows may have changed.
  virtual void refresh() = 0;
  /// The player has tapped one of the choices.
  virtual void pick(const DragonSkill& skill) = 0;

  const std::string skillUuid;
  const std::string dragonUuid;
};

}  // namespace kingdom
