/*
 * Builds a button of fixed size and place, so the caller only has to add it to the page. The
 * handler owns the callback, and it runs when a finger is lifted inside the button.
 */
#include "game/activity/pageButton.h"

#include "engine/Control.h"
#include "host/Host.h"
#include "screen/gameNodes.h"

namespace kingdom {

Ref<Node> createPageButton(const std::string& title, std::function<void()> pressed) {
  const auto button = make<ControlButton>();
  button->setAnchorPoint({0.5, 0.5});
  button->setContentSize({200, 60});
  button->setPosition(269, 31);
  button->setTitle(title);
  button->setTitleFontSize(22);
  setButtonPicture(button, "btn_green3.png");
  button->addHandler(ControlEvent::TouchUpInside, [pressed = std::move(pressed)](Node&, ControlEvent) { pressed(); });
  return button;
}

}  // namespace kingdom
