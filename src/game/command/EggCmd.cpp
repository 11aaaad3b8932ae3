/*
 * Sends the requests of the golden egg event and passes each answer on in the same order: first
 * the EggController, then the player's gold or rewards, and last the notification, so listeners
 * read a state that is already up to date. The requests that change something share eggEventId as
 * `paidFor`, and when their answer is lost they fetch the whole board again.
 */
#include "game/command/EggCmd.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/controller/EggController.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/RewardDetails.h"
#include "screen/grantedRewards.h"

namespace kingdom {

namespace {

EggController& event() { return EggController::getInstance(); }

void takeBoard(const Value& reply) {
  event().takeBoard(reply);
  GlobalDataCtr::bookGold(reply);
  CCSafeNotificationCenter::postNotification(eggBoardNews);
}

}  // namespace

void askForEggs(std::function<void()> ended) {
  send({.name = "goldeggs.info", .succeeded = takeBoard, .showError = flyErrorText}, std::move(ended));
}

void refreshEggs(std::function<void()> ended) {
  send({.name = "goldeggs.flush",
        .succeeded = takeBoard,
        .paidFor = eggEventId,
        .showError = flyErrorText,
        .lost = [] { askForEggs(); }},
       std::move(ended));
}

void smashEgg(std::int64_t place, std::function<void()> ended) {
  const auto take = [place](const Value& reply) {
    event().takeSmash(place, reply);
    GlobalDataCtr::bookGold(reply);
    bookRewards(reply["reward"]);
    // The place is added to a copy, as the reply doesn't carry it under this key and is itself
    // left as it came.
    Value told = reply.copy();
    told.set("infoDic", {{"pos", place}});
    CCSafeNotificationCenter::postNotification(eggSmashNews, told);
  };
  send({.name = "goldeggs.smashing",
        .params = {{"pos", place}},
        .succeeded = take,
        .paidFor = eggEventId,
        .showError = flyErrorText,
        .lost = [] { askForEggs(); }},
       std::move(ended));
}

void smashAllEggs(std::function<void()> ended) {
  const auto take = [](const Value& reply) {
    event().takeSmashOfAll(reply);
    GlobalDataCtr::bookGold(reply);
    // Each egg has its own entry in "list"; they are merged so that they are booked in one go.
    bookRewards(mergedRewards(reply["list"]));
    CCSafeNotificationCenter::postNotification(allEggsNews, reply);
  };
  send({.name = "goldeggs.smashingall",
        .succeeded = take,
        .paidFor = eggEventId,
        .isStrict = true,
        .showError = flyErrorText,
        .lost = [] { askForEggs(); }},
       std::move(ended));
}

void claimEggBox(std::int64_t box) {
  const auto& boxes = event().getBoard().boxes;
  // A negative box becomes a huge unsigned number, so the single test below turns away -1 as well
  // as an index past the end.
  const auto index = static_cast<std::size_t>(box);
  if (index >= boxes.size()) return;
  // The reward id is copied now, since the board may have been replaced by the time the answer
  // comes.
  const auto take = [box, reward = boxes[index].rewardId](const Value&) {
    event().takeClaim(box);
    grantRewardsBehind({reward});
    CCSafeNotificationCenter::postNotification(eggBoxNews);
  };
  send({.name = "goldeggs.scorereward",
        .params = {{"pos", box}},
        .succeeded = take,
        .paidFor = eggEventId,
        .showError = flyErrorText,
        .lost = [] { askForEggs(); }});
}

bool isEggAsked() { return isAsked(eggEventId); }

}  // namespace kingdom
