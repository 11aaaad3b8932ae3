/*
 * Decides which shortcuts the daily hub lists and how each of them stands. A table row names a
 * type, and features() maps that type to a function that looks at the feature's state and one that
 * opens it. getActivityData turns the rows that concern the player into sorted entries, showTip
 * asks the same rows whether anything waits, and gotoSystem opens one feature and looks again.
 * They share isActivityNew: looking at the activities row adds running events to it, and opening
 * that row marks them as visited.
 */
#include "game/dailyActivity/DailyActivityManager.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <optional>
#include <tuple>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/LiBao/GoldVow/GoldVowController.h"
#include "game/LiBao/GrowthFundController.h"
#include "game/TimeLimitBuff/TimeLimitBuffManager.h"
#include "game/activity/NewbeeCastle/NewbeeCastleController.h"
#include "game/controller/ActivityController.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

DailyActivityManager& manager() { return DailyActivityManager::getInstance(); }

// Events that run at log-in count as new, even if they end before the player looks.
const HostFunction init{"DailyActivityManager.initConfig", [] { manager().getActivityData(); }};
const HostFunction purge{"DailyActivityManager.purge", DailyActivityManager::purge};

// How things stand in each feature

struct State {
  bool enable = false;
  bool finish = false;
};
/// Nothing while the feature is not for the player.
using Listed = std::optional<State>;

// For features that are listed only while they are open. With the default state neither flag is
// set, so the entry is listed without waiting for the player or being done.
Listed listedWhile(const Value& isOpen, State state = {}) { return isOpen.flag() ? Listed(state) : std::nullopt; }

Value loginRewards() { return host("PortActController").call("getInstance"); }

Listed loginReward() {
  // The two flags are opposites here: the reward either waits or is done.
  const bool isTaken = loginRewards().getProperty("m_isRdLoginDay").integer() == 1;
  return State{.enable = !isTaken, .finish = isTaken};
}

Listed lottery() { return State{.enable = host("LotteryController").call("getLotteryCost1").number() == 0}; }

Listed activePoints() {
  auto& points = host("DailyActiveController");
  const bool hasReward = points.call("canGetReward").flag();
  const bool hasAll = points.call("getActivePoints").number() >= points.call("getTotalPoint").number();
  // All points can be reached while a reward is still to be taken. With 100 of 100 points and one
  // reward left the row is enabled and not finished; once that is taken, it is finished.
  return State{.enable = hasReward, .finish = hasAll && !hasReward};
}

Listed activities() { return State{.enable = manager().signActivity()}; }

Listed newPlayerSignIn() {
  constexpr int lowestWall = 2;
  constexpr int days = 7;
  // A low wall or an empty reward map takes the row off the list altogether, which is different
  // from listing it as finished.
  if (host("FunBuildController").call("getWallLv").integer() < lowestWall) return std::nullopt;
  if (loginRewards().getProperty("m_newPalyerRDMap").empty()) return std::nullopt;
  const bool isTaken = host("PortActController").call("getNewHaveGetReward").flag();
  const bool isOver = host("PortActController").call("getNewLoginDay").integer() >= days;
  // From login day 7 on the row is no longer enabled, whether or not the reward was taken. finish
  // depends on the taking alone.
  return State{.enable = !isTaken && !isOver, .finish = isTaken};
}

Listed wishingPool() {
  if (host("FunBuildController").call("getMaxLvBuildByType", FUN_BUILD_SACRIFICE).integer() <= 0) return std::nullopt;
  const Value prays = sharedData().getProperty("sacrificeInfo");
  const bool isFree = prays.call("canFreePray").flag();
  // Three cases: a free prayer makes the row enabled, prayers that are left but not free set
  // neither flag, and none left makes it finished.
  return State{.enable = isFree, .finish = !isFree && !prays.call("canPray").flag()};
}

Listed timedReward() { return State{.enable = host("PortActController").call("isCanRwd").flag()}; }
// While open, this and the gold vow are enabled throughout, so a listed row of either keeps
// showTip true for as long as it is open.
Listed growthFund() { return listedWhile(GrowthFundController::getInstance().checkEnableState(), {.enable = true}); }
Listed goldVow() { return listedWhile(GoldVowController::getInstance().checkEnableState(), {.enable = true}); }
Listed newcomerCastle() { return listedWhile(NewbeeCastleController::getInstance().checkEnableState()); }
Listed anniversary() { return listedWhile(ActivityController::isActivityOpen("57192")); }

Listed kingdomBonuses() {
  return listedWhile(isFunOpenByKey("server_buff") && TimeLimitBuffManager::checkEnableState(), {.enable = true});
}

// What a tap opens

std::function<void()> panel(const char* path) {
  // Captures the pointer and not the text, so the path has to outlive the function. The string
  // literals in features() do.
  return [path] { openPanel(path); };
}
std::function<void()> window(const char* path) {
  return [path] { openWindow(path); };
}

void openLottery() {
  constexpr int secondWheel = 2;
  auto& lottery = host("LotteryController");
  if (!lottery.call("isLotteryOn").flag()) return hint(getLang("111153"));
  const Value wheel = lottery.call("shared").getProperty("lotteryInfo");
  // Type 2 has a screen of its own; every other type opens the first one.
  openHostScreen(wheel.getProperty("type").integer() == secondWheel ? "LotteryAct2View" : "LotteryActView");
}

