/*
 * Draws a bubble with an item's name and description and places it above a tapped icon. PrizeTips
 * holds one bubble at a time: showing another removes the old one, and so does the next touch.
 */
#include "game/MilitaryRank/ItemDescPanel.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/gameNodes.h"
#include "screen/items.h"
#include "screen/placing.h"

namespace kingdom {

ItemDescPanel::ItemDescPanel(const std::string& itemId) {
  constexpr Size size{540, 100};
  setContentSize(size);
  fill(*this, createFrame("Items_tips2.png"));
  const auto write = [this](const std::string& text, double fontSize, Point at) {
    const auto label = add(make<Label>(text, fontSize));
    label->setAnchorPoint({0, 0.5});
    label->setAlignment(Align::Left);
    label->setPosition(at);
    return label;
  };
  write(itemText(itemId, "name"), 22, {20, 66});
  // The width of 500 leaves 20 free on both sides of the 540 wide panel; the height of 0 lets the
  // text wrap freely.
  write(itemText(itemId, "description"), 20, {20, 30})->setDimensions({500, 0});
}

void ItemDescPanel::addArrow(Point world) {
  const auto arrow = CCLoadSprite::createSprite("Forging_tips_kuang1.png");
  if (!arrow) return;
  arrow->setScaleY(-1);
  arrow->setPosition(convertToNodeSpace(world));
  addChild(arrow);
}

PrizeTips::PrizeTips(double tabletScale) : scale(CCCommonUtilsForLua::isIosAndroidPad() ? tabletScale : 1) {
  setTouchEnabled(true);
  setSwallowsTouches(false);
}

bool PrizeTips::onTouchBegan(Point) {
  removeAllChildren();
  // The touch is not claimed, so what lies below still gets it, and one tap can replace a bubble
  // by another.
  return false;
}

void PrizeTips::show(const std::string& itemId, Point icon, double side) {
  removeAllChildren();
  const auto panel = add(make<ItemDescPanel>(itemId));
  panel->setScale(scale);
  const double screen = engine().getScreenSize().width;
  // Centred across the screen, whatever the icon's x: at a width of 640 and scale 1 it starts at
  // (640 - 540) / 2 = 50.
  panel->setPosition(
      convertToNodeSpace({(screen - panel->getContentSize().width * scale) / 2, icon.y + side + 15 * scale}));
  // Comes last, because addArrow converts the point by the panel's final scale and position.
  panel->addArrow(icon + Point{side / 2, side + 5 * scale});
}

}  // namespace kingdom
