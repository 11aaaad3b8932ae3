/*
 * Runs one button of the wishing pool, which shows what a prayer for its resource brings and costs
 * and turns a tap into a prayer. The refresh method copies the present state into the layout and
 * keeps none of it. A tap gives askToPay one function that works out the next deal and another
 * that sends the prayer at the agreed price. The same test of readiness decides whether there is a
 * deal and whether the button grows under a finger.
 */
#include "game/sacrifice/SacrificeOneCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/sacrifice/praying.h"
#include "game/utility/numberTexts.h"
#include "screen/PopupView.h"
#include "screen/TapTracker.h"
#include "screen/buyDialog.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// Gives the player free prayers.
constexpr const char* wishItem = "200031";

/// The agreeing button shows a text of its own above the price.
void dressButton(const Value& dialog) {
  const auto part = [&](const char* name) { return dialog.getProperty(name).object<Node>(); };
  // All the parts are looked up before one is moved, so a dialog that lacks any of them keeps its
  // usual look.
  const auto button = part("m_btnOk"), price = part("m_goldNum"), icon = part("m_goldIcon");
  const auto text = dialog.getProperty("m_btnText").object<Label>();
  if (!button || !price || !icon || !text) return;
  const double x = button->getPositionX();
  text->setString(getLang("102148"));
  text->setPositionX(x);
  price->setPositionX(x);
  icon->setPositionX(x - 20);
}

/// An item brings more free prayers, so the player may use that instead.
void askOrUseItem(const Deal& deal, std::function<void()> agreed) {
  const auto useItem = [] { openHostScreen("ToolNumSelectView", {{"itemId", wishItem}}); };
  const Value dialog = YesNoDialog::show(deal.question, std::move(agreed), deal.gold, true, useItem);
  if (!dialog) return;
  YesNoDialog::showCancelButton(dialog);
  dialog.call("setYesButtonTitle", "");
  dialog.call("setNoButtonTitle", getLang("137701"));
  dressButton(dialog);
}

bool isOpen(int type) { return cityLevel() >= prayLevel(type); }
// Apart from the city level, no answer may be outstanding and the pool itself must allow a prayer.
bool isReady(int type) { return isOpen(type) && isPrayerHeard() && prayState().canPray; }

/// The next prayer.
std::optional<Deal> offered(int type) {
  if (!isReady(type)) return std::nullopt;
  const PrayState state = prayState();
  // The order matters. A free prayer needs no question or price, so it comes first. The item is
  // offered only when no free prayers are left and the player owns one. If some are left but the
  // next is not free yet, the plain question about gold follows.
  if (state.isFree) return Deal();
  if (state.freeLeft == 0 && itemCount(wishItem) > 0)
    return Deal{.question = getLang("102544"), .gold = prayPrice(type), .ask = askOrUseItem};
  return Deal{.question = getLang("102329"), .gold = prayPrice(type), .button = getLang("102148")};
}

}  // namespace

SacrificeOneCell::SacrificeOneCell(int type) : type(type) {
  CustomUtility::LoadUi(ui, *this);
  setContentSize({290, 230});
  // The type must be one that prayedResource knows, since its result is used here without a test
  // for null.
  showIcon(*ui.m_picNode, {{prayedResource(type)->icon, 81}});
  ui.m_clickText->setString(getLang("102323"));

  const auto taps = add(make<TapTracker>(TapLimit{10, TapLimit::UpAndDown}));
  taps->held = [this](bool isDown) { ui.m_totalNode->setScale(isDown && isReady(this->type) ? 1.2 : 1); };
  taps->addArea(ui.m_hintBG, [this] { tap(); });
}

void SacrificeOneCell::refresh() {
  const PrayState state = prayState();
  ui.m_getNumText->setString(CC_CMDITOA(prayAmount(type)));
  ui.m_closeDesText->setString(getLang("102299", prayLevel(type)));
  ui.m_closeDesText->setVisible(!isOpen(type));
  ui.m_openNode->setVisible(isOpen(type));
  ui.m_graySpr->setVisible(!state.canPray || !isOpen(type));
  showPrice(state.isFree);
  ui.m_layerColor->setVisible(state.isFirst && type == firstPrayer());
  ui.m_layerColor->stopAllActions();  // a list that is shown anew has ended them already
  // Half a second down to 0 and half a second up to 180, without end. Were the old actions not
  // stopped first, each refresh would add one more such loop.
  ui.m_layerColor->runAction(repeatForever(sequence({fadeTo(0.5, 0), fadeTo(0.5, 180)})));
}

void SacrificeOneCell::showPrice(bool isFree) {
  ui.m_costNumText->setString(getLang("102326") + std::to_string(prayPrice(type)));
  ui.m_costNumTextFree->setString(getLang("102324"));
  ui.m_costNumText->setVisible(!isFree);
  ui.m_goldSpr->setVisible(!isFree);
  ui.m_costNumTextFree->setVisible(isFree);
}

/// When the player agrees, the button may have been made anew.
void SacrificeOneCell::tap() {
  auto* screen = ancestor<PopupView>();
  if (!screen) return;
  // Takes the type by value and not the button, so it can be called again even when the button is
  // gone.
  const auto look = [type = type] { return offered(type); };
  // A row that gets other resources drops its buttons, so this holds only a weak reference. The
  // prayer is sent whether or not the button still exists; just the sign of waiting depends on it.
  askToPay(*screen, look, [button = weakTo(*this), type = type](const Deal& deal) {
    if (const auto shown = button.lock()) shown->wait.begin(*shown->ui.m_hintBG);
    pray(type, deal.gold, [button] {
      if (const auto shown = button.lock()) shown->wait.end();
    });
  });
}

}  // namespace kingdom
