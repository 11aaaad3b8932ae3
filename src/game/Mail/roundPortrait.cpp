/*
 * Empties a place and puts in the head that the game's PicCircleSprite makes, if that gives a
 * node.
 */
#include "game/Mail/roundPortrait.h"

#include "engine/Files.h"
#include "host/Host.h"

namespace kingdom {

void showRoundPortrait(Node& place, const Portrait& portrait) {
  place.removeAllChildren();
  // A name that is not plain is passed on as an empty one.
  const std::string picture = isPlainName(portrait.pic) ? portrait.pic : "";
  const Value head = host("PicCircleSprite").call("create", picture, portrait.picVer, portrait.uid);
  if (const auto node = head.object<Node>()) place.addChild(node);
}

}  // namespace kingdom
