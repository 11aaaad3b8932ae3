/*
 * Gives each popup name a pair of functions, one that tells whether the popup can come up and one
 * that opens it. A fixed table holds the known names, and enterPopup looks there first. For other
 * names with the prefix "Activity_pop_" it makes a pair from the activity id that follows. The
 * conditions are evaluated at each call, so the same pair can give another answer later.
 */
#include "game/activity/firstPop/enterPopups.h"

#include "CommonLib/externPlus.h"
#include "game/activity/UserReward/UserRewardController.h"
#include "game/activity/firstPop/firstPopController.h"
#include "game/controller/ActivityController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LiBaoController.h"
#include "game/controller/LogController.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

bool always() { return true; }

Value activities() { return host("ActivityController").call("getInstance"); }
void showEnterView(const char* kind) { activities().call("showEnterViewByType", kind); }

Value signIn() { return host("PortActController").call("getInstance"); }

// Four conditions must hold together, and even then the exception in the return can turn the
// answer to false: on guide_3, with m_newLoginDay at 0 and a filled m_newPalyerRDMap.
bool isSignInDue() {
  const Value rewards = signIn();
  const Value player = sharedData();
  const bool isDue = rewards.getProperty("m_isRdLoginDay").integer() == 0 &&
                     player.getProperty("m_isFirstOpenDailyView").flag() &&
                     player.getProperty("facebook_gift_k7").integer() == 1 &&
                     !host("GuideController").call("share").call("isInTutorial").flag();
  // New players have a sign-in of their own.
  return isDue && !(isTestPlatformAndServer("guide_3") && rewards.getProperty("m_newLoginDay").integer() == 0 &&
                    !rewards.getProperty("m_newPalyerRDMap").empty());
}

// Which of the two views comes up is decided only on opening; isSignInDue does not distinguish
// between them.
void openSignIn() { showEnterView(signIn().call("canPopNewRDView").flag() ? "sign_pop_guide" : "sign_pop"); }

bool isSubscriptionOnSale() {
  const auto pack = LiBaoController::getInstance().firstOfType(PackType::Subscription);
  // The order matters: pack has to be tested before its id is read, because there may be no
  // subscription pack.
  return isFunOpenByKey("subscribe") && pack && GlobalDataCtr::canBuyMonthCard(pack->id);
}

bool isRunningForPlayer(const std::string& id) {
  // The activity object is asked for its level only once the activity is known to be running. A
  // level of 10 lets in players from city level 10 on.
  return ActivityController::isRunning(id) &&
         ActivityController::getActObj(id).call("getcastle_level").integer() <= cityLevel();
}

void openActivity(const std::string& id) {
  LogController::postEventLog("LogActivityEntrance", {{"actId", id}, {"pos", 4}});
  host("ActivityController").call("shouActUIById", id);
}

constexpr const char* serverMerge = "57145";

}  // namespace

const std::map<std::string, EnterPopup>& enterPopups() {
  // Built on the first call and kept until the program ends, so the returned reference stays
  // valid. The entries hold only functions; building the table asks no controller anything.
  static const std::map<std::string, EnterPopup> all{
      {"event_pop", {always, [] { activities().call("showRandomActPop"); }}},
      {"gift_pop", {always, [] { showEnterView("gift_pop"); }}},
      {"mergeActivity_pop",
       {[] { return ActivityController::isActivityOpen(serverMerge); }, [] { openActivity(serverMerge); }}},
      {"month_pop", {always, [] { firstPopController::getInstance().month_pop_open(); }}},
      // Its turn passes without a popup.
      {"sevenday_pop", {always, [] {}}},
      {"sign_pop", {isSignInDue, openSignIn}},
      {"subscribe_pop", {isSubscriptionOnSale, [] { openWindow("game.LiBao.LuaSubscribeView"); }}},
      {"userReward_pop",
       {UserRewardController::getFunOpen, [] { openWindow("game.activity.UserReward.UserRewardView"); }}},
  };
  return all;
}

EnterPopup enterPopup(const std::string& name) {
  // A name in the table wins over the prefix rule below. The caller gets a copy of the pair.
  if (const auto found = enterPopups().find(name); found != enterPopups().end()) return found->second;
  constexpr std::string_view ofActivity = "Activity_pop_";
  // For an unknown name open is an empty function, and calling it would throw
  // std::bad_function_call. Callers must therefore ask isAvailable first.
  if (!name.starts_with(ofActivity)) return {[] { return false; }, {}};
  const std::string id = name.substr(ofActivity.size());
  // Both functions keep their own copy of the id, "57041" for "Activity_pop_57041", since they are
  // called after this method has returned.
  return {[id] { return isRunningForPlayer(id); }, [id] { openActivity(id); }};
}

}  // namespace kingdom
