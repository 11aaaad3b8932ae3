// The one road to paying: every screen that sells something for money ends here.

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/LiBao/goldOffers.h"
#include "game/LiBao/openPack.h"
#include "game/LiBao/vipPacks.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/utilityFunc.h"
#include "screen/Payment.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// In some shops an account must belong to somebody before it can pay.
bool mustBindAccount() {
  // The game is asked about the binding only when the first two conditions hold.
  return isFunOpenByKey("account_switch") && GlobalDataCtr::getAnalyticID() == "cn1" &&
         !host("GlobalData").call("checkHasBindWeibo").flag();
}

/// Lets the game sell a pack, unless the player has something to do before that.
void pay(const std::string& packId, std::optional<int> place, std::optional<int> option,
         std::function<bool()> isDelivered, std::function<void()> lost = {}) {
  const auto bought = LiBaoController::getInstance().pack(packId);
  // The payment ends here: neither the start nor the lost callback is handed on.
  if (mustBindAccount()) return openHostScreen("SetAccountNextView", {{"type", "3"}});
  if (!option && bought && bought->hasOptions) {
    // An option given by the caller skips this block. Otherwise the group index decides, and one
    // beyond the list opens the choice instead: with 3 options, 3 is paid for and 4 is not. A pack
    // without listed options takes the index as it is.
    option = LibaoCommonFunc::getGroupIndexById(packId);
    if (!bought->options.empty() && *option > std::ssize(bought->options)) return openPackOptions(packId);
  }
  // Copies everything, because the shop gets this function to run for itself. It has to be made
  // after the option is settled, or it would hold the old one.
  const auto start = [=] {
    Value log{{"itemId", packId}, {"time", getWorldTime()}, {"pos", place ? Value(*place) : Value("-1")}};
    if (option) {
      const int number = *option - 1;  // the game counts from 0
      host("LuaController").call("callPayment", packId, number);
      log.set("isOptions", number);
    } else {
      host("LuaController").call("callPayment", packId);
    }
    LogController::postEventLog(LOG_LIBAO_PAY, log);
  };
  payInShop(packId, start, std::move(isDelivered), std::move(lost));
}

}  // namespace

std::function<bool()> deliveryOf(const PackRef& pack) {
  // An empty function means that there is no way to tell whether the pack has arrived.
  if (!pack) return {};
  if (pack->type == PackType::MonthCard)
    return [id = pack->id] { return MonthCardController::getInstance().card(id).canReward(); };
  const bool isGift = pack->type == PackType::Gift || pack->type == PackType::BonusGold;
  // A gift that is neither sold once nor counted leaves nothing to compare before and after.
  if (!isGift || (!pack->isOnce && !pack->bought)) return {};
  return [pack] {
    // The held pack supplies the count from before the payment. With 2 bought then, a count of 3
    // now means delivered, and so does a pack that has left the catalogue. An absent count is
    // below any number.
    const auto now = LiBaoController::getInstance().pack(pack->id);
    return !now || now->isBought || now->bought > pack->bought;
  };
}

bool LiBaoController::isOnSale(const std::string& packId) const {
  if (isAsked(packId)) return false;
  const auto listed = pack(packId);
  // A pack missing from the catalogue can still be sold, unless its id is among the known ones.
  if (!listed) return !known.contains(packId);
  return listed->isOnSale(static_cast<double>(getWorldTime())) && !isBoughtOut(*listed);
}

void LiBaoController::callPayment(const std::string& packId, std::optional<int> place, std::optional<int> option) {
  if (getInstance().isOnSale(packId)) pay(packId, place, option, deliveryOf(getInstance().pack(packId)));
}

// Goes around the check for being on sale and passes no test of delivery, so the caller has to
// decide whether the pack may be sold.
void LiBaoController::payForEvent(const std::string& packId, std::function<void()> lost) {
  pay(packId, {}, {}, {}, std::move(lost));
}

void LiBaoController::closeAndPay(const std::string& packId, int place) {
  // Checked before the popups close, so that they stay open when nothing can be sold.
  if (!getInstance().isOnSale(packId)) return;
  const std::string id = packId;  // whoever holds it may go with the popups
  closeAllPopups();
  callPayment(id, place);
}

void LiBaoController::payForGold(const PackRef& offer) {
  if (offer && !getInstance().isOnSale(offer->id)) return;
  // One side of the choice is a temporary, so this is a copy, which the reference keeps alive.
  // Without an offer the fields come from a default pack, and only the id and the gold are
  // replaced.
  const Pack& sold = offer ? *offer : Pack();
  const Value item{
      {"id", offer ? sold.id : otherPayment},
      {"type", sold.type},
      {"gold_doller", offer ? std::to_string(sold.gold) : ""},
      {"dollar", sold.dollars},
      {"name_doller", sold.goldName},
      {"gift", sold.gift},
      {"item", sold.item},
      {"percent", sold.percent},
      {"oldprice", sold.price},
      {"product_id", sold.productId},
  };
  payThroughController(item, deliveryOf(offer));
  if (offer && sold.type != PackType::Gold) closeAllPopups();
}

bool LiBaoController::hasFirstPayReward() const { return isFirstPay && isFunOpenByKey("daily_pay_first"); }

void LiBaoController::openShop() {
  // After this the first switch that is on wins: the tab view goes before the falls view, and the
  // old exchange view is left for when both are off.
  if (DragonWorldCupManager::isDragonGlobalServer()) return;
  openPanel(isFunOpenByKey("libao_tab_group_show") ? "game.LiBao.LibaoTabGroupView"
            : isFunOpenByKey("libao_falls_show")   ? "game.LiBao.LibaoFallsView"
                                                   : "game.LiBao.LuaGoldExchangeView_NEW");
}

void LiBaoController::openPackPopup() {
  const auto& catalogue = getInstance();
  if (catalogue.hasPacks() && catalogue.firstOfType(PackType::Gift)) openWindow("game.LiBao.LibaoCommonPopupView");
}

}  // namespace kingdom
