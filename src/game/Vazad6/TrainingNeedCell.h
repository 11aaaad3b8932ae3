#pragma once

#include "engine/Label.h"
#include "game/Vazad6/training.h"
#include "screen/Layout.h"

namespace kingdom {

/// One thing that an army still takes, and the way to it.
class TrainingNeedCell : public Node {
 public:
  TrainingNeedCell(const Building& building, const Vazad6Manager::TrainingNeed& need);

 private:
  struct Ui : Layout {
    Ui() : Layout("productionNewSoilderCell.ccbi") {}
    OUTLET(Node, m_yesSprite);
    OUTLET(Node, m_noSprite);
    OUTLET(ControlButton, m_gotoBtn, "onGotoBtnClick");
    OUTLET(Label, m_btnLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_picNode);
  } ui;
};

/// Lists what an army takes in the middle of a place, the building's level on top.
void showTrainingNeeds(Node& place, const Building& building, const std::vector<Vazad6Manager::TrainingNeed>& needs);

}  // namespace kingdom
