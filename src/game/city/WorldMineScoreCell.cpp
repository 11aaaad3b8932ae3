/*
 * Fills a row of the ranking, leaving to the shared marks how the place is shown.
 */
#include "game/city/WorldMineScoreCell.h"

#include "Editor/CustomUtility.h"

namespace kingdom {

void WorldMineScoreCell::build() { CustomUtility::LoadUi(ui, *this); }

void WorldMineScoreCell::refresh(const RankedScore& row) {
  ui.marks.show(row.place);
  ui.m_text1->setString(row.name);
  ui.m_text3->setString(row.score);
}

}  // namespace kingdom
