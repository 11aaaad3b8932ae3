/*
 * Keeps the growth fund's levels, whether it is bought, and which rewards are taken. The log-in
 * data set all three; afterwards a payment can mark the fund as bought, and an answered claim
 * marks its level as taken. The observer of payments is opened with the first log-in and lives
 * apart from the controller, so a purge of the controller doesn't end it. Screens learn of a claim
 * by the news posted at its end.
 */
#include "game/LiBao/GrowthFundController.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/grantedRewards.h"

namespace kingdom {

namespace {

/// Hears of the purchase, whatever screen is open by then.
class Till : public Object {
 public:
  void paid(const Value& pack) { GrowthFundController::getInstance().setGoldItemBuy(pack.text()); }
};

// As a singleton it registers the observer once, however often the log-in data arrive.
struct OpenTill : Singleton<OpenTill, Lasts::UntilEnd> {
  OpenTill() { registerScriptObserver(*till, &Till::paid, PAYMENT_COMMAND_RETURN); }
  // Members are made before the constructor's body runs, so the till exists when it is registered.
  const Ref<Till> till = make<Till>();
};

const HostFunction init{"GrowthFundController.initData", [](const Value& login) {
                          OpenTill::getInstance();
                          GrowthFundController::getInstance().initData(login);
                        }};
const HostFunction purge{"GrowthFundController.purge", GrowthFundController::purge};

}  // namespace

void GrowthFundController::initData(const Value& login) {
  const Value fund = login["growthFund"];
  if (!fund) return;
  exchangeId = fund["exchangeId"].text();
  isBuy = fund["isBuy"].text() == "1";
  levels.clear();
  for (const auto& entry : fund["confArr"].items())
    levels.push_back(
        {.lv = entry["lv"].text(), .type = entry["type"].integer(), .rewards = readRewards(entry["reward"])});
  // Has to follow the filling of levels, because take passes over a level that isn't listed. An
  // "accepted" of "3,5" marks these two.
  for (const auto& lv : listOf(fund["accepted"].text(), ",")) take(lv);
}

bool GrowthFundController::checkEnableState() const {
  if (!isFunOpenByKey("growth_fund") || levels.empty()) return false;
  // A bought fund stays open until the last reward is taken; one not yet bought, just while its
  // pack can be had.
  return isBuy ? !std::ranges::all_of(levels, &Level::isTaken) : getPack() != nullptr;
}

PackRef GrowthFundController::getPack() const { return LiBaoController::getInstance().pack(exchangeId); }

// Hears of payments for other packs too. Those change nothing, and a fund once bought stays so.
void GrowthFundController::setGoldItemBuy(const std::string& packId) { isBuy = isBuy || packId == exchangeId; }

void GrowthFundController::take(const std::string& lv) {
  const auto level = std::ranges::find(levels, lv, &Level::lv);
  if (level != levels.end()) level->isTaken = true;
}

// The level's number is kept as text for lookups but sent as a number.
void GrowthFundController::getRewardData(const Level& level) {
  send({.name = "growthrefund.reward",
        .params = {{"type", level.type}, {"lv", wholeNumber(level.lv)}},
        .succeeded =
            [](const Value& reply) {
              grantRewards(reply["reward"]);
              // The level is found by the reply's own number, so the handler holds no reference to
              // the one passed in, which may be gone by then.
              getInstance().take(reply["lv"].text());
              CCSafeNotificationCenter::postNotification(claimNews);
            },
        .paidFor = level.askedAs(),
        .showError = flyShownError});
}

}  // namespace kingdom
