/*
 * Builds one row of the kingdom's history, all in the constructor: it fills the texts, stretches
 * the row to fit and makes it react to taps if the event names a skill. The text has to be set
 * before its height is read.
 */
#include "kingrights/KingRightsRecordCell.h"

#include "Editor/CustomUtility.h"
#include "kingrights/skillTexts.h"

namespace kingdom {

KingRightsRecordCell::KingRightsRecordCell(const HallEvent& event,
                                           std::function<void(const std::string& skillId)> tapped) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_timeTxt->setString(
      host("CCCommonUtilsForLua").call("timeStampToDate", std::to_string(event.time / 1000)).text());
  ui.m_contentTxt->setString(getKingRightsHistory(event));

  constexpr double oneLine = 50;
  // A text 80 high gives 30 extra: the row becomes 86 high, m_moveNode goes to 15 and m_node2 to
  // 71. Up to 50 the row keeps its height of 56.
  const double extra = std::max(0.0, ui.m_contentTxt->getContentSize().height - oneLine);
  for (const Ref<Node>& ground : {Ref<Node>(ui.m_cellBg), Ref<Node>(ui.m_clickBg)}) {
    ground->setAnchorPoint({0.5, 0});
    ground->setContentSize({640, 56 + extra});
  }
  ui.m_moveNode->setPositionY(extra / 2);
  ui.m_node2->setPositionY(41 + extra);
  setContentSize({640, 56 + extra});
  ui.m_clickBg->setVisible(false);
  // Without a skill there is nothing to open, so the row gets no tracker and does not light up.
  if (event.skillId.empty()) return;
  const auto taps = add(make<TapTracker>());
  taps->held = [this](bool isDown) { ui.m_clickBg->setVisible(isDown); };
  taps->addArea(ui.m_cellBg, [tapped = std::move(tapped), id = event.skillId] { tapped(id); });
}

}  // namespace kingdom
