/*
 * Shows a feature's icon and name, and unfolds its description only while a touch that began on
 * spr_bg neither moves nor ends.
 */
#include "game/civilization/raceSetting/RaceSettingIconCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/icons.h"

namespace kingdom {

RaceSettingIconCell::RaceSettingIconCell(const std::string& name, const std::string& description,
                                         const std::string& icon) {
  CustomUtility::LoadUi(ui, *this);
  setTouchEnabled(true);
  ui.node_desc->setVisible(false);
  ui.m_aniNameLabel1_1->setString(getLang(name));
  ui.m_desNameTxt->setString(getLang(name));
  ui.m_desContentTxt->setString(getLang(description));
  showIcon(*ui.m_aniPicNode1_1, {{icon + ".png", 70}});
}

bool RaceSettingIconCell::onTouchBegan(Point point) {
  // The point is in world coordinates, and a touch that starts beside the background leaves the
  // tip hidden.
  if (!ui.spr_bg->containsWorldPoint(point)) return false;
  ui.node_desc->setVisible(true);
  return true;
}

}  // namespace kingdom
