/*
 * Shows one page of the seven-day sale through a controller of its own. Entering asks for the
 * page's data, and the page's notice then leads to show(), which brings up the lucky draw.
 */
#include "game/WelfareIntegrate/specialGiftPackage/integrateSpeGiftPackView.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/Observer.h"

namespace kingdom {

namespace {
constexpr int salePage = 1;
}

integrateSpeGiftPackView::integrateSpeGiftPackView(Size room) : ui(room) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_oldPageNode->setVisible(false);
  draw = add(make<LuckyDraw>(ui, controller, "integrateSpeGiftPackCell.ccbi"));
  refreshOn(*this, {SevenDayPayController::pageNoticeKey + std::to_string(salePage)}, [this] { show(); });
  add(make<Observer>("SevenDayPayFinish", [this](const Value&) {
    YesNoDialog::show(getLang("E100076"));
    controller->renew(salePage);
  }));
}

void integrateSpeGiftPackView::onEnter() { controller->get7DayInfoByPage(salePage, true); }

void integrateSpeGiftPackView::show() {
  const auto* record = controller->getGoldList(salePage);
  // The record may still be null, so it is tested first; the draw stays hidden unless all three
  // hold.
  const bool hasDraw = record && record->ring && hasLuckyDraw(salePage);
  ui.m_rotateNode->setVisible(hasDraw);
  if (hasDraw) draw->show(salePage);
}

}  // namespace kingdom
