/*
 * Builds a button with a golden background for the normal state and a grey one for the disabled
 * state, so callers need nothing but setEnabled to change its look.
 */
#include "game/WorldMapView/goldButton.h"

#include "engine/Sprite.h"
#include "host/Host.h"
#include "screen/gameNodes.h"

namespace kingdom {

Ref<ControlButton> createGoldButton(const std::string& title, double fontSize, Size size) {
  const auto picture = [](const char* name) { return createFrame(name); };
  const auto button = make<ControlButton>();
  button->setBackgroundForState(picture("btn_gold.png"), ControlState::Normal);
  button->setBackgroundForState(picture("Btn_grey.png"), ControlState::Disabled);
  button->setTitle(title);
  button->setTitleFontSize(fontSize);
  button->setContentSize(size);
  return button;
}

}  // namespace kingdom
