/*
 * Builds both arrows from one picture and places them 270 to either side of the returned node's
 * origin, which the caller has to add to its screen.
 */
#include "game/NewDragon/arrowButtons.h"

#include "Editor/CustomUtility.h"
#include "engine/Control.h"
#include "screen/gameNodes.h"

namespace kingdom {

Ref<Node> createArrowButtons(std::function<void(int)> turned) {
  constexpr int pictures = 513;
  constexpr double besideMiddle = 270;
  // Comes before createFrame() below, whose picture belongs to the same number.
  CustomUtility::DoRes(pictures, true);
  const auto arrows = make<Node>();
  for (const int side : {-1, 1}) {
    const auto button = make<ControlButton>();
    button->setName(side < 0 ? "leftArrowBtn" : "rightArrowBtn");
    button->setAnchorPoint({0.5, 0.5});
    button->setContentSize({68, 92});
    button->setBackgroundForState(createFrame("c513_change_btn.png"), ControlState::Normal);
    // Each button keeps its own copy of `turned`, which must not be empty when pressed.
    button->addHandler(ControlEvent::TouchUpInside, [turned, side](Node&, ControlEvent) { turned(side); });
    button->setPosition(besideMiddle * side, 0);
    // The left arrow gets 1 and stays as drawn; the right one gets -1, which flips it.
    button->setScale(-side);  // the picture points to the left
    arrows->addChild(button);
  }
  return arrows;
}

}  // namespace kingdom
