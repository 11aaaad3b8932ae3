/*
 * Shows one item of the honour shop and lets the player buy it. The constructor fills in what
 * stays fixed, while refresh sets the rank hint and the button whenever points or pending requests
 * change. A tap asks for confirmation, and only then does the given callback run.
 */
#include "game/MilitaryRank/ArmedItemCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/MilitaryRank/armedPanel.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/utility/nodeDecoration.h"
#include "screen/Observer.h"
#include "screen/PopupView.h"
#include "screen/items.h"

namespace kingdom {

ArmedItemCell::ArmedItemCell(HonourItem offered, std::function<void()> buy) : item(std::move(offered)) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_itemName->setString(itemName(item.itemId));
  fitMarqueeStyle(ui.m_itemName);
  // Below 0 means that the item is not limited, so no number is shown and canBuy lets it pass.
  ui.m_itemNum->setString(item.left < 0 ? "" : std::to_string(item.left));
  ui.m_priceDesc->setString(getLang("171050", armedLevelName(item.needRank)));
  fitMarqueeStyle(ui.m_priceDesc);
  ui.m_itemPrice->setString(std::to_string(item.price));
  showIcon(*addInMiddle(*ui.m_itemImage), {{itemPicture(item.itemId)}});
  ui.m_btnGet.on([this, buy = std::move(buy)] {
    YesNoDialog::show(getLang("104919"), whileAlive(*this, [this, buy] {
                        // Checked again because honour, rank or stock may have changed while the
                        // dialog was open. whileAlive drops the answer if the cell is gone by
                        // then.
                        if (canBuy()) buy();
                      }));
  });
  refreshOn(*this, {armedPointsNews, askedNews}, [this] { refresh(); });
}

bool ArmedItemCell::canBuy() const {
  const ArmedRankInfo rank = getArmedRankInfo();
  // Honour and rank must both suffice, some must be left, and no request for the same shop entry
  // may be pending, which keeps a second tap from buying twice.
  return rank.armedHonor >= item.price && rank.level >= item.needRank && item.left != 0 && !isAsked(item.shopId);
}

void ArmedItemCell::refresh() {
  ui.m_priceDesc->setVisible(getArmedRankInfo().level < item.needRank);
  ui.m_btnGet->setEnabled(canBuy());
}

}  // namespace kingdom
