/*
 * Stretches the list area and its background by the same 80 points, so that they still match.
 * `begin` must come before `listSize`, which reads the stretched area: 500 points high gives a
 * list of 480.
 */
#include "screen/RecordWindow.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

void RecordWindow::begin(const std::string& title) {
  load(ui);
  setHDPanelFlag(true);
  if (CCCommonUtilsForLua::isIosAndroidPad()) setScale(2);
  for (const auto& part : {ui.m_infoList.get(), ui.m_bg2.get()}) {
    const Size size = part->getContentSize();
    part->setContentSize({size.width, size.height + 80});
  }
  ui.m_titleLabel->setString(title);
  ui.m_winIcon->setVisible(false);
  closeOnTouchOutside(ui.m_touchNode);
}

Size RecordWindow::listSize() const {
  const Size area = ui.m_infoList->getContentSize();
  return {area.width, area.height - 20};
}

}  // namespace kingdom
