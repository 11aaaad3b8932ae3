/*
 * Sizes a speech bubble to its text. The text is set first, because its measured height decides
 * the rest: with an icon the bubble gets a fixed two-column shape, without one it grows only if
 * the text is too high for the ground.
 */
#include "game/brotherhood/FBIntroTip.h"

#include "Editor/CustomUtility.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

/// Its rounded edges keep their shape.
void stretch(Node& ground, Size size) {
  if (auto* picture = dynamic_cast<Scale9Sprite*>(&ground)) picture->setInset(30);
  ground.setContentSize(size);
}

}  // namespace

FBIntroTip::FBIntroTip(bool pointsUp, Point arrow, const std::string& text, const std::string& icon) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_tip->setString(text);
  ui.m_arrow->setRotation(pointsUp ? 90 : -90);
  ui.m_arrow->setPosition(arrow);
  // The label's own height doesn't count its scale; 40 is room above and below. A text 200 high at
  // scale 0.5 needs 140.
  const double height = ui.m_tip->getContentSize().height * ui.m_tip->getScaleY() + 40;
  if (!icon.empty() && ui.m_iconNode) {
    makeRoomForIcon(std::max(height, 200.0), icon);
  } else if (height > ui.m_bg->getContentSize().height) {
    grow(height, pointsUp);
  }
}

void FBIntroTip::makeRoomForIcon(double height, const std::string& icon) {
  constexpr double iconWidth = 120, textWidth = 380, margin = 20;
  ui.m_tip->setDimensions({textWidth, 0});
  ui.m_tip->setAlignment(Align::Left);
  ui.m_tip->setPosition(iconWidth + textWidth / 2, height / 2);
  // 120 + 380 + 20 makes 520 wide, with the text placed at 120 + 190 = 310.
  stretch(*ui.m_bg, {iconWidth + textWidth + margin, height});
  showIcon(*ui.m_iconNode, {{icon, iconWidth, false}});
  for (const auto& picture : ui.m_iconNode->getChildren()) picture->setPositionY(height / 2);
}

void FBIntroTip::grow(double height, bool pointsUp) {
  stretch(*ui.m_bg, {ui.m_bg->getContentSize().width, height});
  ui.m_tip->setPositionY(height / 2);
  // The upper edge has moved, so an upward arrow must follow it.
  if (pointsUp) ui.m_arrow->setPositionY(height + 10);
}

}  // namespace kingdom
