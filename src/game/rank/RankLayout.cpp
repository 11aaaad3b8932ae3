/*
 * Prepares a ranking panel once its layout is loaded: the owning popup adjusts the background's
 * height, a wall image goes into m_totalNode, and two titles get their texts.
 */
#include "game/rank/RankLayout.h"

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/externPlus.h"
#include "game/utility/nodeDecoration.h"
#include "screen/centred.h"

namespace kingdom {

void RankLayout::loaded() {
  // An owner that is gone or of another type gives null, and the height stays.
  const auto panel = std::dynamic_pointer_cast<PopupBaseView>(owner.lock());
  if (panel) panel->changeBGHeight(m_buildBG);
  if (m_totalNode) {
    constexpr double phoneHeight = 852;
    const auto wall = m_totalNode->add(make<Node>());
    wall->setPositionY(169);
    addWrapSprite(wall, "technology_09.png", phoneHeight + heightBeyondPhone());
  }
  m_textTitle1->setString(getLang("115825"));
  m_rankTitle->setString(getLang("108104", ""));
}

}  // namespace kingdom
