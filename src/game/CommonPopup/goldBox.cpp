/*
 * Reads the gold box event from the game's table and the server's replies, and works out what the
 * player may do. readGoldBoxTable fills the wheels, readGoldBoxState the chances, and offerOf
 * joins a wheel with its chances, the player's gold and the time. A new state is built on the
 * former one, because a reply may leave out the totals that fill the bar.
 */
#include "game/CommonPopup/goldBox.h"

#include <algorithm>
#include <limits>

#include "CommonLib/externPlus.h"
#include "game/utility/tables.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

Value tableRows() { return CCCommonUtilsForLua::getGroupByKey("golden_roulette"); }

GoldBoxWheel readWheel(const Value& row) {
  GoldBoxWheel wheel{.id = row["id"].text(), .price = row["gold"].integer()};
  const auto items = listOf(row["item"].text()), counts = listOf(row["item_num"].text()),
             precious = listOf(row["important"].text());
  // Items and counts belong together by place, so the shorter list ends the loop, as does the
  // largest number of plates. The precious list holds item ids, and its order does not matter.
  for (std::size_t i = 0; i < std::min({items.size(), counts.size(), PrizeWheel::mostPlates}); ++i) {
    const std::int64_t color = wholeNumber(CCCommonUtilsForLua::getPropById(items[i], "color"));
    wheel.prizes.push_back({.itemId = items[i],
                            .count = wholeNumber(counts[i]),
                            .quality = color + 1,
                            .isPrecious = std::ranges::count(precious, items[i]) > 0});
  }
  return wheel;
}

}  // namespace

std::size_t plateOf(const GoldBoxWheel& wheel, const std::string& itemId) {
  const auto found = std::find_if(wheel.prizes.rbegin(), wheel.prizes.rend(),
                                  [&](const Prize& prize) { return prize.itemId == itemId; });
  // For an item on plates 2 and 5 of 8, the search from the back stops at 5: rend() - found is 6,
  // less 1 is 5. A missing item gives 0, the same as the first plate.
  return found == wheel.prizes.rend() ? 0 : static_cast<std::size_t>(wheel.prizes.rend() - found - 1);
}

std::vector<Prize> readWins(const GoldBoxWheel& wheel, const Value& items) {
  std::vector<Prize> wins;
  for (const auto& item : items.items()) {
    const std::string id = item["id"].text();
    const bool isPrecious =
        std::ranges::any_of(wheel.prizes, [&](const Prize& prize) { return prize.itemId == id && prize.isPrecious; });
    wins.push_back({.itemId = id, .count = item["count"].integer(), .isPrecious = isPrecious});
  }
  return wins;
}

GoldBoxTable readGoldBoxTable() {
  GoldBoxTable table;
  for (const auto& [id, row] : tableRows().entries()) {
    const std::int64_t index = row["index"].integer();
    // The table counts wheels from 1. A row outside 1 to 3 is passed over before it can index the
    // array.
    if (index < 1 || index > static_cast<std::int64_t>(goldBoxWheels)) continue;
    table.wheels[static_cast<std::size_t>(index - 1)] = readWheel(row);
    // The level and the rewards come from the first wheel's row alone.
    if (index != 1) continue;
    table.minLevel = row["limitlevel"].integer();
    table.rewards.clear();  // of a row with the same index
    for (const char* list : {"rewardtype1", "rewardtype2", "rewardtype3"}) {
      if (row.has(list)) table.rewards.push_back(row[list].text());
    }
    if (table.rewards.size() < 3) table.rewards.clear();
  }
  return table;
}

std::int64_t goldBoxRewardMinutes() {
  for (const auto& [id, row] : tableRows().entries()) {
    if (!row["rewardSendTime"].text().empty()) return row["rewardSendTime"].integer();
  }
  return 0;
}

std::int64_t goldBoxRewardEnd() {
  return host("ActivityController").call("getInstance").getProperty("goldBoxEndTime").integer() +
         goldBoxRewardMinutes() * 60;
}

GoldBoxState readGoldBoxState(const GoldBoxState& former, const Value& reply) {
  GoldBoxState state{.total = reply["normalTotal"].integer(), .half = former.half, .whole = former.whole};
  // Taken only as a pair: with one missing, both keep their former values.
  if (reply.has("k1") && reply.has("k2")) {
    state.half = reply["k1"].integer();
    state.whole = reply["k2"].integer();
  }
  auto& [bronze, silver, gold] = state.chances;
  // The reply's limit for paid spins is not read for bronze, so gold alone limits them. The
  // largest 32-bit number leaves offerOf room to add the free spins in 64 bits.
  bronze = {.free = reply["normalFree"].integer(),
            .paid = std::numeric_limits<std::int32_t>::max(),
            .nextFree = reply["normalTime"].integer()};
  silver = {.free = reply["silverUsableFree"].integer(),
            .paid = reply["silverUsable"].integer(),
            .nextFree = reply["silverTime"].integer()};
  // Free spins and their time stay 0 here, so freeAt gives none for this wheel.
  gold = {.paid = reply["goldUsable"].integer()};
  if (bronze.free > 0) bronze.badge = bronze.free;
  if (reply.has("silverUsable") && reply.has("silverUsableFree") && (silver.free > 0 || silver.paid > 0))
    silver.badge = silver.free + silver.paid;
  if (gold.paid > 0) gold.badge = gold.paid;
  return state;
}

std::int64_t GoldBoxChances::freeAt(std::int64_t now) const {
  // The count may be older than the moment when a free spin comes back: with free 0 and nextFree
  // 100, this gives 0 at 99 and 1 at 100.
  return nextFree > 0 && now >= nextFree ? std::max<std::int64_t>(free, 1) : free;
}

GoldBoxOffer offerOf(const GoldBoxWheel& wheel, const GoldBoxChances& chances, std::int64_t gold, std::int64_t now) {
  const std::int64_t free = chances.freeAt(now);
  const bool isFree = free > 0;
  // At a price of 50, ten spins cost 500, or 450 when one of them is free. One free and nine paid
  // spins are then enough for ten.
  const std::int64_t ten = wheel.price * (isFree ? 9 : 10);
  return {.isFree = isFree,
          .canSpin = isFree || (chances.paid > 0 && gold >= wheel.price),
          .canSpinTen = free + chances.paid >= 10 && gold >= ten,
          .priceOfTen = ten};
}

// 80 stays 80, while 0, a negative number or anything from 100 up means no reduction.
std::int64_t goldBoxPercent(double told) { return told > 0 && told < 100 ? toInteger(told) : 100; }

}  // namespace kingdom
