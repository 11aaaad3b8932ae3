#pragma once

#include "game/LiBao/PackPager.h"
#include "screen/PopupView.h"

namespace kingdom {

/// A screen with gift packs as cards to leaf through.
class PackAlbum : public PopupView {
 protected:
  /// Lets the layout reach down to the end of the screen and fills its content with the cards.
  void buildAlbum(Layout& ui, Node& content);

  Ref<PackPager> pager;

 private:
  void fitToScreen(Node& body, Node& content);
};

}  // namespace kingdom
