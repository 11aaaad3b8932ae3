/*
 * Shows up to six chests in a row, and lets a finger drag them sideways until one rests in the
 * middle. One number drives it all: the x position of boxes, from which moveTo derives the size
 * and shade of each chest. show jumps to the current tier; a touch goes from Undecided to Dragging
 * or Idle, and a drag ends in rest, which animates to target and reports it through changed.
 */
#include "game/activity/57133/RewardLadder.h"

#include <cmath>

#include "engine/Action.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/icons.h"
#include "screen/partOf.h"

namespace kingdom {

namespace {

enum ChestPart { Face = 3, Progress = 4, Level = 5, Mask = 6 };

constexpr double pitch = 220;
constexpr double smallChest = 0.8;
constexpr double largeChest = 1.1;

constexpr const char* pictures[ladder::chests] = {"item674.png", "item674.png", "item675.png",
                                                  "item675.png", "item676.png", "item676.png"};

// The opacity of the black mask: 0 for a chest at full size 1.1, about 76 for one at 0.8.
double shade(double scale) { return 255 * (largeChest - scale); }

}  // namespace

// Chest 1 is in the middle at offset 0, chest 0 at 220 and chest 5 at -880; higher chests need a
// smaller offset.
double ladder::offsetOf(int chest) { return (1 - chest) * pitch; }

// The size falls evenly with the distance from the middle and stays at 0.8 from one pitch on.
// Halfway, at a distance of 110, it is 0.95.
double ladder::scaleAt(int chest, double offset) {
  const double distance = std::min(std::abs(offset - offsetOf(chest)), pitch);
  return smallChest + (largeChest - smallChest) * (pitch - distance) / pitch;
}

// The direction shifts the point of change. To the left, chest 2 follows chest 1 once the offset
// is down to -100. To the right, chest 2 at -220 gives way to chest 1 as soon as the offset
// exceeds -200. The clamp works on places 1 to 6, and the last step turns them into indexes.
int ladder::restAfter(double offset, bool isToTheRight) {
  constexpr double stride = 200;
  const double place = 2 - offset / stride + (isToTheRight ? 0 : 0.5);
  return std::clamp(static_cast<int>(place), 1, chests) - 1;
}

RewardLadder::RewardLadder(const Ref<Node>& boxes, const Ref<Node>& area, std::function<void(bool)> dragged)
    : boxes(boxes), area(area), dragged(std::move(dragged)) {
  setTouchEnabled(true);
  setSwallowsTouches(false);
  for (int index = 0; index < ladder::chests; ++index) {
    const auto box = chest(index);
    box->setScale(smallChest);
    changePicture(*partOf<Sprite>(*box, Face), knownPicture(pictures[index], "item302.png"));
    partOf<Node>(*box, Mask)->setColor(colors::black);
  }
}

// Subtracting the chest's own offset is what brings it to the middle when boxes is moved by that
// same offset.
Ref<Node> RewardLadder::chest(int index) const {
  return partOf<Node>(*boxes, index + 1, {boxes->getContentSize().width / 2 - ladder::offsetOf(index), 0});
}

void RewardLadder::show(const GroupBuy& info) {
  for (int index = 0; index < ladder::chests; ++index) {
    const auto box = chest(index);
    const auto tier = static_cast<std::size_t>(index);
    // Chests without a tier are hidden, and tiers beyond the sixth are not shown.
    box->setVisible(tier < info.tiers.size());
    if (tier >= info.tiers.size()) continue;
    const std::int64_t level = info.tiers[tier].level;
    const bool isReached = info.bought >= level;
    const auto progress = partOf<Label>(*box, Progress, {-25, -60});
    // The number stops at the level: 120 shares show as 100/100 in green, 80 as 80/100 in red.
    progress->setString(std::to_string(isReached ? level : info.bought));
    progress->setColor(isReached ? colors::green : colors::red);
    partOf<Label>(*box, Level, {25, -60})->setString("/" + std::to_string(level));
  }
  target = static_cast<int>(info.currentTier());
  moveTo(ladder::offsetOf(target));
  // This has to follow moveTo, which sets the masks from the sizes; here the chests other than the
  // target get a fixed 100 instead.
  for (int index = 0; index < ladder::chests; ++index)
    partOf<Node>(*chest(index), Mask)->setOpacity(index == target ? 0 : 100);
}

void RewardLadder::moveTo(double offset) {
  // Ends a movement that rest may have left running, which would otherwise go on pulling the
  // chests away from this offset.
  boxes->stopAllActions();
  boxes->setPositionX(offset);
  for (int index = 0; index < ladder::chests; ++index) {
    const auto box = chest(index);
    box->stopAllActions();
    box->setScale(ladder::scaleAt(index, offset));
    partOf<Node>(*box, Mask)->setOpacity(shade(box->getScaleX()));
  }
}

void RewardLadder::rest(int index) {
  constexpr double seconds = 0.2;
  // The namespace is needed because the member moveTo hides the function of that name.
  boxes->runAction(kingdom::moveTo(seconds, {ladder::offsetOf(index), boxes->getPositionY()}));
  for (int other = 0; other < ladder::chests; ++other) {
    const double scale = other == index ? largeChest : smallChest;
    const auto box = chest(other);
    box->runAction(scaleTo(seconds, scale));
    partOf<Node>(*box, Mask)->setOpacity(shade(scale));
  }
  // Calling a copy keeps the function alive even if the listener replaces changed or removes the
  // ladder meanwhile.
  const auto tell = changed;
  if (tell) tell(index);
}

bool RewardLadder::onTouchBegan(Point point) {
  const auto touched = area.lock();
  if (!touched || !touched->containsWorldPoint(point)) return false;
  touch = Touch::Undecided;
  press = point;
  pressOffset = boxes->getPositionX();
  return true;
}

void RewardLadder::onTouchMoved(Point point) {
  constexpr double slip = 10;
  constexpr double follow = 0.8;  // the chests are slower than the finger
  const Point way = point - press;
  // The direction is decided once, when the finger is 10 away from its start. A way of {8, 6}
  // starts a drag; {6, 8}, or an equal share of both, makes the touch Idle until the next one
  // begins.
  if (touch == Touch::Undecided && std::hypot(way.x, way.y) >= slip) {
    touch = std::abs(way.x) > std::abs(way.y) ? Touch::Dragging : Touch::Idle;
    if (touch == Touch::Dragging) dragged(true);
  }
  if (touch != Touch::Dragging) return;
  // The way counts from the press and not from the last move: 50 to the right shifts the chests by
  // 40. The clamp keeps the offset between -880 and 220.
  const double offset =
      std::clamp(pressOffset + follow * way.x, ladder::offsetOf(ladder::chests - 1), ladder::offsetOf(0));
  moveTo(offset);
  target = ladder::restAfter(offset, way.x > 0);
}

void RewardLadder::onTouchEnded(Point) {
  // Each touch ends Idle, but only a drag goes on, so that dragged(false) answers an earlier
  // dragged(true).
  if (std::exchange(touch, Touch::Idle) != Touch::Dragging) return;
  dragged(false);
  rest(target);
}

}  // namespace kingdom
