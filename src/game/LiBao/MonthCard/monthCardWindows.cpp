/*
 * Opens the windows around month cards and records for the game's log where the player came from.
 * The windows get ids, texts or rewards as arguments.
 */
#include "game/LiBao/MonthCard/monthCardWindows.h"

#include "CommonLib/externPlus.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/controller/LogController.h"
#include "screen/screens.h"

namespace kingdom {

void openMonthCards(int from) {
  if (isFunOpenByKey("month_card")) {
    openPanel("game.LiBao.MonthCard.MonthCardView");
  } else {
    PopupViewController::addPopupInView(host("MonthCardView").call("create").object<Node>());
  }
  LogController::postEventLog(LOG_MONTH_CARD, {{"pos", from}});
}

void openMonthCardGroup(const MonthCardGroup& group) {
  Value cards = Value::list();
  for (const auto& pack : group.cards) cards.add(pack->id);
  openWindow("game.LiBao.MonthCard.MonthCardShowView", {{"cards", cards}});
}

void openMonthCardOptions(const std::string& cardId, bool isForSale) {
  openWindow("game.LiBao.MonthCard.MonthCardGroupListView", {{"packId", cardId}, {"isForSale", isForSale}});
}

// A card with options shows them, unless it is for sale and can pay a reward now: then the plain
// list of its daily reward opens. An options window for a sale returns before the log, so it
// leaves no detail event here; options that are not for sale and plain lists do leave one.
void openMonthCardRewards(const Pack& pack, bool isForSale, int from) {
  const MonthCardInfo card = MonthCardController::getInstance().card(pack.id);
  if (!card.options.empty() && !(isForSale && card.canReward())) {
    openMonthCardOptions(pack.id, isForSale);
    if (isForSale) return;
  } else {
    openWindow("commonView.RewardListShowView",
               {{"titleName", getLang(pack.name)}, {"tips", getLang("9400842")}, {"reward", card.daily()}});
  }
  LogController::postEventLog(LOG_MONTH_CARD_DETAIL, {{"itemId", pack.id}, {"pos", from}});
}

}  // namespace kingdom
