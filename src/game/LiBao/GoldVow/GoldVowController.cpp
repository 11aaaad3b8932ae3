/*
 * Holds the state of the wishing pool and moves it on with each answered wish. The log-in data
 * fill the stakes and counters, getWishData sends a wish, and grant works the reply into the same
 * fields before it posts the news. The count of wishes made doubles as the index of the next
 * stake, so the order of steps in grant matters.
 */
#include "game/LiBao/GoldVow/GoldVowController.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

const HostFunction init{"GoldVowController.initData",
                        [](const Value& login) { GoldVowController::getInstance().initData(login); }};
const HostFunction purge{"GoldVowController.purge", GoldVowController::purge};

// The player's id is part of the key, so players who share a device have separate records.
std::string recordKey() { return "GoldVowRecord_" + GlobalDataCtr::getUuid(); }

}  // namespace

void GoldVowController::initData(const Value& login) {
  const Value pool = login["newcomerFountain"];
  // Log-in data without a pool leave the former state as it is.
  if (!pool) return;
  isUnanswered = false;
  stakes.clear();
  for (const auto& level : pool["confArr"].items()) stakes.push_back(level["gold_num"].integer());
  wished = pool["wished"].integer();
  remain = pool["remain"].integer();
  endTime = pool["endTime"].integer() / 1000;
}

bool GoldVowController::checkEnableState() const { return isFunOpenByKey("newcomer_trevi_fountain") && isThere(); }

std::optional<std::int64_t> GoldVowController::getStake() const {
  // With five stakes the indexes run from 0 to 4; a count of 5 means that none is left.
  if (wished < 0 || wished >= std::ssize(stakes)) return std::nullopt;
  return stakes[static_cast<std::size_t>(wished)];
}

std::vector<std::string> GoldVowController::getRecord() {
  return listOf(engine().defaults.getStringForKey(recordKey()));
}

void GoldVowController::getWishData() {
  send({.name = wishCommand,
        .succeeded = [](const Value& reply) { getInstance().grant(reply); },
        .paidFor = wishCommand,
        .showError = flyShownError,
        .refused = [](const Value&) { getInstance().isUnanswered = false; },
        .lost = [] { getInstance().isUnanswered = true; }});
}

void GoldVowController::grant(const Value& reply) {
  // Has to come before wished changes, since getStake looks the stake up by it.
  const std::int64_t stake = getStake().value_or(0);
  const std::int64_t total = remain + wished;
  isUnanswered = false;
  const std::int64_t next = reply["nextLv"].integer();  // -1 after the last one
  addGold = reply["addGold"].integer();
  // After 2 wishes with 3 remaining, a next level of 4 gives 3 and 2; -1 gives 5 and 0. The sum
  // stays the same.
  wished = next > 0 ? next - 1 : total;
  remain = total - wished;
  const std::string before = engine().defaults.getStringForKey(recordKey());
  engine().defaults.setStringForKey(recordKey(), before + (before.empty() ? "" : ";") + std::to_string(addGold));
  // Stake and gain are settled at once: 130 won for 100 passes on 30.
  GlobalDataCtr::setPlayerGold(addGold - stake, false);
  // Comes last, so that listeners read the new state.
  CCSafeNotificationCenter::postNotification(wishNews);
}

}  // namespace kingdom
