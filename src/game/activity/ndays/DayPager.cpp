/*
 * Shows a window of up to four cells out of the tasks' days plus the reward day, and moves that
 * window by one when an arrow is tapped or a finger wipes across. The number of days is read from
 * NDaysQuestController at each step, while the pager itself keeps where the window begins and
 * which day is chosen. Until start() has succeeded the row stays empty and both arrows are hidden.
 * A turn redraws with the day chosen last, so paging doesn't change the choice.
 */
#include "game/activity/ndays/DayPager.h"

#include <algorithm>
#include <cmath>

#include "game/activity/ndays/NDaysQuestCells.h"
#include "screen/TapTracker.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr std::int64_t inRow = 4;

/// Hears a finger that wipes over an area to the left or the right.
class Wipe : public Node {
 public:
  // Touches aren't swallowed, so the cells beneath still hear their taps.
  Wipe(const Ref<Node>& area, std::function<void(int step)> wiped) : area(area), wiped(std::move(wiped)) {
    setTouchEnabled(true);
    setSwallowsTouches(false);
  }
  bool onTouchBegan(Point point) override {
    press = point;
    return isInside(point);
  }
  void onTouchEnded(Point point) override {
    // Five times the slip that a tap may have, so that a slightly shaky tap on a cell doesn't turn
    // the row. A move to the left gives 1, towards later days.
    const double shortest = 5 * tapSlip();
    if (isInside(point) && std::abs(point.x - press.x) > shortest) wiped(point.x < press.x ? 1 : -1);
  }
  void onTouchCancelled(Point) override {}

 private:
  bool isInside(Point point) const {
    const auto there = area.lock();
    return there && there->containsWorldPoint(point);
  }

  WeakRef<Node> area;
  std::function<void(int)> wiped;
  Point press;
};

/// Where the row begins when it shows the reward day.
std::int64_t lastStart() {
  // With 7 task days there are 8 cells, so the last start is 4 and shows 4 to 7. With fewer than
  // four cells it is 0.
  return std::max<std::int64_t>(NDaysQuestController::getInstance().getDaySum() + 1 - inRow, 0);
}

}  // namespace

DayPager::DayPager(Places given, std::function<void(std::int64_t)> tapped)
    : places(std::move(given)), tapped(std::move(tapped)) {
  const auto arrows = add(make<TapTracker>(TapLimit{tapSlip()}));
  arrows->addButton(places.leftArrow, [this] { turn(-1); });
  arrows->addButton(places.rightArrow, [this] { turn(1); });
  add(make<Wipe>(places.touchArea, [this](int step) { turn(step); }));
}

bool DayPager::start() {
  if (isStarted) return false;
  isStarted = true;
  // Near the end today isn't the leftmost cell: with 7 task days and today at 5, the row begins at
  // 4.
  first = std::clamp<std::int64_t>(NDaysQuestController::getInstance().getTodayIndex(), 0, lastStart());
  return true;
}

void DayPager::turn(int step) {
  const std::int64_t next = std::clamp<std::int64_t>(first + step, 0, lastStart());
  if (next == first) return;
  first = next;
  show(chosen);
}

void DayPager::show(std::int64_t chosenDay) {
  chosen = chosenDay;
  const std::int64_t days = NDaysQuestController::getInstance().getDaySum() + 1;
  // Before the start the range is empty, so no cell is made.
  const std::int64_t end = isStarted ? std::min(first + inRow, days) : first;
  std::vector<Ref<Node>> cells;
  for (std::int64_t day = first; day < end; ++day)
    cells.push_back(make<NDaysQuestCell>(day, day == chosen, [this, day] { tapped(day); }));
  showInRow(*places.row, cells);
  places.leftArrow->setVisible(isStarted && first > 0);
  places.rightArrow->setVisible(isStarted && end < days);
}

}  // namespace kingdom
