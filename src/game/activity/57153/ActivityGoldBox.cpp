/*
 * Places a tappable figure in the city for the time of the gold box event and shows a call above
 * it at intervals. A ticker runs look, which shows or hides the call by the event's end and by
 * nextCall. A tap counts only while the call is visible; it hides the call, sets nextCall and
 * opens the window that fits the state of the event. The end time is shared by all of this and is
 * filled in by isRunning.
 */
#include "game/activity/57153/ActivityGoldBox.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/CommonPopup/goldBox.h"
#include "game/controller/ActivityController.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"
#include "screen/skeleton.h"

namespace kingdom {

namespace {

constexpr double callHeight = 125;

Point placeIn(std::int64_t race) {
  switch (race) {
    case 1: return {960, 1220};
    case 2: return {560, 1736};
    default: return {813, 1337};
  }
}

/// An empty square that stands on the middle of its lower edge.
Ref<Node> createArea(double side, double y) {
  const auto area = make<Node>();
  area->setContentSize({side, side});
  area->setAnchorPoint({0.5, 0});
  area->setPositionY(y);
  return area;
}

Ref<Node> createCall() {
  const auto call = make<Node>();
  const auto add = [&](const char* picture, double y, double scale) {
    const auto sprite = CCLoadSprite::createSprite(picture);
    if (!sprite) return;
    sprite->setAnchorPoint({0.5, 0});
    sprite->setPositionY(y);
    sprite->setScale(scale);
    call->addChild(sprite);
  };
  add("but_03.png", callHeight, 1.5);
  add("daily_shortmen.png", 180, 0.8);
  return call;
}

}  // namespace

ActivityGoldBox::ActivityGoldBox(std::int64_t race) {
  // isRunning has to come first, since it is what looks up endTime. Only if the end is still
  // unknown after that are the details asked for.
  if (!isRunning() && endTime == 0) host("ActivityController").call("getInstance").call("getActivityDetailInfo");
  CCLoadSprite::doResourceByCommonIndex(7, true);
  // Without the pack or the skeleton there is no figure, but the touch areas and the call work all
  // the same.
  if (hasPack("Npc_Angel_face")) {
    const std::string folder = engine().files.getResourceRootPath() + "/";
    if (const auto figure = createSkeleton(folder + "Npc_Angel_face.json", folder + "sk_Npc_Angel_face.atlas", "dj")) {
      figure->setScaleX(-1);
      addChild(figure);
    }
  }
  box = add(createArea(150, callHeight));
  angel = add(createArea(180, 0));
  call = add(createCall());
  call->setVisible(false);
  add(make<Ticker>(0.1, [this] { look(); }));
  setTouchEnabled(true);
  setZOrder(2000);
  setScale(0.7);
  setPosition(placeIn(race));
}

/// The game may learn late when the event ends.
bool ActivityGoldBox::isRunning() {
  // Looked up again at each call until it is known, then kept. While it is 0 the event counts as
  // not running.
  if (endTime == 0) {
    const Value activity = ActivityController::getActObj(goldBoxId);
    if (activity) endTime = activity.getProperty("endTime").integer();
  }
  return getWorldTime() < endTime;
}

void ActivityGoldBox::look() {
  const bool isOpen = isRunning();
  // During the pause after a tap the call is left as it is, that is hidden. nextCall starts at 0,
  // so in a running event the call appears with the first look.
  if (!isOpen || getWorldTime() >= nextCall) call->setVisible(isOpen);
}

bool ActivityGoldBox::onTouchBegan(Point point) {
  press = point;
  // Two squares stacked on each other count: 180 wide from the feet up, and 150 wide from 125 to
  // 275 for the call.
  return box->containsWorldPoint(point) || angel->containsWorldPoint(point);
}

void ActivityGoldBox::onTouchEnded(Point point) {
  constexpr double slip = 10;
  constexpr std::int64_t pause = 1800;
  if (!call->isVisible()) return;
  call->setVisible(false);
  // The pause starts even if the finger has moved too far to count as a tap, so a swipe that
  // begins here also silences the call.
  nextCall = getWorldTime() + pause;
  if (std::hypot(point.x - press.x, point.y - press.y) > slip) return;
  // The event can end while the call is still visible, until the next look hides it; a tap in
  // between leads to the ranking or, after the reward time, to the hint.
  if (isRunning()) {
    openPanel("game.CommonPopup.GoldBoxView", {{"id", goldBoxId}});
  } else if (getWorldTime() < goldBoxRewardEnd()) {
    openPanel("game.CommonPopup.GoldBoxEndRankView");
  } else {
    hint(getLang("105801"));
  }
}

}  // namespace kingdom
