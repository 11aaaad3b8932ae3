/*
 * Fits what is drawn for a phone to the real screen. On a tablet layouts are enlarged by
 * CustomUtility::tabletScale, on a phone only the spare height is used up. The panel functions
 * change size and position at once, and those that answer a number give the extra height, which
 * the caller still has to hand on to its lists. fitPanel chooses between centring and stretching,
 * and hangLayout rests on heightBeyondPhone.
 */
#include "screen/centred.h"

#include <algorithm>

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "screen/Layout.h"

namespace kingdom {

double phoneLayoutScale() { return CCCommonUtilsForLua::isIosAndroidPad() ? CustomUtility::tabletScale : 1; }

void enlargeOnTablet(std::initializer_list<Ref<Node>> parts) {
  if (!CCCommonUtilsForLua::isIosAndroidPad()) return;
  for (const auto& part : parts) part->setScale(CustomUtility::tabletScale);
}

void centrePhoneLayout(Node& root) {
  const double scale = phoneLayoutScale();
  const Size screen = engine().getScreenSize();
  const Size phone = CustomUtility::tabletContainer;
  // The enlarged size is subtracted, so the margins on opposite sides are equal, and equally
  // negative when the enlarged layout is larger than the screen.
  root.setScale(scale);
  root.setPosition((screen.width - phone.width * scale) / 2, (screen.height - phone.height * scale) / 2);
}

double stretchGround(PopupBaseView& panel, const Ref<Node>& ground) {
  // Read before the game resizes the ground in place; afterwards the old height is lost.
  const double before = ground->getContentSize().height;
  panel.changeBGHeight(ground);
  return ground->getContentSize().height - before;
}

double fitPanel(PopupBaseView& panel, Node& layout, const Ref<Node>& ground) {
  if (CCCommonUtilsForLua::isIosAndroidPad()) {
    panel.setContentSize(engine().getScreenSize());
    centrePhoneLayout(layout);
    return 0;
  }
  return stretchGround(panel, ground);
}

double hangLayout(PopupBaseView& panel, Node& layout) {
  const double below = heightBeyondPhone();
  const Size size = layout.getContentSize();
  panel.setContentSize({size.width, size.height + below});
  // Raising the layout by the same amount as the panel has grown keeps their upper edges together.
  // With a negative amount this still holds, and the layout then reaches below the panel.
  layout.setPositionY(below);
  return below;
}

double heightBeyondPhone() {
  const double height = engine().getScreenSize().height;
  // A phone 1136 high gives 1136 - 852 = 284, a lower one than 852 a negative number. On a tablet
  // the division turns screen points into those of the enlarged layout.
  return CCCommonUtilsForLua::isIosAndroidPad() ? (height - 2048) / CustomUtility::tabletScale : height - 852;
}

Ref<Node> middleOf(const Outlet<Node>& place) {
  if (place) return place;
  // Reached only with an empty outlet, so this relies on its -> still giving a node. Each such
  // call adds another child: keep the answer instead of asking twice.
  const Size size = place->getContentSize();
  const auto middle = place->add(make<Node>());
  middle->setPosition(size.width / 2, size.height / 2);
  return middle;
}

void keepOnScreen(Node& node, const Node& seen) {
  const Node* parent = node.getParent();
  if (!parent) return;
  // All four edges are brought into the parent's space, because that is where the node's position
  // counts.
  const double left = parent->convertToNodeSpace({}).x;
  const double right = parent->convertToNodeSpace({engine().getScreenSize().width, 0}).x;
  const double seenLeft = parent->convertToNodeSpace(seen.convertToWorldSpace({})).x;
  const double seenRight = parent->convertToNodeSpace(seen.convertToWorldSpace({seen.getContentSize().width, 0})).x;
  // With a screen from 0 to 640, something seen from -15 to 100 moves by 15, and from 600 to 660
  // by -20. If it sticks out on both sides the two amounts are set off against each other.
  const double beyond = std::max(left - seenLeft, 0.0) - std::max(seenRight - right, 0.0);
  node.setPositionX(node.getPositionX() + beyond);
}

}  // namespace kingdom
