/*
 * Draws a player's portrait as a round picture, first the chosen one and then, if there is one,
 * the uploaded one. show() starts the loading into a separate node, and a ticker calls
 * takeUpload() until a usable picture is found there. A non-null upload means that the wait is
 * still on.
 */
#include "game/civilization/prestige/RoundPortrait.h"

#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "host/Host.h"
#include "screen/Ticker.h"
#include "screen/icons.h"

namespace kingdom {

RoundPortrait::RoundPortrait() {
  add(make<Ticker>(1, [this] { takeUpload(); }));
}

void RoundPortrait::show(const Portrait& portrait) {
  const std::string wanted = portrait.uid + "/" + portrait.pic + "/" + std::to_string(portrait.picVer);
  // The same uid, picture and version leave everything as it is, including a loading under way. A
  // new version alone is enough to start over.
  if (std::exchange(shown, wanted) == wanted) return;
  auto& game = host("CCCommonUtilsForLua");
  draw(host("CCLoadSprite").call("getSF", chosenPicture(portrait.pic, "g003")).object<SpriteFrame>(), 1);
  // Gives up the wait for the previous portrait, whose picture could otherwise be drawn over this
  // one.
  upload = nullptr;
  if (!game.call("isUseCustomPic", portrait.picVer).flag()) return;
  constexpr int width = 130;
  upload = make<Node>();
  loader = host("YPHeadImgNode").call("create");
  const Value address = game.call("getCustomPicUrl", portrait.uid, portrait.picVer);
  loader.call("initHeadImgUrl2", upload, address, 1.0, width, true);
  takeUpload();
}

void RoundPortrait::draw(const Ref<SpriteFrame>& picture, double scale) {
  constexpr int pictureTag = 1;
  removeChildByTag(pictureTag);
  if (!picture) return;
  // The size follows the width of the screen: 70 at 640, 105 at 960.
  const double size = 70 * engine().getScreenSize().width / 640;
  const auto head = host("QZRoundSprite").call("createWithSpriteFrame", picture, size, scale).object<Node>();
  if (head) add(head, 0, pictureTag);
}

void RoundPortrait::takeUpload() {
  constexpr int uploadTag = 10;
  constexpr double width = 136;
  const auto arrived = upload ? std::dynamic_pointer_cast<Sprite>(upload->getChildByTag(uploadTag)) : nullptr;
  const auto picture = arrived ? arrived->getFrame() : nullptr;
  // A width of 0 would make the division below fail, so the wait goes on until the frame has a
  // size.
  if (!picture || picture->rect.size.width <= 0) return;
  // Brings the picture to a width of 136: one of 272 is scaled by 0.5.
  draw(picture, width / picture->rect.size.width);
  // Ends the wait, so that later ticks don't draw the picture again.
  upload = nullptr;
}

}  // namespace kingdom
