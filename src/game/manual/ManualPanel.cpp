/*
 * Sets up what both panels of the manual share, from the layout to the help button, and draws a
 * group's picture clipped to a given size.
 */
#include "game/manual/ManualPanel.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/utility/nodeDecoration.h"
#include "screen/game.h"
#include "screen/placing.h"

namespace kingdom {

// A panel calls this before it uses its outlets, since the layout is loaded here.
void ManualPanel::open() {
  load(ui);
  beginPanel(MainBar::Plain);
  addPatternGround(*this, getExtendHeight());
  ui.m_titleTxt->setString(getLang("161000"));
  ui.m_tipBtn.on([] { showHelp("45260"); });
}

void showManualPicture(const Outlet<Node>& place, const std::string& picture, Size size) {
  place->removeAllChildren();
  const auto frame = pictureArea(place, size).add(make<ClippingNode>(size));
  const auto art =
      createDynamicResSpr("manual", "manual.plist", picture + ".png", "Common/common506.plist", "57084_ad1.png");
  // Without a picture the clipped area stays empty.
  if (!art) return;
  art->setPosition(size.width / 2, size.height / 2);
  frame->addChild(art);
}

}  // namespace kingdom
