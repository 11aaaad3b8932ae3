/*
 * Carries out the two ways to take a star step, on a build queue or at once for gold. Both go
 * through take, which has askToPay work with a deal made from a fresh look at the offer, and
 * starts the step with that deal's price. raiseOnQueue first needs a queue that is free for the
 * whole step; without one, makeRoom offers to rent a queue or points at the one in the way.
 */
#include "game/buildingUpView/starActions.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"
#include "screen/buyDialog.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void startOnQueue(std::int64_t key, std::int64_t gold) {
  playSound("city_build");
  // If the step does not start, the popups stay open and the player can try again.
  if (!startStarStep(key, StarStep::Queued, gold)) return;
  if (const Value layer = host("SceneController").call("getCurrentLayerByLevel", LEVEL_SCENE))
    layer.call("showBuildBtns", key);
  if (const Value city = host("ImperialScene").call("getInstance")) city.call("showBuildBtns", key);
  closeAllPopups();
}

void startAtOnce(std::int64_t key, std::int64_t gold) {
  playSound("city_build");
  if (!startStarStep(key, StarStep::Instant, gold)) return;
  CCSafeNotificationCenter::postNotification("msg_main_scence_goback");
  closeAllPopups();
}

Deal dealOnQueue(const StarOffer& step) {
  // A bill without gold gives an empty deal, with no question and a price of 0.
  if (step.bill.gold <= 0) return {};
  const auto ask = [bill = step.bill](const Deal& deal, std::function<void()> agreed) {
    askToCover(bill, deal.question, getLang("102104"), std::move(agreed));
  };
  return {.question = getLang("102312"), .gold = step.bill.gold, .ask = ask};
}

Deal dealAtOnce(const StarOffer& step) {
  return {.question = getLang("102498", step.building.name), .gold = step.gold, .button = getLang("102127")};
}

/// Warns first where the next level of the main city ends the protection of new players.
void take(PopupView& screen, const StarOffer& offer, Deal (*dealFor)(const StarOffer&),
          void (*start)(std::int64_t key, std::int64_t gold)) {
  // The capture copies the offer. That matters because the view replaces its own offer while a
  // dialog is open.
  const auto look = [=]() -> std::optional<Deal> {
    const auto now = offer.lookAgain();
    return now ? std::optional(dealFor(*now)) : std::nullopt;
  };
  const auto pay = [start, key = offer.building.key](const Deal& deal) { start(key, deal.gold); };
  const std::int64_t level = sharedData().getProperty("shield_base").integer();
  // With a setting of 6, the warning comes when the main city is at level 5 and at no other level.
  if (offer.building.type != FUN_BUILD_MAIN || offer.building.level != level - 1) return askToPay(screen, look, pay);
  // The screen is captured by reference and may close before the answer, hence whileAlive.
  YesNoDialog::show(getLang("108588", level), whileAlive(screen, [=, &screen] { askToPay(screen, look, pay); }));
}

/// Says why the step has to wait, and shows the queue that is in its way.
void pointAtQueue(const char* reason) {
  host("CCCommonUtilsForLua").call("flyHint", "icon_time.png", "", getLang(reason));
  CCSafeNotificationCenter::postNotification("msg_build_cell");
}

/// The player pays for the end that was shown: a queue that has been rented since then is left alone.
void offerRent(PopupView& screen, const StarOffer& offer, const BuildQueue& queue, Rent kind) {
  // A rent that has run out counts as 0 seconds left. For a step of 7200 seconds with 3000 left, a
  // rent is sought for the missing 4200.
  const double left = static_cast<double>(std::max<std::int64_t>(queue.rentEnd - getWorldTime(), 0));
  const auto rent = rentFor(offer.seconds - left, toInteger(buildingRule("building_base_k8")),
                            toInteger(buildingRule("building_base_k9")));
  // If the rent already lasts for the step, or no rent fits, renting does not help and the player
  // only gets a hint.
  if (left >= offer.seconds || !rent) return pointAtQueue("160261");
  const auto ask = [=](const Deal& deal, std::function<void()> agreed) {
    const std::string work = getLang(offer.building.level > 0 ? "102502" : "102503", offer.building.name);
    host("YesNoDialog")
        .call("showQueueConfirm", deal.question, std::move(agreed), getLang("102501"), work, toInteger(left),
              toInteger(offer.seconds), getLang("102174"), deal.gold);
  };
  const auto look = [=]() -> std::optional<Deal> {
    // Checked against the queue as it was when the offer was made, which the capture has copied.
    if (!isRentable(queue)) return std::nullopt;
    return Deal{.question = getLang("102297", rent->days()), .gold = rent->gold, .ask = ask};
  };
  askToPay(screen, look, [=](const Deal&) { rentQueue(queue, rent->seconds, kind); });
}

/// No queue is free for long enough.
void makeRoom(PopupView& screen, const StarOffer& offer) {
  if (!offer.queue) return;
  constexpr int levelOfSecondQueue = 3;
  // A queue with an end of rent is extended. Otherwise the second queue is considered, and only if
  // it was rented before and that rent is over.
  if (offer.queue->rentEnd != 0) return offerRent(screen, offer, *offer.queue, Rent::Extended);
  if (cityLevel() < levelOfSecondQueue) return pointAtQueue("102120");
  const auto second = findQueue(BUILD_QUEUE_2ND);
  const bool hasRunOut = second && second->rentEnd != 0 && second->rentEnd <= getWorldTime();
  if (!hasRunOut) return pointAtQueue("160261");
  offerRent(screen, offer, *second, Rent::Anew);
}

}  // namespace

void raiseOnQueue(PopupView& screen, const StarOffer& offer) {
  if (!freeBuildQueue(toInteger(offer.seconds))) return makeRoom(screen, offer);
  take(screen, offer, dealOnQueue, startOnQueue);
}

// Needs no free queue, so it goes straight to the payment.
void raiseAtOnce(PopupView& screen, const StarOffer& offer) { take(screen, offer, dealAtOnce, startAtOnce); }

}  // namespace kingdom
