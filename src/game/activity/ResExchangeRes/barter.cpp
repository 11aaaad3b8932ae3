/*
 * Turns the server's reply about an event into goods and stages, then measures and words them for
 * the screen. readBarter builds the whole record in one pass; the other functions calculate from
 * it and change nothing. Amounts of time stay in seconds and become hours or minutes as text is
 * made.
 */
#include "game/activity/ResExchangeRes/barter.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/utility/numberTexts.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

// With 5400 seconds used, the remainder of 1800 gives 30 minutes beside 1 hour; 7230 seconds leave
// no whole minute, so the text has hours alone.
std::string BarterGoods::usedText() const {
  if (!isTime) return std::to_string(used);
  const std::int64_t minutes = used % SEC_OF_HOUR / SEC_OF_MIN;
  return minutes > 0 ? getLang("9440337", used / SEC_OF_HOUR, minutes) : getLang("164335", used / SEC_OF_HOUR);
}

double BarterStage::progress(std::int64_t used) const {
  if (used >= target) return 1;
  // With targets of 100 and 300, 150 used gives 50 of 200, or 0.25. An amount still short of the
  // former target gives a negative share, raised to 0.
  return std::max(ratio(static_cast<double>(used - formerTarget), static_cast<double>(target - formerTarget)), 0.0);
}

Barter readBarter(const Value& reply) {
  constexpr int speedUps = 1;
  const std::string kind = reply["type2"].text();
  Barter barter;
  barter.goods.isTime = reply["type"].integer() == speedUps;
  barter.goods.used = std::max<std::int64_t>(reply["sumNum"].integer(), 0);
  barter.goods.name =
      barter.goods.isTime ? getLang(CCCommonUtilsForLua::getPropById("99040", "k" + kind)) : itemText(kind, "name");
  for (const auto& entry : reply["goods"].items()) {
    // The reply has to list the stages in rising order, as each starts from the target before it
    // and the first from 0.
    const std::int64_t former = barter.stages.empty() ? 0 : barter.stages.back().target;
    // Keeps the cast below within the enum: 5 counts as Claimed, -1 as Open.
    const std::int64_t state = std::clamp<std::int64_t>(entry["getAward"].integer(), 0, BarterStage::Claimed);
    barter.stages.push_back({.number = entry["stage"].integer(),
                             .target = entry["stageValue"].integer(),
                             .formerTarget = former,
                             .state = static_cast<BarterStage::State>(state),
                             .rewardId = entry["reward"].text()});
  }
  return barter;
}

std::string stageSentence(const BarterGoods& goods, std::int64_t target) {
  if (!goods.isTime) return getLang("9440183", target, goods.name);
  const double hours = std::nearbyint(static_cast<double>(target) / SEC_OF_HOUR);  // a half to the even hour
  return getLang("9440182", toInteger(hours), goods.name);
}

std::string stageTarget(const BarterGoods& goods, std::int64_t target) {
  return goods.isTime ? getLang("164335", target / SEC_OF_HOUR) : std::to_string(target);
}

}  // namespace kingdom
