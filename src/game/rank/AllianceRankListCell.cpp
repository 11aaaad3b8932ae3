/*
 * Draws one alliance's line: its marks, flag, name with tag, leader and value. refresh() writes
 * all three texts anew, so one cell can serve different rows in turn.
 */
#include "game/rank/AllianceRankListCell.h"

#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"
#include "screen/allianceFlag.h"
#include "screen/names.h"

namespace kingdom {

AllianceRankListCell::AllianceRankListCell() { CustomUtility::LoadUi(ui, *this); }

void AllianceRankListCell::refresh(const AllianceRankRow& row) {
  ui.marks.show(row.place, row.isOwn);
  showAllianceFlag(*ui.m_headNode, row.alliance.icon);
  ui.m_text1->setString(allianceTag(row.alliance.abbr) + row.alliance.alliancename);
  ui.m_text2->setString(row.alliance.leader);
  ui.m_text3->setString(CC_CMDITOA(row.value));
}

}  // namespace kingdom
