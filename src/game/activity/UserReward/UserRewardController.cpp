/*
 * Keeps what the server says about a week of boxes, and sends the player's requests to buy the
 * pack or take a box. getDataInfo asks, read replaces the state with the answer, and take marks
 * the box that was handed out. Both post a notification once the fields are set, so listeners can
 * read the new state at once. Host events ask for the data or open the window, provided the
 * feature is switched on.
 */
#include "game/activity/UserReward/UserRewardController.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/LiBaoController.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

const HostEvent event{"onPayUserRewardEvent", [](Value&, const std::string& newKey) {
                        if (!UserRewardController::getFunOpen()) return;
                        if (newKey == "getDataInit") UserRewardController::getDataInfo();
                        if (newKey == "showPayUserReward") openWindow("game.activity.UserReward.UserRewardView");
                      }};

/// Of a weekday; -1 for anything else.
int dayIn(const Value& record, std::string_view key) {
  const std::int64_t day = record.has(key) ? record[key].integer() : -1;
  // The range is checked before the cast to int, so 7 or a far larger number gives -1, as does
  // anything below 0.
  return day < UserRewardController::daysOfWeek ? static_cast<int>(std::max<std::int64_t>(day, -1)) : -1;
}

}  // namespace

bool UserRewardController::getFunOpen() { return isFunOpenByKey("pay_user_reward"); }

void UserRewardController::getDataInfo() {
  // From here until the answer, getOffer gives null and buy does nothing; curDay and the boxes
  // stay readable meanwhile.
  getInstance().isAnswered = false;
  send({.name = "userpayreward.info",
        .succeeded = [](const Value& reply) { getInstance().read(reply); },
        .showError = flyShownError});
}

PackRef UserRewardController::getOffer() const {
  return isAnswered && !isBuy ? LiBaoController::getInstance().pack(exchangeId) : nullptr;
}

void UserRewardController::buy() {
  if (const auto pack = getInstance().getOffer()) LiBaoController::payForEvent(pack->id, getDataInfo);
}

void UserRewardController::getReward() {
  send({.name = claimCommand,
        .succeeded = [](const Value& reply) { getInstance().take(reply); },
        .paidFor = claimCommand,
        .showError = flyShownError});
}

UserRewardController::BoxState UserRewardController::getState(int day) const {
  // Comes first, so a taken box is neither Due nor Missed. If curDay is 3, untaken boxes 2, 3 and
  // 5 are Missed, Due and Later; while curDay is -1, untaken boxes are all Later.
  if (getBox(day).isTaken) return BoxState::Taken;
  if (day == curDay) return BoxState::Due;
  return day < curDay ? BoxState::Missed : BoxState::Later;
}

void UserRewardController::read(const Value& reply) {
  isAnswered = true;
  curDay = dayIn(reply, "curDay");
  isBuy = reply["isBuy"].text() == "1";
  exchangeId = reply["exchangeId"].text();
  // Without this, rewards and marks from an earlier answer would live on for days that the reply
  // leaves out.
  boxes = {};
  for (const auto& entry : reply["confArr"].items()) {
    if (const int day = dayIn(entry, "day"); day >= 0) boxes[static_cast<std::size_t>(day)].rewards = entry["rewards"];
  }
  for (const auto& entry : reply["acceptArr"].items()) {
    if (const int day = dayIn(entry, "day"); day >= 0)
      boxes[static_cast<std::size_t>(day)].isTaken = entry["flag"].integer() != 0;
  }
  CCSafeNotificationCenter::postNotification(getDataInfoKey);
}

void UserRewardController::take(const Value& reply) {
  if (const int day = dayIn(reply, "day"); day >= 0) {
    // The view chooses curDay when it hears of the taken box, so the day is set before the
    // notification.
    curDay = day;
    boxes[static_cast<std::size_t>(day)].isTaken = true;
  }
  grantRewards(reply["reward"]);
  CCSafeNotificationCenter::postNotification(getRewardInfoKey);
}

std::string titleOf(UserRewardController::BoxState state) {
  switch (state) {
    case UserRewardController::BoxState::Taken: return getLang("164236");
    case UserRewardController::BoxState::Missed: return getLang("108805");
    case UserRewardController::BoxState::Later: return getLang("9401347");
    case UserRewardController::BoxState::Due: break;
  }
  return getLang("164234");
}

}  // namespace kingdom
