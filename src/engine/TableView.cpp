/*
 * Keeps cells only for the rows that overlap the window and moves the others to a pool for reuse.
 * reloadData empties the window, asks the owner for count and sizes, sets the offset and calls
 * showCells; a scroll or a new view size leads there too. fillWindow turns the offset into a range
 * of rows, recycles what lies outside and asks the owner for what is missing. Since the owner's
 * functions may call back into the table, `showing` and `changed` turn a nested call into another
 * round.
 */
#include "engine/TableView.h"

#include <algorithm>
#include <cmath>

#include "engine/Engine.h"

namespace kingdom {

namespace {

/// Set for as long as it stands, also when the owner's functions fail.
class Mark {
 public:
  explicit Mark(bool& flag) : flag(flag) { flag = true; }
  Mark(const Mark&) = delete;
  Mark& operator=(const Mark&) = delete;
  // Clears the flag whatever it was before, so two marks must not share one; showCells returns
  // early when the flag is set.
  ~Mark() { flag = false; }

 private:
  bool& flag;
};

}  // namespace

TableViewCell::TableViewCell() = default;
TableViewCell::~TableViewCell() = default;

TableView::TableView(Size viewSize, Direction direction, Source source)
    : ScrollView(viewSize, direction), source(std::move(source)) {}

TableView::~TableView() = default;

void TableView::setDirection(Direction value) {
  if (value == getDirection()) return;
  ScrollView::setDirection(value);
  if (count > 0) reloadData();
}

void TableView::setViewSize(Size size) {
  ScrollView::setViewSize(size);
  showCells();
}

void TableView::setVerticalFillOrder(FillOrder value) {
  if (value == fillOrder) return;
  fillOrder = value;
  if (count > 0) reloadData();
}

double TableView::start(int index) const {
  return starts.empty() ? length * index : starts[static_cast<std::size_t>(index)];
}

// Gives -1 before the first row and `count` from the end of the list on, so callers must clamp the
// result or look it up.
int TableView::indexAt(double place) const {
  // A list that is scaled to nothing knows no place, which `fmax` takes for one before the first row.
  if (starts.empty())
    return length > 0 ? static_cast<int>(std::floor(std::fmin(std::fmax(place / length, -1), count))) : 0;
  // With starts 0, 30, 30, 80 a place of 30 gives row 2: row 1 has no extent and is never hit.
  const auto after = std::upper_bound(starts.begin(), starts.end(), place);
  return static_cast<int>(after - starts.begin()) - 1;
}

void TableView::arrange() {
  starts.clear();
  length = isHorizontal() ? source.size.width : source.size.height;
  if (source.sizeAt) {
    starts.reserve(static_cast<std::size_t>(count) + 1);
    double end = 0;
    for (int index = 0; index < count; ++index) {
      starts.push_back(end);
      const Size size = source.sizeAt(index);
      end += std::max(0.0, isHorizontal() ? size.width : size.height);
    }
    starts.push_back(end);
  }
  const Size view = getViewSize();
  setScrollSize(isHorizontal() ? Size{start(count), view.height} : Size{view.width, start(count)});
}

void TableView::reloadData(Offset offset) {
  const auto alive = refTo(*this);
  const Point before = getContentOffset();
  const double gone = before.y - minContainerOffset().y;  // what lies above the window
  while (!shown.empty()) recycle(shown.rbegin()->first);
  count = source.count ? std::max(0, source.count()) : 0;
  arrange();
  if (offset == Offset::Keep) {
    // Keeps the distance from the top: if the lower limit goes from -200 to -300, an offset of
    // -150 becomes -250, with 50 still above the window.
    setContentOffset(isHorizontal() ? before : Point{0, minContainerOffset().y + gone});
    clampOffset();
  } else {
    const bool fromTop = !isHorizontal() && fillOrder == FillOrder::TopDown;
    setContentOffset(fromTop ? minContainerOffset() : Point{});
  }
  showCells();
}

void TableView::recycle(int index) {
  const auto found = shown.find(index);
  const auto cell = found->second;
  shown.erase(found);
  // The cell has left `shown` but still has its index here, and it joins the pool only afterwards,
  // so dequeueCell can't hand it out during this call.
  if (source.recycled) source.recycled(*cell);
  cell->removeFromParent();
  cell->setIdx(TableViewCell::noIndex);
  unused.push_front(cell);
}

void TableView::showCells() {
  changed = true;
  if (showing) return;
  const auto alive = weak_from_this().lock();  // none while it is being made
  // Declared after `alive`, so the flag is cleared before the table can be destroyed.
  const Mark busy(showing);
  // A cell may scroll or reload the table while it is filled. One that always does so must not hold up the game.
  for (int round = 0; changed && round < 3; ++round) {
    changed = false;
    fillWindow();
  }
}

void TableView::fillWindow() {
  if (count == 0 || !source.cell) return;
  const Point offset = getContentOffset();
  const Size view = getViewSize();
  // The part of the list, counted from its first cell, that lies in the window.
  double from = -offset.x;
  double to = from + view.width;
  if (!isHorizontal()) {
    from = -offset.y;
    to = from + view.height;
    if (fillOrder == FillOrder::TopDown) {
      // Rows count from the top but offsets from the bottom: in a list 300 high, 150 to 250 from
      // the bottom becomes 50 to 150 from the top.
      const double whole = start(count);
      from = std::exchange(to, whole - from);
      from = whole - from;
    }
  }
  int first = std::clamp(indexAt(from), 0, count - 1);
  int last = std::clamp(indexAt(to), 0, count - 1);
  // A row that only begins at the window's end isn't needed: rows of 40 in a window from 0 to 80
  // give 0 and 1, not 2.
  if (last > first && start(last) >= to) --last;
  if (length <= 0 && starts.empty()) last = first;  // cells without a size cannot fill the window

  while (!shown.empty() && shown.begin()->first < first) recycle(shown.begin()->first);
  while (!shown.empty() && shown.rbegin()->first > last) recycle(shown.rbegin()->first);
  for (int index = first; index <= last; ++index) {
    if (shown.contains(index)) continue;
    Ref<TableViewCell> cell;
    engine().guarded([&] {
      cell = source.cell(index);
      if (!cell) cell = make<TableViewCell>();
    });
    if (!cell) continue;   // a row that fails leaves its place empty
    // The owner may have reloaded the table inside source.cell. The test comes before start(index
    // + 1), which could otherwise reach beyond `starts`.
    if (index >= count) {  // the list has become shorter meanwhile
      unused.push_back(cell);
      return;
    }
    cell->setIdx(index);
    cell->setAnchorPoint({0, 0});
    const double at = start(index);
    const double extent = start(index + 1) - at;
    if (cell->getContentSize() == Size{}) {
      cell->setContentSize(isHorizontal() ? Size{extent, view.height} : Size{view.width, extent});
    }
    if (isHorizontal()) {
      cell->setPosition(at, 0);
    } else {
      cell->setPosition(0, fillOrder == FillOrder::TopDown ? start(count) - at - extent : at);
    }
    shown[index] = cell;
    if (cell->getParent()) continue;
    try {
      getContainer()->addChild(cell);
    } catch (const Error&) {  // the list lies in it, and would never be given back
      shown.erase(index);
      throw;
    }
  }
}

void TableView::didScroll() {
  showCells();
  ScrollView::didScroll();
}

Ref<TableViewCell> TableView::cellAtIndex(int index) const {
  const auto found = shown.find(index);
  return found == shown.end() ? nullptr : found->second;
}

Ref<TableViewCell> TableView::dequeueCell() {
  if (unused.empty()) return nullptr;
  auto cell = unused.front();
  unused.pop_front();
  return cell;
}

Point TableView::minContainerOffset() const {
  Point low = ScrollView::minContainerOffset();
  if (isHorizontal()) low.y = 0;
  // Bottom-up, a short list rests on the window's bottom. Top-down, a positive limit stays and
  // maxContainerOffset repeats it, which holds the list at the top.
  if (fillOrder == FillOrder::BottomUp) low.y = std::min(low.y, 0.0);
  return low;
}

Point TableView::maxContainerOffset() const { return {0, std::max(0.0, minContainerOffset().y)}; }

void TableView::tapped(Point point) {
  if (!source.touched) return;
  const Point inside = getContainer()->convertToNodeSpace(point);
  double place = isHorizontal() ? inside.x : inside.y;
  if (!isHorizontal() && fillOrder == FillOrder::TopDown) place = start(count) - place;
  const auto cell = cellAtIndex(indexAt(place));
  // Copied, since the handler may call setSource and so replace the function that is running.
  const auto handler = source.touched;
  if (cell) handler(*cell);
}

std::vector<int> rowsAround(const Node& node) {
  std::vector<int> rows;
  for (const Node* outer = &node; outer; outer = outer->getParent()) {
    // From the inside out: a node in row 3 of a list of 10 gives 3, 10.
    if (const auto* cell = dynamic_cast<const TableViewCell*>(outer)) rows.push_back(cell->getIdx());
    if (const auto* list = dynamic_cast<const TableView*>(outer)) rows.push_back(list->getCellCount());
  }
  return rows;
}

}  // namespace kingdom
