/*
 * Builds a strip of running notices: loads the layout, flattens it to zero height and lets it
 * unfold within half a second, and lays a NoticeStrip of the background's size over it.
 */
#include "game/CommonPopup/GoldBoxFlySystem.h"

#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "screen/NoticeStrip.h"

namespace kingdom {

GoldBoxFlySystem::GoldBoxFlySystem(const std::vector<std::string>& notices) {
  constexpr double restart = 200;
  CustomUtility::LoadUi(ui, *this);
  ui.m_shakeSp->setVisible(false);
  ui.m_btnClose->setVisible(false);
  ui.nodeccb->setScaleY(0);
  ui.nodeccb->runAction(scaleTo(0.5, 1, 1));
  const auto strip = ui.m_container->add(make<NoticeStrip>(ui.m_bg->getContentSize(), notices, restart), 999);
  strip->setAnchorPoint({0.5, 0.5});
}

}  // namespace kingdom
