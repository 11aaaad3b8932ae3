/*
 * Builds a row or a card of gift pack adverts that moves on to its next pack every ten seconds. A
 * host event creates the view and hands it back through the event's own data. The list of packs
 * comes from the shop and goes to a pager, whose callbacks for moves, taps and arrows lead back
 * here. Payment news and a shown pack that has left the shop fill the pager anew. The wait for the
 * next turn runs on the view itself, so stopping the view's actions also stops the turning.
 */
#include "game/LiBao/LuaGoldExchangeAdView.h"

#include "CommonLib/commonBaseFunc.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonView.h"
#include "game/LiBao/LuaGoldExchangeAdSmallCell.h"
#include "game/LiBao/Lua_GoldAdCommonFirstView.h"
#include "game/LiBao/openPack.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/Observer.h"
#include "screen/Ticker.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

constexpr double secondsPerPack = 10;

PackPager::Style smallPages() {
  return {.page = LuaGoldExchangeAdView::small, .makePage = LuaGoldExchangeAdSmallCell::create, .dots = {320, 10}};
}

PackPager::Style largePages() {
  constexpr Size size = LuaGoldExchangeAdView::large;
  return {.page = size,
          .makePage = [size] { return LibaoCommonView::create(LibaoCommonView::Banner, size); },
          .dots = {320, 20},
          .arrowsY = size.height / 2};
}

// The new node goes back to the caller as "advNode" in the same dictionary, so data of another
// kind is left alone. Without a show type the advert takes "0".
const HostEvent forTheGame{"onCreateGoldExchangeAdView", [](Value& data, const std::string&) {
                             if (!data.isDictionary()) return;
                             const std::string showType = data.has("show_type") ? data["show_type"].text() : "0";
                             data.set("advNode", make<LuaGoldExchangeAdView>(showType, data["isSmall"].flag()));
                           }};

}  // namespace

LuaGoldExchangeAdView::LuaGoldExchangeAdView(std::string packsOf, bool isSmall)
    : showType(std::move(packsOf)), isSmall(isSmall) {
  for (const int group : isSmall ? std::vector{6, 7, 8, 500, 513} : std::vector{513}) CustomUtility::DoRes(group, true);
  setContentSize(isSmall ? small : large);
  setAnchorPoint({0.5, 0});
  pager = add(make<PackPager>(isSmall ? smallPages() : largePages()));
  addTestLayerColor(pager);
  pager->moved = [this] { packMoved(); };
  pager->tapped = [this] {
    if (const auto pack = pager->getShown()) openPackDetails(pack->id);
  };
  pager->arrowPressed = [this] { keepTurning(); };
  if (!isSmall) addFirstPayBadge(*this, {60, large.height - 100});
  for (const char* news : {PAYMENT_COMMAND_RETURN, GOLDEXCHANGE_LIST_CHANGE, GOLDEXCHANGE_GROUP_LIST_CHANGE}) {
    add(make<Observer>(news, [this](const Value&) { fill(); }));
  }
  // The game may take a pack out of its shop without a word.
  add(make<Ticker>(1, [this] {
    // The shown pack is null on the placeholder page, which has nothing to look up.
    const auto shown = pager->getShown();
    if (shown && !LiBaoController::getInstance().pack(shown->id)) fill();
  }));
  add(make<Observer>(GOLDEXCHANGE_ADVERTISING_SCROLL, [this](const Value&) { keepTurning(); }));
  add(make<Observer>(GOLDEXCHANGE_ADVERTISING_STOP_SCROLL, [this](const Value&) { stopAllActions(); }));
}

/// Packs may have been bought while another screen covered this one. Otherwise the player finds the advert of before.
void LuaGoldExchangeAdView::onEnter() {
  // The timer is started even when the list is unchanged, because onExit stopped it.
  Packs packs = offers();
  if (packs != pager->getPacks()) pager->show(std::move(packs));
  keepTurning();
}

void LuaGoldExchangeAdView::fill() {
  pager->show(offers());
  keepTurning();
}

Packs LuaGoldExchangeAdView::offers() const {
  Packs packs = LiBaoController::getInstance().offers(static_cast<int>(wholeNumber(showType)));
  // A null entry keeps one page in the pager when the shop has nothing for this show type. That is
  // why the code that asks for the shown pack tests it for null first.
  if (packs.empty()) packs.push_back(nullptr);
  return packs;
}

void LuaGoldExchangeAdView::keepTurning() {
  // The old wait ends first, so repeated calls leave one timer and a full ten seconds until the
  // next turn. A single page gets no timer.
  stopAllActions();
  if (pager->getCount() < 2) return;
  schedule(
      *this, [this] { pager->turn(1); }, secondsPerPack);
}

void LuaGoldExchangeAdView::packMoved() const {
  const auto pack = pager->getShown();
  if (pack && !isSmall && showType == "0") LogController::postEventLog("GoldShopPageChanged", {{"itemId", pack->id}});
}

}  // namespace kingdom
