/*
 * Ties the bar, the field and the step buttons of a panel to one CountPicker, so that they share a
 * single count, and posts the answer as a notification.
 */
#include "game/CommonPopup/CountView.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

void CountView::load(Ui& ui, std::int64_t lowest, std::int64_t highest) {
  PopupView::load(ui);
  count.setRange(lowest, highest);
  count.showInBar(ui.m_barNode);
  count.showInField(ui.m_editNode);
  ui.m_subBtn.on([this] { count.step(-1); });
  ui.m_addBtn.on([this] { count.step(1); });
  // Reads the maximum, so the range has to be set before.
  ui.m_useBtn->setEnabled(count.getMaximum() > 0);
  closeOnTouchOutside(ui.m_touchNode);
}

void CountView::answer(const std::string& notification, const Value& object) {
  if (!notification.empty()) CCSafeNotificationCenter::postNotification(notification, object);
  closeSelf();
}

}  // namespace kingdom
