/*
 * Reads and writes single values of the player's record and of the game's shared data. Gold is
 * written in one place: the push handler and bookGold both end in setPlayerGold, which stores the
 * amount and then posts the message that getPlayerGold names for its readers. Both kinds of daily
 * reset are derived from the same stored time.
 */
#include "game/controller/GlobleDataControoller.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/game.h"

namespace kingdom::GlobalDataCtr {

namespace {
const PushEvent gold{"push.user.gold", [](const Value& data) {
                       if (data.has("gold")) setPlayerGold(data["gold"]);
                     }};
}  // namespace

Value getMonthCardInfoList() {
  const Value table = sharedData().call("toTable", "monthCardInfoList");
  return table["monthCardInfoList"];
}

bool canBuyMonthCard(const std::string& packId) {
  const Value cards = getMonthCardInfoList();
  const Value& card = cards[packId];
  // A card is either an object with a getter or a plain table; an unknown id gives false.
  return card && !(card.isObject() ? card.call("getBuy") : card["buy"]).flag();
}

std::string getPlayerName() { return playerRecord().getProperty("name").text(); }

std::int64_t getPlayerGold() {
  return readBy({MSG_CITY_RESOURCES_UPDATE}, [] { return playerRecord().getProperty("gold").integer(); });
}

void setPlayerGold(const Value& nowGold, bool isAbsolute) {
  const Value player = playerRecord();
  if (!player) return;
  // When not absolute, the number is a difference: 500 in the record and -200 given make 300.
  player.setProperty("gold", isAbsolute ? nowGold.integer() : getPlayerGold() + nowGold.integer());
  CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE);
}

void bookGold(const Value& reply, std::string_view key) {
  const Value left = reply[key];
  if (!left) return;
  setPlayerGold(left);
  host("UIComponent").call("updateGold", left.number());
}

std::string getAnalyticID() { return sharedData().getProperty("analyticID").text(); }

std::string getUuid() {
  const std::string uid = playerRecord().getProperty("uid").text();
  MyPrint("uid is: ~~~~~~~~~~", uid);
  return uid;
}

double getTimeZone() { return sharedData().call("getTimeZone").number(); }

std::int64_t changeTime(std::int64_t time) { return sharedData().call("changeTime", time).integer(); }

std::int64_t getTomorrowTime() {
  const std::int64_t reset = sharedData().getProperty("tomorrow_time").integer();
  // Moves on by one day at most.
  return host("GlobalData").call("getTimeStamp").integer() > reset ? reset + SEC_OF_DAY : reset;
}

std::int64_t getNextReset() { return getNextReset(getTimeStamp()); }

std::int64_t getNextReset(std::int64_t now) {
  const std::int64_t reset = sharedData().getProperty("tomorrow_time").integer();
  // Whole days since the stored reset, plus one: 2.5 days after it, 2 + 1 gives the third day's
  // reset. At the very second of a reset the next one is a day away.
  return now < reset ? reset : reset + ((now - reset) / SEC_OF_DAY + 1) * SEC_OF_DAY;
}

std::int64_t getCurServerId() { return playerRecord().getProperty("currentServerId").integer(); }

}  // namespace kingdom::GlobalDataCtr
