/*
 * Turns a plain list into an endless carousel by mapping list positions to items. A touch is
 * Following until the finger lifts or leaves; a drag then goes on to Settling, during which new
 * touches are refused. Drags and moveNextCell() both end in tableCellShow(), which swaps a copy
 * for the real item and tells the listener. The item count sits in a shared record, because the
 * base class already calls the wrapped functions before this class has members of its own.
 */
#include "game/utility/TableViewCircle.h"

#include "engine/Action.h"

namespace kingdom {

namespace {
constexpr double dragDistance = 10;
constexpr double snapSeconds = 0.2;
constexpr double moveSeconds = 0.25;
/// How much of a cell must have gone by for the next one to be shown.
constexpr double pagingPart = 0.2;
}  // namespace

/// How many items there are, and which of them a position of the list shows.
struct TableViewCircle::Items {
  int count = 0;
  std::function<int()> ask;

  int positions() {
    if (ask) count = ask();
    // The two extra positions hold the copies; a list of none or one has nothing to turn to and
    // gets none.
    return count > 1 ? count + 2 : count;
  }
  // With 3 items, positions 0 to 4 show items 2, 0, 1, 2 and 0.
  int at(int position) const { return count > 1 ? (position + count - 1) % count : position; }
};

TableViewCircle::TableViewCircle(Params given, Events events)
    : TableViewCircle(given, std::move(events), std::make_shared<Items>(Items{given.cellNum, given.numFunc})) {}

TableViewCircle::TableViewCircle(const Params& given, Events events, const std::shared_ptr<Items>& items)
    : TableViewExt([&] {
        Params list = given;
        list.cellSizeFunc = nullptr;
        list.touchFunc = nullptr;
        list.scrollFunc = nullptr;
        list.numFunc = [items] { return items->positions(); };
        // A missing function stays missing, so that the list can name it.
        if (given.createFunc) {
          list.createFunc = [items, create = given.createFunc](int position) { return create(items->at(position)); };
        }
        if (given.refreshFunc) {
          list.refreshFunc = [items, refresh = given.refreshFunc](TableViewCell& cell, int position) {
            refresh(cell, items->at(position));
          };
        }
        return list;
      }()),
      items(items),
      events(std::move(events)) {
  setContentSize(params.size);
  // Touches are taken here and not by the table below. They aren't swallowed, so that a view on a
  // page can hear them too.
  Node::setTouchEnabled(true);
  Node::setSwallowsTouches(false);
  TableViewExt::setTouchEnabled(false);
  initialise();
}

int TableViewCircle::getShownItem() const { return items->at(shown); }

Point TableViewCircle::offsetOf(int position) const {
  if (items->count <= 1) return {};
  if (isHorizontal()) return {-position * params.cellSize->width, 0};
  // In a vertical list the offset rises from the first position to the last: with 3 items, each
  // 100 high, position 0 lies at -400 and position 4 at 0.
  return {0, -params.cellSize->height * (items->count + 1 - position)};
}

void TableViewCircle::initialise() {
  shown = items->count > 1 ? 1 : 0;
  setContentOffset(offsetOf(shown));
  // At first this runs inside the constructor, so the listener hears of the first item before the
  // owner has the carousel.
  if (events.cellMoveEvent) events.cellMoveEvent(cellAtIndex(shown), 0);
}

void TableViewCircle::reloadData() {
  // What was still settling belongs to the former list.
  stopSettling();
  touch = Touch::Idle;
  TableViewExt::reloadData();
  initialise();
}

void TableViewCircle::resetListByNumChange(int num) {
  const auto alive = refTo(*this);  // whoever hears of the first item may close the screen
  items->count = num;
  reloadData();
  initialise();
}

bool TableViewCircle::onTouchBegan(Point point) {
  if (touch == Touch::Settling) return false;
  touch = Touch::Idle;
  if (!containsWorldPoint(point)) return false;
  touchStart = convertToNodeSpace(point);
  offsetStart = getContentOffset();
  moved = false;
  touch = Touch::Following;
  return true;
}

void TableViewCircle::onTouchMoved(Point point) {
  if (touch != Touch::Following) return;
  const Point inside = convertToNodeSpace(point);
  const Point way = inside - touchStart;
  const bool isEnd = !containsWorldPoint(point);
  if (isEnd || std::hypot(way.x, way.y) >= dragDistance) drag(inside, isEnd);
}

void TableViewCircle::onTouchEnded(Point point) {
  if (touch != Touch::Following) return;
  const Point inside = convertToNodeSpace(point);
  const Point way = inside - touchStart;
  if (moved || std::hypot(way.x, way.y) >= dragDistance) return drag(inside, true);
  const auto cell = cellAtIndex(shown);
  // The callback is copied, so that it lives on even if it destroys the carousel.
  const auto touched = events.cellTouchedEvent;
  if (touched && cell && cell->containsWorldPoint(point)) touched(cell, items->at(shown));
}

void TableViewCircle::drag(Point point, bool isEnd) {
  if (items->count <= 1) return;
  // Set even when the finger goes across the list, so that such a move doesn't end as a tap.
  moved = true;
  const double way = isHorizontal() ? point.x - touchStart.x : point.y - touchStart.y;
  if (!isEnd) {
    if (std::abs(way) < dragDistance) return;
    const Point target = offsetStart + (isHorizontal() ? Point{way, 0} : Point{0, way});
    const Point low = minContainerOffset();
    const Point high = maxContainerOffset();
    return setContentOffset({std::clamp(target.x, low.x, high.x), std::clamp(target.y, low.y, high.y)});
  }
  const double length = isHorizontal() ? params.cellSize->width : params.cellSize->height;
  const double start = isHorizontal() ? offsetStart.x : offsetStart.y;
  const double cells = length > 0 ? (start + way) / length : 0;
  double whole = std::floor(cells);
  // A little more than a fifth of a cell is enough to turn. With cells 320 wide and a start at
  // -320, which is position 1, a drag of -80 gives -1.25: the floor is -2, the rest of 0.75 isn't
  // above 0.8, and position 2 follows. A drag of -50 leaves a rest of 0.84 and goes back to
  // position 1.
  if (cells - whole > (way > 0 ? pagingPart : 1 - pagingPart)) ++whole;
  const int last = items->count + 1;
  const int position = std::clamp(static_cast<int>(isHorizontal() ? -whole : last + whole), 0, last);
  settle(position, offsetOf(position), snapSeconds);
}

void TableViewCircle::moveNextCell(int item, bool immediate) {
  if (items->count <= 1) return;
  const int position = std::clamp(item + 1, 0, items->count + 1);
  if (!immediate) return settle(position, offsetOf(position), moveSeconds);
  // A settle still pending would otherwise jump to its old target later.
  stopSettling();
  setContentOffset(offsetOf(position));
  tableCellShow(position);
}

void TableViewCircle::settle(int position, Point offset, double seconds) {
  stopSettling();
  touch = Touch::Settling;
  setContentOffsetInDuration(offset, seconds);
  // This action waits as long as the scroll takes and then completes the move; it is kept so that
  // a newer move can cancel it.
  settling = runAction(sequence({delay(seconds), callFunc([this, position] { tableCellShow(position); })}));
}

/// Leaves the owner's own actions alone, such as a timer that pages on.
void TableViewCircle::stopSettling() {
  if (settling) stopAction(std::exchange(settling, nullptr));
}

void TableViewCircle::tableCellShow(int position) {
  touch = Touch::Idle;
  const int count = items->count;
  if (count > 1 && (position == 0 || position == count + 1)) {
    getContainer()->stopAllActions();
    // With 3 items, position 0 becomes 3 and position 4 becomes 1, so the next swipe has a
    // neighbour on both sides again.
    position = position == 0 ? count : 1;
  }
  setContentOffset(offsetOf(position));  // after a slow frame the list may still be on its way
  shown = position;
  const auto tell = events.cellMoveEvent;
  if (tell) tell(cellAtIndex(shown), items->at(shown));
}

}  // namespace kingdom
