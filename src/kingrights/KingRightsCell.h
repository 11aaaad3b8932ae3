/*
 * Declares a table row that shows one skill of the hall, with its button, its bar of donations or
 * remaining effect, and its cooldown. The owner hands it a Row; the cell finds the skill for that
 * place itself and tells the owner of taps through the Row's callback.
 */
#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "kingrights/KingRightsDataPlus.h"
#include "kingrights/KingRightsUi.h"
#include "screen/Countdown.h"
#include "screen/TapTracker.h"

namespace kingdom {

/// A skill in one of the hall's lists. In the first list of the first tab it can be used at once.
class KingRightsCell : public TableViewCell {
 public:
  static constexpr Size size{640, 160};
  struct Row {
    HallPlace place;
    /// The player has tapped a skill.
    std::function<void(const std::string& skillId)> tapped;
  };

  KingRightsCell();
  void refresh(const Row& value);

 private:
  bool isUsableHere() const { return row.place.tab == 1 && row.place.subtab == 1; }
  // Null until the hall's state is there, and also when that state has no record of this skill.
  const KingSkillRecord* record() const;

  void showPlace();
  void show();
  void showDonations(const KingSkill& skill);
  TimeLeft timeLeft() const;
  void showTime(const TimeLeft& time);
  void use();

  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsLuaCell", All) {}
    OUTLET(Node, m_NodeRed);
    OUTLET(Node, m_NodeBlue);
    OUTLET(Node, m_NodeOther);
    OUTLET(Node, m_NodeNormal1);
    OUTLET(Node, m_nodeNormal1Content);
    OUTLET(Node, m_nodeNormal1Icon);
    OUTLET(Node, m_nodeNormal1Pic);
    OUTLET(Label, m_lblNormal1Name);
    OUTLET(Label, m_lblNormal1Des);
    OUTLET(ControlButton, m_btnNormal1, "onClickNormal1Btn");
    OUTLET(ControlButton, m_btnNormal2);
    OUTLET(Node, m_nodeNormal1Bar);
    OUTLET(Node, m_nodeBar);
    OUTLET(Scale9Sprite, m_progress, m_nodeNormal1Bar);
    OUTLET(Scale9Sprite, m_progress1, m_nodeNormal1Bar);
    OUTLET(Label, m_proTxt, m_nodeNormal1Bar);
    OUTLET(Node, m_nodeCD);
    OUTLET(Label, m_cdTxt, m_nodeCD);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_touchNode1);
  } ui;
  Row row;
  // Found by show from the row's place, and used by taps, the countdown and use. While it is
  // empty, a tap on the row tells nobody.
  std::string skillId;
  // From the entry in the list, not from the server: without it neither donations nor the title
  // for a usable skill appear.
  bool canUse = true;
  Ref<TapTracker> taps;
  Ref<Countdown> countdown;
};

}  // namespace kingdom
