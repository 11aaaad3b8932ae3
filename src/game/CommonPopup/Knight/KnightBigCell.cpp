/*
 * Draws one rank of the list as a header, with its title cards stacked beneath while it is open.
 * sizeOf() works from the row alone, so a height can be had without a cell, and refresh() uses the
 * same measures to place the cards.
 */
#include "game/CommonPopup/Knight/KnightBigCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/Knight/KnightTitleCell.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "screen/TapTracker.h"
#include "screen/game.h"

namespace kingdom {

namespace {

struct Measures {
  double width, folded, header, title;
};
Measures measures() {
  return CCCommonUtilsForLua::isIosAndroidPad() ? Measures{1530, 150, 150, 418} : Measures{640, 100, 90, 210};
}

}  // namespace

Size KnightBigCell::sizeOf(const KnightRankRow& row) {
  const Measures size = measures();
  if (!row.isOpen) return {size.width, size.folded};
  // On a phone, an open rank with 3 titles is 90 + 3 * 210 = 720 high.
  return {size.width, size.header + size.title * static_cast<double>(row.titles.size())};
}

KnightBigCell::KnightBigCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_titleLabel->setColor(titleOrange);
  add(make<TapTracker>(TapLimit{20, TapLimit::UpAndDown}))->addArea(ui.m_myTouchNode, [this] {
    // Toggling can refresh this very cell and overwrite row, so a copy is run that outlives the
    // call.
    const auto toggle = row.toggle;
    toggle();
  });
}

void KnightBigCell::refresh(const KnightRankRow& shown) {
  row = shown;
  firstTitle = nullptr;
  setContentSize(sizeOf(row));
  ui.m_titleLabel->setString(knightRankName(row.rank));
  ui.m_jiantouSpr->setRotation(!row.isOpen ? 0 : isMirrored() ? -90 : 90);
  ui.m_listNode->removeAllChildren();
  const Measures size = measures();
  // Keeps the header at the top of the grown cell: 720 - 90 = 630.
  ui.nodeccb->setPositionY(row.isOpen ? getContentSize().height - size.header : 0);
  if (!row.isOpen) return;
  // Cancels the list node's own offset.
  double y = -ui.m_listNode->getPositionY();
  for (const auto id : row.titles) {
    const auto title = getKnightTitle(id);
    if (!title) continue;
    y -= size.title;
    const auto card = ui.m_listNode->add(make<KnightTitleCell>(*title, row.chosen));
    card->setPosition(-ui.m_listNode->getPositionX(), y);
    if (!firstTitle) firstTitle = card->getGround();
  }
}

}  // namespace kingdom