void openActivities() {
  openPanel("game.activityCenter.ActivityListView");
  // Clears the marks before gotoSystem looks again, so the entry stops waiting at once, unless
  // that look finds an event that was not seen before.
  manager().unsignActivitys();
}

// look is a plain pointer because it needs no data of its own; open is a std::function because
// some of them capture a path.
struct Feature {
  Listed (*look)();
  std::function<void()> open;
};

const std::map<std::string, Feature>& features() {
  static const std::map<std::string, Feature> all{
      {DAILY_REWARD, {loginReward, [] { openHostScreen("PortActView"); }}},
      {DAILY_LOTTERY, {lottery, openLottery}},
      {DAILY_ACTIVE_REWARD, {activePoints, panel("game.Tavern.DailyActiveView")}},
      {DAILY_ACTIVITY, {activities, openActivities}},
      {DAILY_NEWBEE_REWARD, {newPlayerSignIn, panel("game.CommonPopup.NewPlayerSignInRewardView")}},
      {DAILY_WISH, {wishingPool, panel("game.sacrifice.SacrificePopUpView")}},
      {DAILY_TIME_REWARD, {timedReward, window("game.LiBao.TimeRewardView")}},
      {DAILY_GROUWTH_FUND, {growthFund, panel("game.LiBao.GrowthFundView")}},
      {DAILY_GOLD_VOW, {goldVow, panel("game.LiBao.GoldVow.GoldVowView")}},
      {DAILY_NEW_BEE, {newcomerCastle, panel("game.activity.NewbeeCastle.NewbeeCastleView")}},
      {TIME_LIMIT_BUFF, {kingdomBonuses, window("game.TimeLimitBuff.TimeLimitBuffView")}},
      {ACTIVITY_THREE_YEAR, {anniversary, panel("game.anniversary3.anniversary3view")}},
  };
  return all;
}

/// How things stand for a row; nothing while it is not for the player.
Listed look(const Value& row) {
  const auto feature = features().find(row["type"].text());
  // A level that cannot be read counts as infinite, which keeps the row hidden at any city level.
  // A readable 5 hides it in a city of level 4 and shows it from 5 on.
  const double level = toNumber(row["level"].text(), std::numeric_limits<double>::infinity());
  // The unknown type is ruled out here, before the iterator is used below, so the table may hold
  // types that features() does not have.
  if (feature == features().end() || row["open"].text() != "1" || level > cityLevel()) return std::nullopt;
  return feature->second.look();
}

Value rows() { return CCCommonUtilsForLua::getGroupByKey("event_conform"); }

}  // namespace

// Sorts finished entries to the end and, among the others, puts those that wait first; order
// decides only within such a group. An enabled entry with order "9" thus comes before one with
// order "10" that is not enabled. Equal entries keep the sequence of the table.
std::vector<Ref<DailyEntry>> DailyActivityManager::getActivityData() {
  std::vector<Ref<DailyEntry>> entries;
  for (const auto& [id, row] : ipairs4ScatteredT(rows())) {
    const Listed state = look(row);
    if (!state) continue;
    entries.push_back(make<DailyEntry>(DailyEntry{.id = id,
                                                  .type = row["type"].text(),
                                                  .order = row["order"].text(),
                                                  .pic = row["pic"].text(),
                                                  .name = row["name"].text(),
                                                  .tips = row["tips"].text(),
                                                  .finish_tips = row["finish_tips"].text(),
                                                  .enable = state->enable,
                                                  .finish = state->finish}));
  }
  // The order is a text: "10" goes before "9".
  std::ranges::stable_sort(entries, {},
                           [](const auto& entry) { return std::tuple(entry->finish, !entry->enable, entry->order); });
  return entries;
}

bool DailyActivityManager::showTip() {
  // The main screen asks once a second. Each row is looked at, since that notes the events that run.
  bool isWaiting = false;
  for (const auto& entry : rows().entries()) {
    const Listed state = look(entry.second);
    isWaiting |= state && state->enable;
  }
  return isWaiting;
}

bool DailyActivityManager::gotoSystem(const std::string& type) {
  // at() throws for a type that is not in the map. The types of entries from getActivityData are
  // fine, since look has dropped the others.
  const Feature& feature = features().at(type);
  feature.open();
  // Looked at after opening, so that what the opening itself changes is already counted.
  const Listed state = feature.look();
  return state && state->enable;
}

bool DailyActivityManager::signActivity() {
  for (const auto& id : host("ActivityController").call("getAllActivityIds").items()) {
    const std::string key = id.text();
    // A known id is left alone, or an event that the player has visited would become new again
    // while it still runs.
    if (!isActivityNew.contains(key) && ActivityController::isRunning(id)) isActivityNew.emplace(key, true);
  }
  return std::ranges::any_of(isActivityNew, [](const auto& activity) { return activity.second; });
}

void DailyActivityManager::unsignActivitys() {
  // Set to false and not erased: signActivity would take an erased id for a new event as long as
  // it runs.
  for (auto& [id, isNew] : isActivityNew) isNew = false;
}

}  // namespace kingdom
