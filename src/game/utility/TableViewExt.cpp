/*
 * Drives a table view through the functions in Params. The constructor rejects missing ones, takes
 * the count, sets up the source and loads the table. Later reloads store the new count first, as
 * the source reads it from there; the reset methods differ in what becomes of the scroll position.
 */
#include "game/utility/TableViewExt.h"

#include "game/utility/nodeDecoration.h"

namespace kingdom {

namespace {

TableViewExt::Params checked(TableViewExt::Params params) {
  if (!params.createFunc) throw Error("createFunc is nil");
  if (!params.refreshFunc) throw Error("refreshFunc is nil");
  if (!params.cellSize && !params.cellSizeFunc) throw Error("cellSize is nil");
  return params;
}

}  // namespace

TableViewExt::TableViewExt(Params given)
    : params(checked(std::move(given))),
      table(make<TableView>(params.size, params.direction)),
      count(params.numFunc ? params.numFunc() : params.cellNum),
      lastCellSize(params.cellSize.value_or(Size{})) {
  TableView::Source source;
  source.count = [this] { return count; };
  source.size = lastCellSize;
  if (params.cellSizeFunc) {
    // The last size given is kept, as reArrangeCell() reckons with it.
    source.sizeAt = [this](int index) { return lastCellSize = params.cellSizeFunc(*table, index); };
  }
  source.cell = [this](int index) {
    // A used cell is refilled; createFunc only runs when none is free.
    auto cell = table->dequeueCell();
    if (!cell) return params.createFunc(index);
    params.refreshFunc(*cell, index);
    return cell;
  };
  source.touched = params.touchFunc;
  table->setSource(std::move(source));
  addChild(table);
  table->reloadData();
  // Only now: the owner does not hold the list before.
  if (params.touchFunc) table->setScrollHandler(params.scrollFunc);
}

// Without numFunc the count that was set last stays in force, not cellNum.
void TableViewExt::reloadData() { reloadWith(params.numFunc ? params.numFunc() : count); }

void TableViewExt::reloadWith(int num) {
  count = num;
  table->reloadData();
}

// An equal count goes through reArrangeCell() with a change of 0, which restores the offset as it
// was.
void TableViewExt::resetListByNumChange(int num) { resetCellNum(num, false, num == count); }

void TableViewExt::resetCellNum(int num, bool bSetOffset, bool isArrange) {
  // On this path bSetOffset has no effect.
  if (isArrange) return reArrangeCell(num);
  const Point offset = getContentOffset();
  reloadWith(num);
  if (bSetOffset) setContentOffset(offset);
}

void TableViewExt::reArrangeCell(int num) {
  Point offset = getContentOffset();
  const int fewer = count - num;
  if (params.direction == Direction::Vertical) {
    // The offset counts from the bottom, so 2 more rows of 50 at the end lower y by 100 and the
    // rows above them stay put.
    offset.y += lastCellSize.height * fewer;
  } else {
    offset.x -= lastCellSize.width * fewer;
  }
  reloadWith(num);
  setContentOffset(offset);
}

void TableViewExt::checkOffsetRange() { checkTableViewOffsetRange(*table); }

void TableViewExt::unscheduleAllSelectors() {
  table->unscheduleUpdate();
  table->getContainer()->stopAllActions();
}

}  // namespace kingdom
