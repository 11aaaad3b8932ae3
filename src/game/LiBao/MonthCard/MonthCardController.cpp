/*
 * Holds the state of the cards and moves it on with purchases, claims and the passing of days. The
 * host's orders fill the cards or mark one as bought, while a claim goes out as a
 * MonthCardRewardCommand and comes back through addTime. The day is not watched here: passDay
 * catches up when it is called, so callers run it before they rely on isAccepted. Purchases and
 * claims end with a notification that carries the card's id, from which open views refresh
 * themselves.
 */
#include "game/LiBao/MonthCard/MonthCardController.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Remembers the end of the day for which the claim was sent, since the answer may arrive after
// that day is over.
class MonthCardRewardCommand : public LuaCommandBase {
 public:
  MonthCardRewardCommand(std::string cardId, std::int64_t dayEnd)
      : LuaCommandBase("mCard.reward"), id(std::move(cardId)), dayEnd(dayEnd) {
    putParam("itemId", id);
  }
  std::string paidFor() const override { return id; }

 private:
  void succeeded(const Value& params) override {
    grantRewards(params["reward"]);
    MonthCardController::getInstance().addTime(id, dayEnd);
  }
  std::string id;
  const std::int64_t dayEnd;
};

const HostEvent orders{"monthCardOrders", [](Value& data, const std::string& order) {
                         auto& cards = MonthCardController::getInstance();
                         if (order == "initMonthLyCards") cards.initMonthLyCards(data);
                         if (order == "updateBuyCard") cards.buyCard(data.text());
                         if (order == "MonthCardView") openPanel("game.LiBao.MonthCard.MonthCardView");
                       }};
const HostFunction purgeAll{"MonthCardController.purge", MonthCardController::purge};

void tellOfChange(const std::string& id) { CCSafeNotificationCenter::postNotification(GOLDEXCHANGE_SHOW_COMMAND, id); }

}  // namespace

MonthCardInfo MonthCardController::card(std::string_view id) const {
  const auto found = cards.find(id);
  return found == cards.end() ? MonthCardInfo() : found->second;
}

std::vector<MonthCardGroup> MonthCardController::getGroupMonthCardList() const {
  Packs packs;
  for (const auto& [id, card] : cards) {
    // A card whose pack is not found gets no row.
    if (const auto pack = LiBaoController::getInstance().pack(id)) packs.push_back(pack);
  }
  return groupMonthCards(cards, packs);
}

std::vector<MonthCardGroup> MonthCardController::getSingleMonthCardList() const {
  return listMonthCards(cards, LiBaoController::getInstance().packsOfType(PackType::MonthCard));
}

std::int64_t MonthCardController::getTomorrowTime() {
  // Asks the game only once; from then on the stored time is moved by passDay or replaced by
  // initMonthLyCards.
  if (!tomorrowTime) tomorrowTime = GlobalDataCtr::getTomorrowTime();
  return *tomorrowTime;
}

// Adds the whole days missed, then leaves the last step to resetAllMonthCardLIst. With days of
// 86400 seconds and 200000 seconds late, the division gives 2 days and the reset adds a third, so
// the new time lies ahead of now. At exactly 0 late only the reset moves it.
void MonthCardController::passDay() {
  const std::int64_t late = getTimeStamp() - getTomorrowTime();
  if (late < 0) return;
  tomorrowTime = getTomorrowTime() + late / SEC_OF_DAY * SEC_OF_DAY;
  resetAllMonthCardLIst();
}

void MonthCardController::resetAllMonthCardLIst() {
  tomorrowTime = getTomorrowTime() + SEC_OF_DAY;
  for (auto& [id, card] : cards) card.resetCard();
}

void MonthCardController::getMonthcardReward(const std::string& id) {
  // Has to come first, or the command would carry the end of a day that is already over.
  getInstance().passDay();
  make<MonthCardRewardCommand>(id, getInstance().getTomorrowTime())->send();
}

void MonthCardController::initMonthLyCards(const Value& data) {
  if (data.has("tomorrow")) tomorrowTime = data["tomorrow"].integer();
  // Only a full list replaces the cards. Data without one leaves them in place, and the
  // subscriptions are then added or overwrite those of the same id.
  if (data.has("monthLyCards")) {
    cards.clear();
    read(data["monthLyCards"]);
    getTomorrowTime();
  }
  read(data["subscriptions"]);
}

void MonthCardController::read(const Value& records) {
  for (const auto& record : records.items()) cards[record["itemId"].text()] = readMonthCard(record);
}

void MonthCardController::buyCard(const std::string& id) {
  // Options count from 1, so a lower result is taken as the first one.
  const auto option = static_cast<std::size_t>(std::max(LibaoCommonFunc::getGroupIndexById(id), 1));
  if (const auto bought = cards.find(id); bought != cards.end()) bought->second.buyCard(option);
  tellOfChange(id);
}

void MonthCardController::addTime(const std::string& id, std::int64_t dayEnd) {
  passDay();
  if (const auto claimed = cards.find(id); claimed != cards.end()) {
    claimed->second.addTime();
    // A claim sent for the day ending at T may be answered after T. Then passDay has already moved
    // the time past T and addTime has just marked the card as accepted, which would block the new
    // day's reward. Resetting it opens that reward again.
    if (dayEnd < getTomorrowTime()) claimed->second.resetCard();
  }
  // The game has its own list of cards, and an entry there for this id is told of the claim as
  // well.
  const Value ofTheGame = GlobalDataCtr::getMonthCardInfoList()[id];
  if (ofTheGame.isObject()) ofTheGame.call("addTime");
  tellOfChange(id);
}

}  // namespace kingdom
