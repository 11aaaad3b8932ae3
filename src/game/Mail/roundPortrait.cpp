#include "game/Mail/roundPortrait.h"

#include "host/Host.h"

namespace kingdom {

void showRoundPortrait(Node& place, const Portrait& portrait) {
  place.removeAllChildren();
  const Value head = host("PicCircleSprite").call("create", portrait.pic, portrait.picVer, portrait.uid);
  if (const auto node = head.object<Node>()) place.addChild(node);
}

}  // namespace kingdom
