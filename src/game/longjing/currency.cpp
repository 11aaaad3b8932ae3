/*
 * Handles prices in three kinds of currency: alliance points, items and resources. Each method of
 * Price first singles out alliance points, then items, and treats the rest as resources, with the
 * exception of showAmount, which leaves that choice to isAffordable. show draws the icon and the
 * amount once, while showAmount may be repeated whenever the player's means change.
 */
#include "game/longjing/currency.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

// Alliance points, as -1, fall below this bound just as resources do, so they have to be tested
// for separately.
bool isItem(std::int64_t currency) { return currency >= WorldResourceType::WorldResource_Max; }

/// Tells something and lets the player agree, which may lead on.
void tell(const std::string& text, const std::string& button, Value agreed = {}) {
  // Without `agreed` the dialog merely informs, and an empty `button` leaves the title as it is.
  const Value dialog = host("YesNoDialog").call("showYesDialog", text, false, std::move(agreed), false);
  if (dialog && !button.empty()) dialog.call("setYesButtonTitle", button);
}

void showPoints(Node& icon, Label& label) {
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  showIcon(icon, {{"Contribution_icon1.png"}});
  for (const auto& picture : icon.getChildren()) picture->setScale(0.7);
  const auto caption = icon.add(make<Label>(getLang("102148")));
  caption->setPositionY(icon.getContentSize().height / 2 + caption->getContentSize().height);
  // Moves both nodes from where they stand now, so a second call would move them further.
  icon.setPositionY(icon.getPositionY() - (isTablet ? 29 : 19));
  label.setPositionY(label.getPositionY() - (isTablet ? 24 : 14));
}

void showItem(Node& icon, std::int64_t itemId) {
  showIcon(icon, {{"Items_icon_kuang2.png"}});
  // The frame may fail to appear, and front() needs at least one child.
  if (icon.getChildren().empty()) return;
  constexpr double side = 38;
  const auto frame = icon.getChildren().front();
  const Size size = frame->getContentSize();
  const auto item = frame->add(make<Node>());
  item->setPosition(size.width / 2, size.height / 2);
  CCCommonUtilsForLua::createGoodsIcon(itemId, item, {size.width - 20, size.height - 20});
  // The item hangs in the frame and shrinks with it: a frame 100 wide gets the scale 0.38, and the
  // item's 80 become about 30. Hence the item is measured in the frame's unscaled size.
  if (size.width > 0) frame->setScale(side / size.width);
  frame->setPositionY(frame->getPositionY() - 5);
}

}  // namespace

bool Price::isAffordable() const {
  if (currency == AlliancePoints)
    return playerRecord().getProperty("allianceInfo").getProperty("alliancepoint").integer() >= amount;
  if (isItem(currency)) return itemCount(std::to_string(currency)) >= amount;
  return host("CCCommonUtilsForLua").call("isEnoughResourceByType", currency, amount).flag();
}

void Price::show(Node& icon, Label& label) const {
  showAmount(label);
  if (currency == AlliancePoints) {
    showPoints(icon, label);
  } else if (isItem(currency)) {
    showItem(icon, currency);
  } else {
    const std::string picture = resourceIcon(currency);
    showIcon(icon, {{Picture(picture, CCLoadSpriteType_RESOURCE)}});
  }
}

void Price::showAmount(Label& label) const {
  const Color plain = currency == AlliancePoints ? Color{255, 225, 0} : colors::white;
  label.setString(CC_CMDITOA(amount));
  // Red wins over the usual colour, which is yellow for alliance points and white otherwise. The
  // number is the price, not what the player has.
  label.setColor(isAffordable() ? plain : colors::red);
}

// The result is for the caller's window: it stays open after true, for alliance points and
// ordinary resources, and closes after false, for items, gold and LongJing.
bool Price::leadToMore(const std::string& wanted) const {
  if (currency == AlliancePoints) {
    hint(getLang("115827"));
    return true;
  }
  if (isItem(currency)) {
    tell(getLang("104957", itemName(std::to_string(currency)), wanted), "");
    return false;
  }
  const std::string name = resourceName(currency);
  if (currency == WorldResourceType::Gold) {
    host("YesNoDialog").call("gotoPayTips");
    return false;
  }
  if (currency == WorldResourceType::LongJing) {
    tell(getLang("111656", name), getLang("101274"));
    return false;
  }
  tell(getLang("104943", name, name), getLang("104944", name),
       [type = static_cast<int>(currency)] { openResourceSource(type); });
  return true;
}

}  // namespace kingdom
