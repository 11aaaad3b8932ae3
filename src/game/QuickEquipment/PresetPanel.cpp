/*
 * Prepares the screen that the preset lists share: it loads the layout, fits it to the device and
 * adds an empty scroll view.
 */
#include "game/QuickEquipment/PresetPanel.h"

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "screen/centred.h"

namespace kingdom {

PresetPanel::PresetPanel(std::vector<int> groups) : ui("QuickEquipmentMainView.ccbi", {.groups = std::move(groups)}) {}

void PresetPanel::open(const std::string& title) {
  load(ui);
  beginPanel(title);
  setContentSize(engine().getScreenSize());
  if (CCCommonUtilsForLua::isIosAndroidPad()) {
    centrePhoneLayout(*ui.nodeccb);
  } else {
    ui.nodeccb->setPositionY(getExtendHeight());
    growDown(*ui.m_listNode);
  }
  ui.m_descLabel->setString(getLang("9401040"));
  // Comes after growDown(), since the scroll view takes the size that m_listNode has by then.
  list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
}

}  // namespace kingdom
