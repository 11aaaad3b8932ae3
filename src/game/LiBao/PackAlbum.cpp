/*
 * Fits a layout to the screen and fills its content with a wall and a pager of gift packs. The
 * content is stretched first, because the wall, the page size and the places of dots and arrows
 * are all worked out from its new size.
 */
#include "game/LiBao/PackAlbum.h"

#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/Lua_GoldAdCommonFirstView.h"
#include "game/utility/nodeDecoration.h"

namespace kingdom {

namespace {

constexpr double bannerHeight = 570;

void addWall(Node& content) {
  constexpr double scale = 1.2;
  const Size size = content.getContentSize();
  const auto wall = content.add(make<Node>());
  // The wall starts below the banner. Its height is divided by the scale that enlarges it again:
  // of a content 1050 high, 480 remain, so 400 is asked for.
  wall->setPosition(size.width / 2, size.height - bannerHeight);
  wall->setScale(scale);
  addWrapSprite(wall, "activity1_wall.png", (size.height - bannerHeight) / scale);
}

}  // namespace

void PackAlbum::buildAlbum(Layout& ui, Node& content) {
  fitToScreen(*ui.nodeccb, content);
  addWall(content);
  const Size size = content.getContentSize();
  pager = content.add(make<PackPager>(
      PackPager::Style{.page = size,
                       .makePage = [size] { return LibaoCommonView::create(LibaoCommonView::Whole, size); },
                       .dots = {size.width / 2, size.height - bannerHeight + 30},
                       .arrowsY = size.height - bannerHeight / 2,
                       .hidesForOne = true}));
  addFirstPayBadge(content, {50, size.height - 100});
}

void PackAlbum::fitToScreen(Node& body, Node& content) {
  const Size screen = engine().getScreenSize();
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  coverScreen(refTo(body));
  // On a phone the body rises by the same height that the content is given.
  const double more = isTablet ? 120 : getExtendHeight();
  growDown(content, more);
  if (isTablet) {
    body.setPosition(screen.width / 2 - 640, screen.height / 2 - 852 + 60);
  } else {
    body.setPositionY(more);
  }
}

}  // namespace kingdom
