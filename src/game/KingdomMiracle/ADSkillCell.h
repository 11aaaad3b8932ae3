/*
 * Declares the cell for one building skill and the row that feeds it. The row brings both the data
 * and the actions for the buttons, so the cell itself knows nothing of how a donation or a use is
 * carried out.
 */
#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/KingdomMiracle/buildingSkills.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"

namespace kingdom {

// The cell keeps a copy of it. Both functions must be set, because the buttons call them without a
// check.
struct BuildingSkillRow {
  BuildingSkill skill;
  bool isOpen = false;  ///< what has been given for it is shown
  std::function<void(const BuildingSkill&)> donate;
  std::function<void(const BuildingSkill&)> use;
};

class ADSkillCell : public TableViewCell {
 public:
  void build();
  void refresh(const BuildingSkillRow& shown);
  static Size sizeOf(const BuildingSkillRow& row);

 private:
  /// Only one of them at a time is under way for a skill.
  void enableButtons();
  void showCollected();
  void showDonation();
  void showCooling(const TimeLeft& left);

  // The names must match those in the layout file, by which the nodes are found.
  struct Ui : Layout {
    Ui() : Layout("ADSkillCell.ccbi") {}
    OUTLET(Node, m_descNode);
    OUTLET(Node, m_node2);
    OUTLET(Node, m_sprArrow);
    OUTLET(Node, m_resourceNode);
    OUTLET(Node, m_resourceNode1, m_resourceNode);
    OUTLET(Node, m_resourceNode2, m_resourceNode);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_labelTime, m_timeNode);
    OUTLET(Node, m_costNode, m_resourceNode);
    OUTLET(Node, m_skillIcon);
    OUTLET(Label, m_skillName, m_descNode);
    OUTLET(Label, m_skillDesc, m_descNode);
    OUTLET(ControlButton, m_btnDonate, m_resourceNode, "onDonateClick");
    OUTLET(ControlButton, m_btnSkillUse, m_descNode, "onSkillUseClick");
  } ui;
  BuildingSkillRow row;
  // Made by build(), which therefore has to run before the first refresh().
  Ref<Countdown> cooling;
};

}  // namespace kingdom
