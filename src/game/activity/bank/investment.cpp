/*
 * Reads products from the game's table and the state of an investment from replies, and tells the
 * city whether there is something to invest in. read starts from an empty record, and update
 * changes just what a reply contains, so a short reply can be laid over what is known. stateOf
 * works from the taken and today that these leave.
 */
#include "game/activity/bank/investment.h"

#include <numeric>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/fields.h"

namespace kingdom {

// The starting value sets the type of the sum; a plain 0 would add up in int.
std::int64_t InvestProduct::total() const { return std::accumulate(payouts.begin(), payouts.end(), std::int64_t{0}); }

std::optional<InvestProduct> investProduct(const std::string& id) {
  const Value row = CCCommonUtilsForLua::getGroupByKey("bank")[id];
  if (!row) return std::nullopt;
  InvestProduct product{.id = id, .gold = row["gold"].integer(), .days = row["time"].integer()};
  for (const auto& payout : listOf(row["interest"].text())) product.payouts.push_back(wholeNumber(payout));
  return product;
}

Investment Investment::read(const Value& reply) {
  Investment investment;
  investment.update(reply);
  // Comes after update, so the first of id_list wins over an id_table in the same reply.
  investment.product = reply["id_list"][0].text();
  return investment;
}

void Investment::update(const Value& reply) {
  if (reply.has("id_table")) product = reply["id_table"].text();
  // An interval of 0 is the first day, as days count from 1.
  if (reply.has("interval_day")) today = reply["interval_day"].integer() + 1;
  // The presence of id_receive marks an investment as running; a reply without it leaves taken and
  // isRunning alone.
  if (!reply.has("id_receive")) return;
  isRunning = true;
  taken.clear();
  for (const auto& state : listOf(reply["id_receive"].text())) taken.push_back(toNumber(state) != 0);
}

Investment::Day Investment::stateOf(std::int64_t day) const {
  // day has to lie between 1 and the size of taken. Past days stay due: with today at 3 and just
  // day 1 taken, 2 and 3 are Due.
  if (taken[static_cast<std::size_t>(day - 1)]) return Day::Taken;
  return day <= today ? Day::Due : Day::Later;
}

namespace {

/// The game's city shows whether there is something to invest in.
void askForCity() {
  if (!isFunOpenByKey("bank")) return;
  send({.name = "invest.open.ui",
        .succeeded =
            [](const Value& reply) {
              // Reads into a record of its own, so the investment of an open view is not touched.
              const bool isOpen = !Investment::read(reply).product.empty();
              callItSelfCallFunc(host("FunBuildController"), "setInvestBankState", isOpen);
            },
        .showError = flyShownError,
        .tries = 4});
}
const HostFunction look{"ActivityBankController.getInvestBankState", askForCity};

}  // namespace

}  // namespace kingdom
