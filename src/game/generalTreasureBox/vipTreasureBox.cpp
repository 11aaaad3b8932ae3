/*
 * Reads the VIP turntable from the server's answers, sends the turns and writes the prizes as a
 * text for the chat. A question gives a whole table; the answer to a turn is worked into the table
 * the caller already holds. Each of the two answers also tells the game whether a free turn is
 * left, and a finished or lost turn is announced, so that open screens can ask again.
 */
#include "game/generalTreasureBox/vipTreasureBox.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/generalTreasureBox/treasureBox.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// The game shows on its main screen whether there is a free turn.
void tellFreeTurn(bool isFree) { callItSelfCallFunc(host("GlobalData"), "setVipBoxFree", isFree); }

TurntableWinner readWinner(const Value& winner) {
  return {winner["name"].text(), winner["itemid"].text(), winner["itemnum"].integer()};
}

Turntable readTurntable(const Value& reply) {
  const Value& told = reply["box_vip_list"][0];
  const Value& table = told["table_info"];
  Turntable turntable{.currency = table["deplete"].text(),
                      .isFree = told["free"].text() == "0",
                      .isTimed = reply.has("addingTime"),
                      .vip = table["vip"].integer(),
                      .playerVip = reply["vip_now_level"].integer()};
  const auto items = listOf(table["item"].text()), counts = listOf(table["item_num"].text());
  // Items and numbers come as two lists that belong together by position. The shortest length
  // counts, so 12 items with 11 numbers give 11 prizes.
  for (std::size_t i = 0; i < std::min({items.size(), counts.size(), mostTurntablePrizes}); ++i)
    turntable.prizes.push_back({items[i], wholeNumber(counts[i])});
  // The 0 moves the listed prices up by one: 5 and 10 become 0, 5, 10, with the first listed price
  // at index 1.
  turntable.prices.push_back(0);
  for (const auto& price : listOf(table["deplete_num"].text())) turntable.prices.push_back(wholeNumber(price));
  for (const auto& place : listOf(told["itemidlist"].text(), ",")) {
    // An unreadable place becomes -1 and, without a sign, a huge number, so the check below ends
    // the list there. The text "3,0" marks prizes 3 and 0 and counts two turns.
    const auto won = static_cast<std::size_t>(wholeNumber(place, -1));
    if (won >= turntable.prizes.size()) break;
    turntable.prizes[won].isWon = true;
    ++turntable.turns;
  }
  for (const auto& winner : reply["show_list"].items()) turntable.winners.push_back(readWinner(winner));
  return turntable;
}

}  // namespace

std::vector<TurntablePrize> readSharedPrizes(std::string_view text) {
  std::vector<TurntablePrize> prizes;
  for (const auto& prize : fields(text, "|X")) {
    if (prizes.size() == mostTurntablePrizes) break;
    // An entry is item, number and a mark for won, as in "101X5X1|102X3X0". One with other than
    // three parts, or without a positive item and number, is left out and the rest are still read.
    if (prize.size() == 3 && wholeNumber(prize[0]) > 0 && wholeNumber(prize[1]) > 0)
      prizes.push_back({std::to_string(wholeNumber(prize[0])), wholeNumber(prize[1]), prize[2] == "1"});
  }
  return prizes;
}

std::string sharedText(const std::vector<TurntablePrize>& prizes) {
  std::string text;
  for (const auto& prize : prizes)
    text += (text.empty() ? "" : "|") + prize.itemId + "X" + std::to_string(prize.count) + (prize.isWon ? "X1" : "X0");
  return text;
}

std::size_t Turntable::take(const Value& reply) {
  const auto won = static_cast<std::size_t>(std::max<std::int64_t>(reply["index"].integer(), 0));
  // The exchange marks the prize and tells whether it was marked before. If a table asked for
  // later already had it, that table has counted the turn too, and it must not be counted twice.
  const bool isKnown = won < prizes.size() && std::exchange(prizes[won].isWon, true);  // from a later question
  if (!isKnown) ++turns;
  isFree = false;
  isTimed = reply.has("addingTime");
  // Here the field is a single winner, while the answer to a question has a list of them.
  if (reply["show_list"].has("itemid")) winners.push_back(readWinner(reply["show_list"]));
  return won;
}

void askForTurntable(std::int64_t vip, std::function<void(const Turntable&)> told) {
  send({.name = "vip.box.turntable.ui",
        .params = {{"vip", vip}},
        .succeeded = [told = std::move(told)](const Value& reply) {
          const Turntable turntable = readTurntable(reply);
          tellFreeTurn(turntable.isFree);
          told(turntable);
        }});
}

void turnTurntable(std::function<void(const Value&)> turned) {
  send({.name = turntableTurn,
        .succeeded =
            [turned = std::move(turned)](const Value& reply) {
              tellFreeTurn(false);
              bookBoxRewards(turntableReward(reply));
              // Runs before the news is posted, so a screen has the result in its table when it
              // decides whether to ask again.
              turned(reply);
              CCSafeNotificationCenter::postNotification(turntableNews);
            },
        .paidFor = turntableTurn,
        .showError = hideError,
        .lost = [] { CCSafeNotificationCenter::postNotification(turntableNews); }});
}

Value turntableReward(const Value& reply) {
  // An answer without item or number gives an empty value, which the booking and the flying both
  // pass over.
  if (reply["item"].text().empty() || reply["num"].text().empty()) return {};
  return Value::list({Value{{"type", std::to_string(R_GOODS)},
                            {"value", {{"id", reply["item"].text()}, {"num", reply["num"].text()}}}}});
}

}  // namespace kingdom
