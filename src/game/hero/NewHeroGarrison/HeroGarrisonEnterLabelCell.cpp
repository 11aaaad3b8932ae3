/*
 * Fills one row of a list of office bonuses with a name and two figures, coloured by whether the
 * bonus is locked.
 */
#include "game/hero/NewHeroGarrison/HeroGarrisonEnterLabelCell.h"

#include "Editor/CustomUtility.h"

namespace kingdom {

void HeroGarrisonEnterLabelCell::build() { CustomUtility::LoadUi(ui, *this); }

void HeroGarrisonEnterLabelCell::refresh(const OfficeLine& line) {
  constexpr Color grey{125, 125, 125}, brown{158, 130, 100}, green{86, 166, 40}, red{255, 0, 0};
  ui.m_Label1->setString(line.name);
  ui.m_Label2->setString(line.base);
  ui.m_Label3->setString(line.extra);
  ui.m_Label1->setColor(line.isLocked ? grey : brown);
  ui.m_Label2->setColor(line.isLocked ? grey : brown);
  // Loss is tested first, so it shows red even on a locked bonus.
  ui.m_Label3->setColor(line.isLoss ? red : line.isLocked ? grey : green);
}

}  // namespace kingdom
