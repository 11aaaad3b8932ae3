/*
 * Places a bar on the world map and moves it out of the middle when marches take up room there:
 * from one march on tablets, from two elsewhere. Position is left alone while hidden.
 */
#include "game/UIComponent/worldBar.h"

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "screen/game.h"

namespace kingdom {

void showInWorld(Node& bar, bool isShown) {
  bar.setVisible(isShown && isInWorld());
  if (!bar.isVisible()) return;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const auto marches = host("WorldController").call("getCurrentMarchCount").integer();
  const double aside = isTablet ? 0.6 : 0.62;
  const bool isInTheWay = marches >= (isTablet ? 1 : 2);
  bar.setPositionX(engine().getScreenSize().width * (isInTheWay ? aside : 0.5));
}

}  // namespace kingdom
