/*
 * Draws one place in the row of Facebook friends: a frame with the picture above, the name below.
 * The constructor places the parts once, and refresh fills them anew for whoever the cell shows
 * next.
 */
#include "game/brotherhood/FacebookFriendCell.h"

#include "CommonLib/externPlus.h"
#include "game/utility/nodeDecoration.h"
#include "screen/icons.h"
#include "screen/portrait.h"

namespace kingdom {

namespace {

constexpr double nameHeight = 40;

}  // namespace

Size FacebookFriendCell::size() { return CCCommonUtilsForLua::isIosAndroidPad() ? Size{264, 279} : Size{110, 155}; }

FacebookFriendCell::FacebookFriendCell() {
  const Size room = size();
  head = add(make<Node>());
  head->setPosition(room.width / 2, (room.height + nameHeight) / 2);
  name = add(make<Label>("", 20));
  name->setAnchorPoint({0.5, 0.5});
  name->setPosition(room.width / 2, nameHeight / 2);
}

void FacebookFriendCell::refresh(const MineFriend& shown) {
  const double side = size().width - 10;
  showIcon(*head, {{"icon_kuang.png", side}});
  // A reused cell may still be squeezed for a longer name, so the scale is reset before the new
  // width is measured.
  name->setScaleX(1);
  name->setString(shown.isFree ? "+" : shown.name);
  name->setColor(shown.hasHelped ? colors::green : colors::white);
  setMaxScaleXByWidth(name, side);
  // A free place keeps just the frame and its plus.
  if (shown.isFree) return;
  addUpload(*head, shown.picture(), side - 10);
}

}  // namespace kingdom
