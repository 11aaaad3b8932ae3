/*
 * Fills one row of a list of level-up needs. build() loads the layout and wires the two buttons;
 * refresh() then stores a Row and redraws the cell from it. The button handlers read the stored
 * row when tapped, so they act on the need shown at that moment. Experience gets a progress bar
 * and its own button, an item gets a met or unmet mark.
 */
#include "game/NewDragon/DragonInfoCell_New.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/placing.h"

namespace kingdom {

void DragonInfoCell_New::build() {
  CustomUtility::LoadUi(ui, *this);
  // Remembered from the layout because refresh() paints this label white for experience and must
  // restore it when the row shows an item.
  usualColor = ui.m_needValueLabel->getColor();
  ui.m_getBtn->setTitle(getLang("102153"));
  ui.m_getBtn.on([this] { openItemSource(row.need.itemId, {}, "DragonInfo_New"); });
  ui.m_getEXPBtn.on([this] { row.sellExp(); });
}

void DragonInfoCell_New::refresh(const Row& shown) {
  row = shown;
  const auto& need = row.need;
  const bool isMet = need.isMet();
  const bool isReduced = need.relief > 0;
  ui.nodeccb->setVisible(need.isKnown);

  if (need.isExp()) {
    showIcon(*ui.m_picNode, {{"icon_exp.png", 44}});
  } else {
    showItem(*ui.m_picNode, need.itemId, 44);
  }
  ui.m_nameLabel->setString(need.name);
  ui.m_nameLabel->setColor({233, 194, 126});
  ui.m_valueLabel->setString(CC_ITOA_K(need.held));
  ui.m_valueLabel->setColor(need.isExp() ? colors::white : isMet ? Color{0, 215, 0} : Color{215, 0, 0});
  ui.m_needValueLabel->setString("/" + CC_ITOA_K(need.usual));
  ui.m_needValueLabel->setColor(need.isExp() ? colors::white : usualColor);
  setLabelReduce(ui.m_needValueLabel, isReduced ? ReduceBelow : ReduceNone, CC_ITOA_K(need.needed()), isMet);
  ui.m_reductRate->setVisible(isReduced);
  ui.m_reductRate->setString("-" + numberText(need.relief) + "%");
  putBehind(*ui.m_reductRate, *ui.m_needValueLabel, 10);

  ui.m_yesSprite->setVisible(isMet);
  ui.m_noSprite->setVisible(!isMet && !need.isExp());
  ui.m_getBtn->setVisible(!isMet && !need.isExp());
  ui.m_proNode->setVisible(need.isExp());
  // With nothing needed the bar is drawn full and ratio() is not asked.
  ui.m_progress->setScaleX(need.usual > 0 ? ratio(need.held, need.usual) : 1);
  ui.m_getEXPBtn->setVisible(need.isExp() && !isMet);
  ui.m_spr->setVisible(need.isExp() && !isMet);
}

}  // namespace kingdom
