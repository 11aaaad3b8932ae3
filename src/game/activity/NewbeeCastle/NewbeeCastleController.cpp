/*
 * Tracks which castle level's reward comes next and holds the configured ladder of rewards. Log-in
 * discards the old singleton and asks the server for the level; a successful claim moves it on by
 * one. Both replies update curLevel first and then post a notification for the screens. The ladder
 * is read from the configuration on first need and kept sorted, which the lookups of its last
 * level rely on.
 */
#include "game/activity/NewbeeCastle/NewbeeCastleController.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const HostFunction logIn{"NewbeeCastleController.new", [] {
                           NewbeeCastleController::purge();
                           // With no ladder configured the server isn't asked, so curLevel stays
                           // empty and checkEnableState answers false.
                           if (!NewbeeCastleController::getInstance().getXMLData().empty())
                             NewbeeCastleController::getCurRewardLevel();
                         }};
const HostEvent events{"onNewbeeCastleEvent", [](Value& data, const std::string& key) {
                         NewbeeCastleController::getInstance().fireCommonEvent(key, data);
                       }};

NewbeeCastleController::Level readLevel(const Value& row) {
  NewbeeCastleController::Level level{.level = row["level"].integer()};
  const auto ids = listOf(row["item"].text(), "|");
  const auto counts = listOf(row["num"].text(), "|");
  // Ids and counts are paired by position, and the shorter list decides: "a|b|c" with "5|6" gives
  // two items.
  for (std::size_t i = 0; i < std::min(ids.size(), counts.size()); ++i)
    level.items.push_back({ItemData::Goods, ids[i], wholeNumber(counts[i])});
  return level;
}

}  // namespace

std::int64_t NewbeeCastleController::castleLevel() {
  constexpr std::int64_t highest = 30;
  const std::int64_t level = cityLevel();
  // Honour counts only at level 30: with an honour of 5 the result is 35, while a castle at 29
  // stays 29.
  return level == highest ? level + host("FunBuildController").call("getMainCityHonorLv").integer() : level;
}

void NewbeeCastleController::getCurRewardLevel() {
  send({.name = "castleLevelUp.getLevel",
        .succeeded =
            [](const Value& reply) {
              constexpr double lowest = 1;
              // The next level is one above the one in the reply: "7" makes 8 the next to claim.
              getInstance().curLevel = toInteger(toNumber(reply["castlelevel"].text(), lowest)) + 1;
              CCSafeNotificationCenter::postNotification(getLevelNotifyKey);
            },
        .showError = flyShownError,
        .tries = 4});
}

void NewbeeCastleController::getLevelReward() const {
  if (!curLevel) return;
  send({.name = claimCommand,
        .params = {{"level", *curLevel}},
        .succeeded =
            [claimed = *curLevel](const Value& reply) {
              grantRewards(reply["reward"]);
              getInstance().curLevel = claimed + 1;
              CCSafeNotificationCenter::postNotification(getRewardNotifyKey);
            },
        .paidFor = claimCommand,
        .showError = flyShownError});
}

const std::vector<NewbeeCastleController::Level>& NewbeeCastleController::getXMLData() {
  // An empty ladder is looked up again on each call; a filled one is kept.
  if (levels.empty()) {
    const Value rows = CCCommonUtilsForLua::getGroupByKey("newbee_castle_reward");
    for (const auto& [id, row] : rows.entries()) levels.push_back(readLevel(row));
    std::ranges::stable_sort(levels, {}, &Level::level);
  }
  return levels;
}

bool NewbeeCastleController::checkEnableState() {
  if (!isFunOpenByKey("newbee_castle_reward") || !curLevel) return false;
  const std::int64_t last = getXMLData().empty() ? 0 : getXMLData().back().level;
  // True while the castle can still grow towards the last reward, or one is unclaimed. With a last
  // level of 35 and a castle at 35, a next level of 35 gives true and 36 gives false.
  return last > castleLevel() || *curLevel <= last;
}

void NewbeeCastleController::fireCommonEvent(const std::string& key, Value& data) {
  if (key == "openNewbeeCastleView") openPanel("game.activity.NewbeeCastle.NewbeeCastleView");
  // Opening the panel needs no data, so it comes before this check; the answers below need a
  // dictionary to go into.
  if (!data.isDictionary()) return;
  if (key == "checkNewbeeCastleEnableState") data.set("state", checkEnableState());
  if (key == "checkNewbeeCastlePopupView") data.set("beNewbeePop", false);
}

}  // namespace kingdom
