#include "game/buildingUpView/starActions.h"

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/buyDialog.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// The next level of the main city ends the protection of new players.
void afterShieldWarning(const Building& building, std::function<void()> next) {
  const std::int64_t level = sharedData().getProperty("shield_base").integer();
  if (building.type != FUN_BUILD_MAIN || building.level != level - 1) return next();
  YesNoDialog::show(getLang("108588", level), std::move(next));
}

bool start(const StarOffer& offer, StarStep step, std::int64_t gold) {
  playSound("city_build");
  return offer.stands() && startStarStep(offer.building.key, step, gold);
}

void startOnQueue(const StarOffer& offer) {
  const std::int64_t key = offer.building.key;
  if (!start(offer, StarStep::Queued, offer.bill.gold)) return;
  if (const Value layer = host("SceneController").call("getCurrentLayerByLevel", LEVEL_SCENE))
    layer.call("showBuildBtns", key);
  if (const Value city = host("ImperialScene").call("getInstance")) city.call("showBuildBtns", key);
  closeAllPopups();
}

void startAtOnce(const StarOffer& offer) {
  if (!start(offer, StarStep::Instant, offer.gold)) return;
  CCSafeNotificationCenter::postNotification("msg_main_scence_goback");
  closeAllPopups();
}

/// Says why the step has to wait, and shows the queue that is in its way.
void pointAtQueue(const char* reason) {
  host("CCCommonUtilsForLua").call("flyHint", "icon_time.png", "", getLang(reason));
  CCSafeNotificationCenter::postNotification("msg_build_cell");
}

/// The player pays for the end that was shown: a queue that has been rented since then is left alone.
void offerRent(const StarOffer& offer, const BuildQueue& queue, Rent kind) {
  const double left = static_cast<double>(std::max<std::int64_t>(queue.rentEnd - getWorldTime(), 0));
  const auto rent = rentFor(offer.seconds - left, toInteger(buildingRule("building_base_k8")),
                            toInteger(buildingRule("building_base_k9")));
  if (left >= offer.seconds || !rent) return pointAtQueue("160261");
  const std::string work = getLang(offer.building.level > 0 ? "102502" : "102503", offer.building.name);
  host("YesNoDialog")
      .call(
          "showQueueConfirm", getLang("102297", rent->days()),
          [queue, seconds = rent->seconds, kind] {
            const auto now = findQueue(queue.id);
            if (now && now->rentEnd == queue.rentEnd) rentQueue(queue.id, seconds, kind);
          },
          getLang("102501"), work, toInteger(left), toInteger(offer.seconds), getLang("102174"), rent->gold);
}

/// No queue is free for long enough.
void makeRoom(const StarOffer& offer) {
  if (!offer.queue) return;
  constexpr int levelOfSecondQueue = 3;
  if (offer.queue->rentEnd != 0) return offerRent(offer, *offer.queue, Rent::Extended);
  if (cityLevel() < levelOfSecondQueue) return pointAtQueue("102120");
  const auto second = findQueue(BUILD_QUEUE_2ND);
  const bool hasRunOut = second && second->rentEnd != 0 && second->rentEnd <= getWorldTime();
  if (!hasRunOut) return pointAtQueue("160261");
  offerRent(offer, *second, Rent::Anew);
}

}  // namespace

void raiseOnQueue(const StarOffer& offer) {
  if (!freeBuildQueue(toInteger(offer.seconds))) return makeRoom(offer);
  afterShieldWarning(offer.building, [offer] {
    if (offer.bill.gold <= 0) return startOnQueue(offer);
    askToCover(offer.bill, getLang("102312"), getLang("102104"), [offer] { startOnQueue(offer); });
  });
}

void raiseAtOnce(const StarOffer& offer) {
  afterShieldWarning(offer.building, [offer] {
    askToPay(getLang("102498", offer.building.name), getLang("102127"), offer.gold, [offer] { startAtOnce(offer); });
  });
}

}  // namespace kingdom
