/*
 * Turns the server's reply for a page of the sale into a SevenDayPage with its tiers, progress,
 * prize ring and winners. Times that are told as a countdown or in milliseconds become points in
 * time in seconds here, so that the screen can reckon what is left at any moment.
 */
#include "game/LiBao/SevenDayPay/SevenDayPage.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"
#include "screen/Payment.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

PaidTier readTier(const Value& record) {
  PaidTier tier{
      .id = record["id"].text(),
      .packId = record["exchangeid"].text(),
      .stage = record["stage"].integer(),
      .name = record["name"].text(),
      .isHot = record["hot"].text() == "1",
      .formerPrice = record["price"].text(),
      .dollars = record["dollar"].text(),
      .productId = record["product_id"].text(),
      .gold = record["gold_doller"].integer(),
      .percent = record["percent"].integer(),
      .record = record,
  };
  // Gold comes first, as a reward with an empty id. Items with an empty id are skipped below, so
  // they can't be taken for it.
  if (tier.gold > 0) tier.rewards.push_back({"", record["gold_doller"].text()});
  for (const auto& item : fields(record["item"].text())) {
    if (!item[0].empty()) tier.rewards.push_back({item[0], item.size() > 1 ? item[1] : ""});
  }
  return tier;
}

PrizeSlot readSlot(const Value& slot) {
  PrizeSlot read{.prize = slot["id"].text(), .isTimed = slot.has("buff")};
  // Milliseconds are cut to whole seconds before the conversion: 5999 becomes 5.
  if (read.isTimed && slot.has("endTime")) read.end = GlobalDataCtr::changeTime(slot["endTime"].integer() / 1000);
  return read;
}

}  // namespace

// The id is replaced in a copy, so the tier's own record keeps the one it came with.
void payTier(const PaidTier& tier) { payThroughController(tier.record.copy().set("id", tier.packId)); }

double TierProgress::secondsLeft() const {
  return static_cast<double>(std::max<std::int64_t>(opensAt - getTimeStamp(), 0));
}

SevenDayPage readSevenDayPage(const Value& reply) {
  // The countdown is added to the present time: 60 told at 1000 opens at 1060, and secondsLeft()
  // gives 20 at 1040 and 0 from 1060 on.
  SevenDayPage page{
      .progress = {reply["curstage"].integer(), getTimeStamp() + reply["countdown"].integer()},
      .boxes = listOf(reply["can_receive_reward"].text()),
      .claimed = listOf(reply["receive_reward"].text()),
      .drawCount = reply["drawcount"].integer(),
  };
  for (const auto& tier : reply["datas"].items()) page.tiers.push_back(readTier(tier));
  if (reply.has("luckdrawcofig")) {
    // A reply with the key but no slots gives an empty ring, one without the key none at all.
    page.ring.emplace();
    for (const auto& slot : reply["luckdrawcofig"].items()) page.ring->push_back(readSlot(slot));
  }
  for (const auto& winner : reply["drawhistory"].items()) {
    page.winners.push_back({winner["id"].text(), winner["time"].text(), winner["name"].text(),
                            winner["alliancename"].text(), winner["rolename"].text()});
  }
  return page;
}

bool hasLuckyDraw(int page) {
  const auto pages = listOf(CCCommonUtilsForLua::getPropById("99032", "k4"));
  // The configuration counts pages from 0: page 3 has a draw if "2" is listed.
  return std::ranges::count(pages, std::to_string(page - 1)) > 0;
}

}  // namespace kingdom
