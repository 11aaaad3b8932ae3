/*
 * Looks up a lucky draw prize in the "luck_draw" configuration and shows it, either as an icon in
 * a place or in a window. An unknown id gives a prize with empty fields, and the empty icon makes
 * showLuckyPrize clear the place.
 */
#include "game/LiBao/SevenDayPay/LuckyPrize.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

LuckyPrize luckyPrize(const std::string& id) {
  const Value rows = CCCommonUtilsForLua::getGroupByKey("luck_draw");
  for (const auto& [key, row] : rows.entries()) {
    if (row["id"].text() != id) continue;
    // Both numbers are filled into the description, but only the first into the name.
    const std::string first = row["num1"].text(), second = row["num2"].text();
    return {.name = getLang(row["name"], first),
            .description = getLang(row["description"], first, second),
            .icon = row["icon"].text(),
            .color = row["color"].text()};
  }
  return {};
}

void showLuckyPrize(Node& place, const LuckyPrize& prize) {
  if (prize.icon.empty()) return place.removeAllChildren();
  showIcon(place, {{"tool_" + prize.color + ".png", 108}, {prize.icon + ".png", 106}});
}

void openWonEffect(const LuckyPrize& prize) {
  const auto icon = CCLoadSprite::createSprite("Commond_VIP_12.png");
  if (icon) {
    const Size size = icon->getContentSize();
    // The prize is hung on a node in the middle of the picture, so it scales with it. If the
    // picture can't be made, the window still opens, with a null icon.
    const auto middle = icon->add(make<Node>());
    middle->setPosition(size.width / 2, size.height / 2);
    showLuckyPrize(*middle, prize);
    icon->setScale(1.25);
  }
  openWindow("game.CommonPopup.NewFunTipsView",
             {{"title", prize.name}, {"content", prize.description}, {"icon", icon}});
}

}  // namespace kingdom
